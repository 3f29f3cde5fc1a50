/*
 * Stores animation clips as binary data and reads them back. Both directions go through the same
 * values in the same order, and nothing in between says what comes next, so a change to one needs
 * the same change in the other. The frame count comes early because the tracks and the root motion
 * are checked against it. Data that doesn't fit together ends in an InvalidDataException before a
 * clip is made.
 */
using System.Runtime.InteropServices;

namespace Vaskel;

sealed class ClipFormat() : AssetFormat<AnimationClip>(".clip")
{
    const float MostSeconds = 600;

    public override void Write(AnimationClip clip, BinaryWriter writer)
    {
        writer.Write(clip.Length);
        writer.Write(clip.Loops);
        writer.Write(clip.FrameCount);
        WriteTracks(writer, clip.Rotations);
        WriteTracks(writer, clip.Positions);
        writer.WriteArray<RootMotion>(clip.Root);
        writer.Write(clip.Curves.Count);
        foreach (var (parameter, curve) in clip.Curves)
        {
            writer.Write(parameter);
            writer.WriteArray<Keyframe>(curve.Keys);
            writer.WriteValue(curve.PreWrap);
            writer.WriteValue(curve.PostWrap);
        }
        writer.Write(clip.Events.Count);
        foreach (var call in clip.Events)
        {
            writer.Write(call.Time);
            writer.Write(call.Function);
            writer.Write(call.Text);
            writer.Write(call.Number);
        }
    }

    public override AnimationClip Read(BinaryReader reader)
    {
        var length = reader.ReadSingle();
        var loops = reader.ReadBoolean();
        var frames = reader.ReadInt32();
        // The range is negated as a whole, so a length of NaN, which fails both comparisons, is
        // refused too.
        if (length is not (>= AnimationClip.Shortest and <= MostSeconds) || frames < 2)
            throw new InvalidDataException($"a clip of {frames} frames can't last {length} seconds");
        var rotations = ReadTracks<PackedRotation>(reader, frames);
        // Four zero parts have no length, so they can't be scaled to a rotation.
        if (Array.IndexOf(rotations.Values, default) >= 0)
            throw new InvalidDataException("a rotation is nothing but zeros");
        var positions = ReadTracks<Vector3>(reader, frames);
        CheckNumbers(positions.Values);
        // Initializers run in the order they are written, so root, curves and events must stay in
        // the order of Write.
        return new AnimationClip(length, loops, rotations, positions)
        {
            FrameCount = frames,
            Root = ReadRoot(reader, frames),
            Curves = ReadList(reader, ReadCurve),
            Events = ReadList(reader, ReadEvent),
        };
    }

    static void WriteTracks<T>(BinaryWriter writer, BoneTracks<T> tracks)
        where T : unmanaged
    {
        writer.Write(tracks.Bones.Length);
        foreach (var bone in tracks.Bones)
            writer.Write(bone);
        writer.Write(tracks.Moving);
        writer.WriteArray<T>(tracks.Values);
    }

    static BoneTracks<T> ReadTracks<T>(BinaryReader reader, int frames)
        where T : unmanaged
    {
        var bones = ReadList(reader, static r => r.ReadString());
        var moving = reader.ReadInt32();
        var values = reader.ReadArray<T>();
        // Moving bones have a value for each frame, still ones a single value: 3 bones, 2 of them
        // moving over 31 frames, need 2 * 31 + 1 = 63. The cast to long keeps a large product from
        // overflowing.
        if (moving < 0 || moving > bones.Length || (long)moving * frames + bones.Length - moving != values.Length)
            throw new InvalidDataException($"{values.Length} values for {bones.Length} tracks of {frames} frames");
        return new BoneTracks<T>(bones, moving, values);
    }

    static RootMotion[] ReadRoot(BinaryReader reader, int frames)
    {
        var root = reader.ReadArray<RootMotion>();
        CheckNumbers(root);
        // NaN would pass this comparison, so the numbers are checked first. Lengths from about
        // 0.99 to 1.01 are accepted.
        if (Array.Exists(root, way => MathF.Abs(way.Rotation.Length() - 1) > 0.01f))
            throw new InvalidDataException("a turn of the way is no rotation");
        // An empty array stands for a clip without root motion.
        return root.Length == 0 || root.Length == frames
            ? root
            : throw new InvalidDataException($"the way has {root.Length} frames instead of {frames}");
    }

    /// <summary>
    /// Views the values as plain floats, so T must consist of floats alone, such as the three of a
    /// Vector3 or the seven of a RootMotion.
    /// </summary>
    static void CheckNumbers<T>(T[] values)
        where T : unmanaged
    {
        foreach (var number in MemoryMarshal.Cast<T, float>(values))
        {
            if (!float.IsFinite(number))
                throw new InvalidDataException($"{number} is no place to go to");
        }
    }

    static ClipCurve ReadCurve(BinaryReader reader)
    {
        var parameter = reader.ReadString();
        var curve = new KeyframeCurve(reader.ReadArray<Keyframe>())
        {
            PreWrap = reader.ReadValue<WrapMode>(),
            PostWrap = reader.ReadValue<WrapMode>(),
        };
        return new ClipCurve(parameter, curve);
    }

    /// <summary>
    /// Arguments are evaluated from left to right, which gives the order of Write: time, function,
    /// text, number.
    /// </summary>
    static AnimationEvent ReadEvent(BinaryReader reader) =>
        new(reader.ReadSingle(), reader.ReadString(), reader.ReadString(), reader.ReadInt32());

    /// <summary>
    /// Reads a count and then that many entries. The stream must be able to seek, as its length and
    /// position are needed.
    /// </summary>
    static T[] ReadList<T>(BinaryReader reader, Func<BinaryReader, T> read)
    {
        var count = reader.ReadInt32();
        // Each entry takes at least a byte, so a false count is caught before it takes memory.
        if (count < 0 || count > reader.BaseStream.Length - reader.BaseStream.Position)
            throw new InvalidDataException($"a list claims {count} entries, more than the file holds");
        var list = new T[count];
        for (var i = 0; i < count; i++)
            list[i] = read(reader);
        return list;
    }
}
