namespace Vaskel;

/// <summary>
/// Builds a clip. Everything is given as a function of seconds or as keys, which are joined smoothly; in a clip that
/// loops, the first key is repeated at the end automatically.
/// </summary>
public sealed class ClipBuilder(string name, float length, bool loops = false)
{
    const int FramesPerSecond = 30;

    readonly Dictionary<string, Quaternion[]> rotations = [];
    readonly Dictionary<string, Vector3[]> positions = [];
    readonly List<ClipCurve> curves = [];
    readonly List<AnimationEvent> events = [];
    readonly float length = MathF.Max(length, AnimationClip.Shortest);
    readonly int frameCount = Math.Max(2, (int)MathF.Ceiling(length * FramesPerSecond) + 1);
    RootMotion[] root = [];

    /// <summary>Rotations of a bone, relative to its parent.</summary>
    public ClipBuilder Turn(string bone, Func<float, Quaternion> at)
    {
        rotations[bone] = Frames(at);
        return this;
    }

    /// <param name="keys">Times with pitch, yaw and roll in degrees.</param>
    public ClipBuilder Turn(string bone, params ReadOnlySpan<(float Time, Vector3 Angles)> keys)
    {
        var angles = Through(keys);
        return Turn(bone, time => Rotation.FromEulerAngles(angles(time)));
    }

    /// <summary>Positions of a bone, relative to its parent.</summary>
    public ClipBuilder Move(string bone, Func<float, Vector3> at)
    {
        positions[bone] = Frames(at);
        return this;
    }

    public ClipBuilder Move(string bone, params ReadOnlySpan<(float Time, Vector3 Position)> keys) =>
        Move(bone, Through(keys));

    /// <summary>Drives a parameter of the animator.</summary>
    public ClipBuilder Drive(string parameter, KeyframeCurve curve)
    {
        curves.Add(new ClipCurve(parameter, curve));
        return this;
    }

    public ClipBuilder Call(float time, string function, string text = "", int number = 0)
    {
        events.Add(new AnimationEvent(time, function, text, number));
        return this;
    }

    /// <summary>The movement of the animated object itself, relative to where it starts.</summary>
    public ClipBuilder Go(Func<float, RootMotion> at)
    {
        root = Frames(at);
        return this;
    }

    /// <summary>Moves straight on at a constant speed, in metres a second.</summary>
    public ClipBuilder Go(Vector3 velocity) => Go(time => new RootMotion(velocity * time, Quaternion.Identity));

    public AnimationClip Build() =>
        new(length, loops, Pack(rotations, Packed), Pack(positions, static frames => frames))
        {
            Name = name,
            FrameCount = frameCount,
            Curves = [.. curves],
            Events = [.. events.OrderBy(call => call.Time)],
            Root = root,
        };

    T[] Frames<T>(Func<float, T> at)
    {
        var frames = new T[frameCount];
        for (var i = 0; i < frameCount; i++)
            frames[i] = at(length * i / (frameCount - 1));
        return frames;
    }

    Func<float, Vector3> Through(ReadOnlySpan<(float Time, Vector3 Value)> keys)
    {
        var axes = new KeyframeCurve[3];
        for (var axis = 0; axis < 3; axis++)
        {
            var curve = axes[axis] = new KeyframeCurve();
            // The loops before and after give both ends of a loop matching slopes.
            for (var loop = loops ? -1 : 0; loop <= (loops ? 1 : 0); loop++)
            {
                foreach (var (time, value) in keys)
                    curve.AddKey(time + loop * length, value[axis]);
            }
            for (var i = 0; i < curve.Keys.Length; i++)
                curve.SmoothTangents(i, weight: 0);
        }
        return time => new Vector3(axes[0].Evaluate(time), axes[1].Evaluate(time), axes[2].Evaluate(time));
    }

    static PackedRotation[] Packed(Quaternion[] frames)
    {
        for (var i = 1; i < frames.Length; i++)
        {
            // Both signs mean the same rotation; neighbours of the same sign can be blended without a check.
            if (Quaternion.Dot(frames[i - 1], frames[i]) < 0)
                frames[i] = -frames[i];
        }
        return Array.ConvertAll(frames, static frame => new PackedRotation(frame));
    }

    BoneTracks<TPacked> Pack<T, TPacked>(Dictionary<string, T[]> tracks, Func<T[], TPacked[]> pack)
        where TPacked : unmanaged, IEquatable<TPacked>
    {
        var packed = tracks
            .Select(track => (track.Key, Frames: pack(track.Value)))
            .ToLookup(track => IsStill(track.Frames));
        var moving = packed[false].ToArray();
        var still = packed[true].ToArray();
        var values = new TPacked[moving.Length * frameCount + still.Length];
        for (var frame = 0; frame < frameCount; frame++)
        {
            for (var i = 0; i < moving.Length; i++)
                values[frame * moving.Length + i] = moving[i].Frames[frame];
        }
        for (var i = 0; i < still.Length; i++)
            values[moving.Length * frameCount + i] = still[i].Frames[0];
        return new BoneTracks<TPacked>([.. moving.Concat(still).Select(track => track.Key)], moving.Length, values);
    }

    static bool IsStill<T>(T[] frames)
        where T : IEquatable<T> => Array.TrueForAll(frames, frame => frame.Equals(frames[0]));
}
