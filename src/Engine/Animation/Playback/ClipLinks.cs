namespace Vaskel;

/// <summary>A track of a clip, and the channel of the pose that it feeds.</summary>
readonly record struct TrackLink(int Track, int Channel);

/// <summary>How a clip's tracks of one kind feed a pose.</summary>
/// <param name="Moving">Tracks that change from frame to frame.</param>
/// <param name="Still">Tracks with one value.</param>
/// <param name="Missing">Channels that other clips of the layer feed, but this one doesn't.</param>
sealed record TrackLinks(TrackLink[] Moving, TrackLink[] Still, int[] Missing);

/// <summary>How one layer of a controller plays a clip.</summary>
sealed class ClipLinks
{
    public required AnimationClip Clip { get; init; }

    public required TrackLinks Rotations { get; init; }

    public required TrackLinks Positions { get; init; }

    /// <summary>The clip's curves, each with its place among the parameters that clips drive.</summary>
    public required (KeyframeCurve Curve, int Driven)[] Curves { get; init; }
}
