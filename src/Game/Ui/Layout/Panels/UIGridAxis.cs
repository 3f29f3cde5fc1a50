/// <summary>The columns or the rows of a grid, while they are being sized.</summary>
sealed class UIGridAxis
{
    readonly List<UIGridLayout> tracks = [];
    readonly List<UIGridLayout> sorted = [];
    readonly List<(Span Span, float Needed)> demands = [];

    public int Count => tracks.Count;

    /// <summary>What all tracks need together.</summary>
    public float MinSize
    {
        get
        {
            var sum = 0f;
            foreach (var track in tracks)
                sum += track.minSize;
            return sum;
        }
    }

    /// <param name="definitions">If empty, gets one definition that takes all the room.</param>
    public void BeginMeasure<T>(List<T> definitions, float available)
        where T : UIGridLayout, new()
    {
        if (definitions.Count == 0)
            definitions.Add(new T());
        tracks.Clear();
        foreach (var track in definitions)
        {
            track.BeginMeasure(unbounded: float.IsPositiveInfinity(available));
            tracks.Add(track);
        }
    }

    /// <summary>The tracks that a child covers. Tracks beyond the last are ignored.</summary>
    public Span SpanAt(int first, int count)
    {
        first = Math.Clamp(first, 0, tracks.Count - 1);
        count = Math.Min(count, tracks.Count - first);
        var (star, auto) = (false, false);
        for (var i = first; i < first + count; i++)
        {
            star |= tracks[i].sizeType == UIGridUnitType.Star;
            auto |= tracks[i].sizeType == UIGridUnitType.Auto;
        }
        return new Span(first, count, star, auto);
    }

    public float RoomToMeasure(Span span)
    {
        if (span is { HasAuto: true, HasStar: false })
            return float.PositiveInfinity;
        var room = 0f;
        for (var i = span.First; i < span.End; i++)
            room += tracks[i].sizeType == UIGridUnitType.Auto ? tracks[i].minSize : tracks[i].size;
        return room;
    }

    /// <summary>A child that spans several tracks has to wait until all children in single tracks are done.</summary>
    public void Demand(Span span, float needed)
    {
        if (span.Count == 1)
            tracks[span.First].UpdateMinSize(needed);
        else
            demands.Add((span, needed));
    }

    public void SettleDemands()
    {
        foreach (var (span, _) in demands)
        {
            var most = 0f;
            foreach (var other in demands)
                most = other.Span == span ? MathF.Max(most, other.Needed) : most;
            Distribute(span, most);
        }
        demands.Clear();
    }

    /// <summary>Shares out what the other tracks leave, for measuring.</summary>
    public void ResolveStars(float available)
    {
        sorted.Clear();
        foreach (var track in tracks)
        {
            if (track.sizeType == UIGridUnitType.Star)
                sorted.Add(track);
            else
                available -= track.sizeType == UIGridUnitType.Auto ? track.minSize : track.size;
        }
        Share(available);
    }

    public void Arrange(float length)
    {
        sorted.Clear();
        var left = length;
        foreach (var track in tracks)
        {
            if (track.UserSize.IsStar)
                sorted.Add(track);
            else
                left -= track.size = track.minSize;
        }
        Shrink(excess: -Share(left));
        var offset = 0f;
        foreach (var track in tracks)
        {
            track.offset = offset;
            offset += track.size;
        }
    }

    public float OffsetOf(int index) => tracks[index].offset;

    public float LengthOf(Span span) => tracks[span.End - 1].offset + tracks[span.End - 1].size - OffsetOf(span.First);

    /// <summary>Shares room among the sorted tracks by weight. The first to fill up pass on the rest.</summary>
    /// <returns>What is left; negative if contents need more than their shares.</returns>
    float Share(float room)
    {
        SortBy(static track => Weight(track) == 0 ? 0 : track.MaxSize / Weight(track));
        var weights = 0f;
        foreach (var track in sorted)
            weights += Weight(track);
        foreach (var track in sorted)
        {
            var weight = Weight(track);
            var share = weight == 0 ? 0 : MathF.Max(room, 0) * weight / MathF.Max(weights, weight);
            track.size = Math.Clamp(share, track.minSize, track.MaxSize);
            room -= track.size;
            weights -= weight;
        }
        return room;

        static float Weight(UIGridLayout track) => MathF.Max(0, track.UserSize.Value);
    }

