using System.Runtime.InteropServices;

/// <summary>A list of hits, nearest first, whose records are reused.</summary>
sealed class HitList
{
    readonly List<DRCHitInfo> records = [new()];
    int count;

    /// <summary>A record to write the next hit into.</summary>
    public DRCHitInfo Spare => records[count];

    public ReadOnlySpan<DRCHitInfo> Hits => CollectionsMarshal.AsSpan(records)[..count];

    public void Clear() => count = 0;

    /// <summary>Inserts the spare record by its distance, after others at the same distance.</summary>
    public void Insert()
    {
        var hit = Spare;
        var place = count;
        for (; place > 0 && records[place - 1].hitDistance > hit.hitDistance; place--)
            records[place] = records[place - 1];
        records[place] = hit;
        Append();
    }

    /// <summary>Adds the spare record at the end.</summary>
    public void Append()
    {
        if (++count == records.Count)
            records.Add(new DRCHitInfo());
    }
}
