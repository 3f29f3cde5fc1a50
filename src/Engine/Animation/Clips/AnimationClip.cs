namespace Vaskel;

/// <summary>
/// An animation: bones, numbers, events and the movement of the animated object over some seconds. Made with a
/// <see cref="ClipBuilder"/>, and never changed.
/// </summary>
public sealed class AnimationClip : Asset
{
    /// <summary>Seconds.</summary>
    internal const float Shortest = 1 / 30f;

    internal AnimationClip(
        float length,
        bool loops,
        BoneTracks<PackedRotation> rotations,
        BoneTracks<Vector3> positions
    )
    {
        Length = length;
        Loops = loops;
        Rotations = rotations;
        Positions = positions;
    }

    /// <summary>Seconds.</summary>
    public float Length { get; }

    public bool Loops { get; }

    public IReadOnlyList<AnimationEvent> Events { get; internal init; } = [];

    public IReadOnlyList<ClipCurve> Curves { get; internal init; } = [];

    internal BoneTracks<PackedRotation> Rotations { get; }

    internal BoneTracks<Vector3> Positions { get; }

    /// <summary>The first frame shows the start, the last the end; the others are evenly spaced between them.</summary>
    internal int FrameCount { get; init; }

    /// <summary>The movement from the start up to each frame; empty for a clip that stays in place.</summary>
    internal RootMotion[] Root { get; init; } = [];

    /// <summary>How much of the clip has been played, from 0 to 1, ignoring completed loops.</summary>
    internal float PhaseAt(double normalisedTime) =>
        (float)(Loops ? normalisedTime - Math.Floor(normalisedTime) : Math.Clamp(normalisedTime, 0, 1));

    /// <summary>The frame shown at a phase, and how far it is towards the next one.</summary>
    internal (int Frame, float Share) FrameAt(float phase)
    {
        var place = phase * (FrameCount - 1);
        var frame = Math.Clamp((int)place, 0, FrameCount - 2);
        return (frame, place - frame);
    }

    /// <summary>The movement between two normalised times, which count the loops.</summary>
    internal RootMotion RootBetween(double start, double end)
    {
        if (Root.Length == 0 || start.Equals(end))
            return RootMotion.None;
        if (end < start)
            return RootMotion.None.Since(RootBetween(end, start));
        if (!Loops)
            return RootAt(PhaseAt(end)).Since(RootAt(PhaseAt(start)));
        var way = RootMotion.None;
        for (var loop = Math.Floor(start); loop < Math.Floor(end); loop++)
            way = way.Then(Root[^1]);
        return way.Then(RootAt(PhaseAt(end))).Since(RootAt(PhaseAt(start)));
    }

    RootMotion RootAt(float phase)
    {
        var (frame, share) = FrameAt(phase);
        return RootMotion.Blended(Root[frame], Root[frame + 1], share);
    }
}
