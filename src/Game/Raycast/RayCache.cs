/// <summary>What the rays of this frame hit, for those that are cast again.</summary>
sealed class RayCache
{
    readonly record struct Answer(
        DRCRay Ray,
        float Distance,
        bool IgnoreColliders,
        string[]? Groups,
        DRCHitInfo[] Hits
    );

    readonly List<Answer> answers = [];
    int frame;

    /// <summary>None when the ray wasn't cast in this frame.</summary>
    public DRCHitInfo[]? Find(DRCRay ray, float distance, bool ignoreColliders, string[]? groups)
    {
        if (frame != Time.FrameCount)
            Clear();
        foreach (var answer in answers)
        {
            if (
                answer.Ray.Equals(ray)
                && answer.Distance == distance
                && answer.IgnoreColliders == ignoreColliders
                && (groups == null ? answer.Groups == null : answer.Groups?.SequenceEqual(groups) == true)
            )
                return answer.Hits;
        }
        return null;
    }

    public void Add(DRCRay ray, float distance, bool ignoreColliders, string[]? groups, ReadOnlySpan<DRCHitInfo> hits)
    {
        var copies = new DRCHitInfo[hits.Length];
        for (var i = 0; i < copies.Length; i++)
            copies[i] = hits[i].CopyTo();
        answers.Add(new Answer(ray.CopyTo(), distance, ignoreColliders, groups?.ToArray(), copies));
    }

    public void Clear()
    {
        answers.Clear();
        frame = Time.FrameCount;
    }
}
