/*
 * Blends in two stages: Add sums the clips of one layer, each by its weight, and Finish lays the
 * sums over the pose and clears them for the next layer. The pose must hold real values
 * beforehand, such as those from BoneTargets.Rest, since channels that a clip lacks, and any
 * weight left over, are filled from it. ControllerPlayback.MixPose goes through the layers in
 * order, so later ones cover earlier ones.
 */
using System.Runtime.CompilerServices;

namespace Vaskel;

/// <summary>
/// The pose that a controller's layers make of their clips. For each layer, <see cref="Add"/> what it plays, then
/// <see cref="Finish"/>.
/// </summary>
sealed class PoseMix(int rotationCount, int positionCount)
{
    readonly Vector4[] rotationSums = new Vector4[rotationCount];
    readonly Vector3[] positionSums = new Vector3[positionCount];
    float total;

    /// <summary>As quaternions.</summary>
    public Vector4[] Rotations { get; } = new Vector4[rotationCount];

    public Vector3[] Positions { get; } = new Vector3[positionCount];

    public void Add(ClipLinks links, float phase, float weight)
    {
        var (frame, share) = links.Clip.FrameAt(phase);
        AddRotations(links, frame, share, weight);
        AddPositions(links, frame, share, weight);
        total += weight;
    }

    /// <summary>
    /// Lays what was added over the pose so far, which shows through where weights don't add up to 1.
    /// </summary>
    public void Finish(AnimatorLayer layer, float weight)
    {
        // The share of the pose that still shows: with a layer weight of 0.5 and clips totalling
        // 0.8, below is 1 - 0.4 = 0.6.
        var below = 1 - weight * total;
        foreach (var channel in layer.rotations)
        {
            ref var rotation = ref Rotations[channel];
            ref var sum = ref rotationSums[channel];
            var mixed = sum * weight;
            if (below > 0)
                Add(ref mixed, rotation, below);
            // A weighted sum of quaternions is shorter than 1 unless they agree; dividing by the
            // length makes it a rotation again.
            rotation = mixed / mixed.Length();
            sum = Vector4.Zero;
        }
        foreach (var channel in layer.positions)
        {
            ref var position = ref Positions[channel];
            ref var sum = ref positionSums[channel];
            position = sum * weight + position * below;
            sum = Vector3.Zero;
        }
        total = 0;
    }

    void AddRotations(ClipLinks links, int frame, float share, float weight)
    {
        var tracks = links.Clip.Rotations;
        var from = tracks.Frame(frame);
        var to = tracks.Frame(frame + 1);
        var still = tracks.Still;
        var sums = rotationSums;
        // Unpacked values are scaled by PackedRotation.Length; dividing the weight once brings
        // them to the unit length of Rotations.
        var unit = weight / PackedRotation.Length;
        foreach (var link in links.Rotations.Moving)
        {
            var start = from[link.Track].Unpack();
            Add(ref sums[link.Channel], start + (to[link.Track].Unpack() - start) * share, unit);
        }
        foreach (var link in links.Rotations.Still)
            Add(ref sums[link.Channel], still[link.Track].Unpack(), unit);
        // One total serves all channels, so a clip without this bone must still add its weight,
        // here with the pose so far. Otherwise the bone would be blended from too little.
        foreach (var channel in links.Rotations.Missing)
            Add(ref sums[channel], Rotations[channel], weight);
    }

    void AddPositions(ClipLinks links, int frame, float share, float weight)
    {
        var tracks = links.Clip.Positions;
        var from = tracks.Frame(frame);
        // Frame and frame + 1 are both read, so FrameAt has to give a frame that has a successor.
        var to = tracks.Frame(frame + 1);
        var still = tracks.Still;
        var sums = positionSums;
        foreach (var link in links.Positions.Moving)
            sums[link.Channel] += (from[link.Track] + (to[link.Track] - from[link.Track]) * share) * weight;
        foreach (var link in links.Positions.Still)
            sums[link.Channel] += still[link.Track] * weight;
        foreach (var channel in links.Positions.Missing)
            sums[channel] += Positions[channel] * weight;
    }

    // A quaternion and its negative are the same rotation; adds whichever is nearer.
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static void Add(ref Vector4 sum, Vector4 rotation, float weight) =>
        sum += rotation * (Vector4.Dot(sum, rotation) < 0 ? -weight : weight);
}
