namespace Vaskel;

/// <summary>
/// Moves the bones below its object as its controller says. The game sets parameters and asks for states; what the
/// states look like and how they follow each other is content.
/// </summary>
public sealed partial class Animator : Component
{
    public float speed = 1;
    public string bodyBone = "Spine"; // turns when the body looks at something
    public string headBone = "Head"; // turns when the head looks at something

    AnimatorController? controller;
    ControllerPlayback? playback;
    BoneTargets? bones;
    LookAt? lookAt;

    /// <summary>
    /// Setting it restarts all states and parameters. The bones keep their pose until the next frame.
    /// </summary>
    [Authored("controller")]
    public AnimatorController? Controller
    {
        get => controller;
        set
        {
            controller = value;
            playback = null;
            if (Running)
                _ = Playback; // does the work now rather than in the next frame
        }
    }

    /// <summary>How far the clips moved the object in this frame, in world space.</summary>
    public RootMotion RootDelta { get; private set; } = RootMotion.None;

    // Made at first use, so that a template costs nothing.
    ControllerPlayback? Playback =>
        playback ??= controller.Alive() && !destroyed ? new ControllerPlayback(this, controller) : null;

    /// <summary>
    /// Turns the upper body, and then the head, towards a point in the world. Lasts for one frame, so a component calls
    /// it in every IK pass.
    /// </summary>
    public void LookAt(Vector3 point, float bodyWeight, float headWeight = 0) =>
        (lookAt ??= new LookAt(Transform)).Set(point, bodyWeight, headWeight);

    internal override void Registered(bool runs) => Engine.Current.Animators.Register(this, runs);

    protected internal override void OnDisabled()
    {
        // An object that was switched off starts again when it comes back; a disabled animator only pauses.
        if (Enabled)
            playback = null;
    }

    internal bool Runs(LayerPlayback layer) => playback != null && Array.IndexOf(playback.Layers, layer) >= 0;

    internal void Advance(float seconds)
    {
        if (Playback is not { } current)
            return;
        // Behaviours and events may replace the controller; the rest of the old controller's frame is then dropped.
        current.Advance(seconds * speed);
        if (playback != current)
            return;
        SetPose(current);
        foreach (var call in current.Events)
            owner.SendMessage(call.Function, call);
        if (playback != current)
            return;
        GiveRootMotion(current.Root);
        RunIk(current);
    }

    void SetPose(ControllerPlayback current)
    {
        bones ??= new BoneTargets(Transform);
        bones.Bind(current);
        bones.Rest(current.Pose);
        current.MixPose();
        bones.Set(current.Pose);
    }

    void GiveRootMotion(in RootMotion way)
    {
        RootDelta = new RootMotion(Vector3.TransformNormal(way.Position, Transform.LocalToWorld), way.Rotation);
        var taken = false;
        foreach (var component in owner.Components)
        {
            if (component is { Running: true } and IRootMotionHandler)
            {
                taken = true;
                Guarded.Run(component, static taker => ((IRootMotionHandler)taker).OnRootMotion());
            }
        }
        if (taken || way == RootMotion.None)
            return;
        Transform.Position += RootDelta.Position;
        Transform.Rotation *= way.Rotation;
    }

    void RunIk(ControllerPlayback current)
    {
        for (var layer = 0; layer < current.Layers.Length; layer++)
        {
            if (!current.Layers[layer].Layer.ikPass)
                continue;
            foreach (var component in owner.Components)
            {
                if (component is { Running: true } and IIkHandler)
                    Guarded.Run(component, layer, static (posing, index) => ((IIkHandler)posing).OnIkPass(index));
            }
        }
        lookAt?.Apply(bodyBone, headBone);
    }
}
