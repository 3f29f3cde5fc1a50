namespace Vaskel.Content.Characters;

/// <summary>
/// What a body does over some seconds, put together from parts. Each part changes the pose that the earlier ones left,
/// so the parts for feet and hands that must be at a certain place come after the part for the back.
/// </summary>
public sealed class Movement(string name, float length, bool loops = false)
{
    readonly List<Action<Pose, float>> parts = [];
    readonly List<AnimationEvent> events = [];
    readonly List<(string Parameter, KeyframeCurve Curve)> curves = [];
    Func<float, RootMotion>? way;

    public string Name => name;

    /// <summary>Seconds.</summary>
    public float Length => length;

    public bool Loops => loops;

    /// <summary>A part as a function of seconds.</summary>
    public Movement Do(Action<Pose, float> part)
    {
        parts.Add(part);
        return this;
    }

    /// <summary>Moves the hips from their present place.</summary>
    public Movement Shift(params (float Time, Vector3 By)[] keys)
    {
        var track = Track.Through(this, keys);
        return Do((pose, time) => pose.Hips += track(time));
    }

    /// <summary>Turns a bone further. Angles are pitch, yaw and roll.</summary>
    public Movement Turn(string bone, params (float Time, Vector3 Angles)[] keys)
    {
        var track = Track.Through(this, keys);
        return Do((pose, time) => pose.Turn(bone, Rotation.FromEulerAngles(track(time))));
    }

    public Movement Bend(params (float Time, Vector3 Angles)[] keys)
    {
        var track = Track.Through(this, keys);
        return Do((pose, time) => pose.Bend(track(time).X, track(time).Y, track(time).Z));
    }

    public Movement Look(params (float Time, Vector3 Angles)[] keys)
    {
        var track = Track.Through(this, keys);
        return Do((pose, time) => pose.Look(track(time).X, track(time).Y, track(time).Z));
    }

    /// <summary>Puts both feet down for the whole movement.</summary>
    /// <param name="apart">Metres between the feet.</param>
    /// <param name="ahead">How far the left foot stands in front of the right one.</param>
    public Movement Stand(float apart = 0.22f, float ahead = 0, float toesOut = 9)
    {
        var feet = new Footwork();
        foreach (var side in BodySides.Both)
        {
            var place = new Vector3(side.Sign() * apart / 2, 0, -side.Sign() * ahead / 2);
            feet.Down(side, 0, Length, place, side.Sign() * toesOut);
        }
        return Do((pose, time) => feet.Place(pose, time, static _ => RootMotion.None));
    }

    /// <summary>How the whole person moves meanwhile.</summary>
    public Movement Go(Func<float, RootMotion> along)
    {
        way = along;
        return this;
    }

    /// <summary>Calls a method of the person's components.</summary>
    public Movement Call(float time, string function, string text = "", int number = 0)
    {
        events.Add(new AnimationEvent(Loops ? Repeat.Loop(time, Length) : time, function, text, number));
        return this;
    }

    /// <summary>Sets a parameter of the animator while it plays, in straight lines from key to key.</summary>
    public Movement Drive(string parameter, params ReadOnlySpan<(float Time, float Value)> keys)
    {
        curves.Add((parameter, KeyframeCurve.Linear(keys)));
        return this;
    }

    public Pose At(float time)
    {
        var pose = new Pose();
        foreach (var part in parts)
            part(pose, time);
        return pose;
    }

    public AnimationClip ToClip()
    {
        var clip = new ClipBuilder(name, length, loops);
        var poses = new Dictionary<float, Pose>();
        foreach (var bone in Skeleton.Plan)
        {
            if (IsTurned(bone.Name))
                clip.Turn(bone.Path, time => PoseAt(time).TurnOf(bone.Name));
        }
        clip.Move(Skeleton.Plan[Skeleton.NumberOf("Root")].Path, time => PoseAt(time).Hips);
        if (way != null)
            clip.Go(way);
        foreach (var call in events)
            clip.Call(call.Time, call.Function, call.Text, call.Number);
        foreach (var (parameter, curve) in curves)
            clip.Drive(parameter, curve);
        return clip.Build();

        bool IsTurned(string bone)
        {
            for (var time = 0f; time < length; time += 0.1f)
            {
                if (!PoseAt(time).TurnOf(bone).IsNear(Quaternion.Identity))
                    return true;
            }
            return false;
        }

        Pose PoseAt(float time) => poses.TryGetValue(time, out var pose) ? pose : poses[time] = At(time);
    }
}
