/*
 * Remembers the hits of casts for the length of one frame, so that repeating a cast needs no new
 * search. Find first drops what an earlier frame left, then compares the cast's arguments with
 * each valid entry; Add copies a cast and its hits into the next entry. Only Find notices a new
 * frame, so it must run before Add in a frame, or new hits would join outdated ones.
 */
using System.Runtime.InteropServices;

/// <summary>The hits of this frame's rays, for any that are cast again.</summary>
sealed class RayCache
{
    // Entries of earlier frames are kept after the valid ones, for reuse.
    readonly List<CachedObjects> entries = [];
    int count;
    int frame;

    /// <summary>Null if the ray wasn't cast in this frame.</summary>
    public HitList? Find(DRCRay ray, float distance, bool ignoreColliders, string[]? groups)
    {
        if (frame != Time.FrameCount)
            (frame, count) = (Time.FrameCount, 0);
        foreach (var entry in CollectionsMarshal.AsSpan(entries)[..count])
        {
            if (entry.Answers(ray, distance, ignoreColliders, groups))
                return entry.Hits;
        }
        return null;
    }

    public void Add(DRCRay ray, float distance, bool ignoreColliders, string[]? groups, ReadOnlySpan<DRCHitInfo> hits)
    {
        // Grows only when all entries are in use: with 3 entries and a count of 2, the third is
        // overwritten.
        if (count == entries.Count)
            entries.Add(new CachedObjects());
        entries[count++].Fill(ray, distance, ignoreColliders, groups, hits);
    }

    public void Clear()
    {
        entries.Clear();
        count = 0;
    }

    /// <summary>One cast and its hits.</summary>
    sealed class CachedObjects
    {
        readonly DRCRay ray = new();
        readonly List<string> groups = [];
        float distance;
        bool ignoreColliders;
        bool isForAllGroups;

        public HitList Hits { get; } = new();

        /// <summary>
        /// A null array compares as an empty span, so the flag is what tells null groups from an
        /// empty array. Names must match in order: "a", "b" doesn't answer for "b", "a".
        /// </summary>
        public bool Answers(DRCRay ray, float distance, bool ignoreColliders, string[]? groups) =>
            this.ray.Equals(ray)
            && this.distance == distance
            && this.ignoreColliders == ignoreColliders
            && isForAllGroups == (groups == null)
            && CollectionsMarshal.AsSpan(this.groups).SequenceEqual(groups);

        public void Fill(
            DRCRay ray,
            float distance,
            bool ignoreColliders,
            string[]? groups,
            ReadOnlySpan<DRCHitInfo> hits
        )
        {
            ray.CopyTo(this.ray);
            (this.distance, this.ignoreColliders, isForAllGroups) = (distance, ignoreColliders, groups == null);
            this.groups.Clear();
            this.groups.AddRange(groups.AsSpan());
            Hits.Clear();
            foreach (var hit in hits)
            {
                // Copied, because a HitList overwrites its records in later casts.
                hit.CopyTo(Hits.Spare);
                Hits.Append();
            }
        }
    }
}