    /// <summary>Takes the same amount off each of the sorted tracks, as far as its content allows.</summary>
    void Shrink(float excess)
    {
        if (excess <= 0)
            return;
        SortBy(static track => track.size - track.minSize);
        for (var i = 0; i < sorted.Count; i++)
        {
            var cut = MathF.Min(excess / (sorted.Count - i), sorted[i].size - sorted[i].minSize);
            sorted[i].size -= cut;
            excess -= cut;
        }
    }

    /// <summary>Makes several tracks together as large as a child needs. Auto tracks grow last.</summary>
    void Distribute(Span span, float needed)
    {
        var (least, preferred, most) = (0f, 0f, 0f);
        for (var i = span.First; i < span.End; i++)
        {
            least += tracks[i].minSize;
            preferred += tracks[i].PreferredSize;
            most += tracks[i].MaxSize;
        }
        if (needed <= least)
            return;
        if (needed <= preferred)
            GrowTowardsPreferred(span, needed);
        else if (needed <= most)
            GrowTowardsMost(span, auto: true, GrowTowardsMost(span, auto: false, needed - preferred));
        else
            GrowBeyondMost(span, needed, most);
    }

    void GrowTowardsPreferred(Span span, float needed)
    {
        Pick(span, auto: true);
        foreach (var track in sorted)
            needed -= track.minSize;
        Pick(span, auto: false);
        SortBy(static track => track.PreferredSize);
        for (var i = 0; i < sorted.Count; i++)
        {
            var part = MathF.Min(needed / (sorted.Count - i), sorted[i].PreferredSize);
            sorted[i].UpdateMinSize(part);
            needed -= part;
        }
    }

    /// <returns>The room that the tracks couldn't take.</returns>
    float GrowTowardsMost(Span span, bool auto, float extra)
    {
        Pick(span, auto);
        SortBy(static track => track.MaxSize);
        for (var i = 0; i < sorted.Count; i++)
        {
            var before = sorted[i].PreferredSize;
            sorted[i].UpdateMinSize(MathF.Min(before + extra / (sorted.Count - i), sorted[i].MaxSize));
            extra -= sorted[i].minSize - before;
        }
        return extra;
    }

    /// <summary>Smaller tracks grow faster, until all are equal.</summary>
    void GrowBeyondMost(Span span, float needed, float most)
    {
        var largest = 0f;
        for (var i = span.First; i < span.End; i++)
            largest = MathF.Max(largest, tracks[i].MaxSize);
        var equal = needed / span.Count;
        for (var i = span.First; i < span.End; i++)
        {
            tracks[i]
                .UpdateMinSize(
                    equal < largest
                        ? Blend.Linear(tracks[i].MaxSize, largest, (needed - most) / (largest * span.Count - most))
                        : equal
                );
        }
    }

    void Pick(Span span, bool auto)
    {
        sorted.Clear();
        for (var i = span.First; i < span.End; i++)
        {
            if (tracks[i].UserSize.IsAuto == auto)
                sorted.Add(tracks[i]);
        }
    }

    /// <summary>A stable sort: equal tracks keep their order.</summary>
    void SortBy(Func<UIGridLayout, float> key)
    {
        for (var i = 1; i < sorted.Count; i++)
        {
            for (var j = i; j > 0 && key(sorted[j]) < key(sorted[j - 1]); j--)
                (sorted[j], sorted[j - 1]) = (sorted[j - 1], sorted[j]);
        }
    }

    /// <summary>Neighbouring tracks, and which kinds are among them.</summary>
    public readonly record struct Span(int First, int Count, bool HasStar, bool HasAuto)
    {
        public int End => First + Count;
    }
}
