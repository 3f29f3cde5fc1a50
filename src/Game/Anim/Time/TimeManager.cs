/// <summary>The clock for everything animated, and the owner of the topmost time modifier.</summary>
public sealed class TimeManager : MonoSingletonAuto<TimeManager>
{
    const float UsualMaximum = 1 / 15f;

    TimeModifier? root;

    static TimeManager() => Engine.Ended += static () => MaximumDeltaTime = UsualMaximum;

    /// <summary>The maximum frame length for those that limit it.</summary>
    public static float MaximumDeltaTime { get; set; } = UsualMaximum;

    /// <summary>Scaled seconds since the game started.</summary>
    public static float Time => Vaskel.Time.Now;

    public static float DeltaTime => Vaskel.Time.Delta;

    /// <summary>The frame's length in real seconds, whatever the game's speed.</summary>
    public static float RealtimeDeltaTime => Vaskel.Time.UnscaledDelta;

    public static int FrameCount => Vaskel.Time.FrameCount;

    /// <summary>Null only once the game has started to quit.</summary>
    public static TimeModifier? RootTimeModifier() => Instance is { } manager ? manager.Root() : null;

    public override void OnCreate() => Root();

    TimeModifier Root()
    {
        if (root.Alive())
            return root;
        root = SceneObject.GetOrAdd<TimeModifier>();
        root.InheritMethod = TimeModifier.InheritMethods.Local;
        return root;
    }
}
