/// <summary>Covers the screen while what is behind it changes; each of its children is one such cover.</summary>
public sealed class TransitionManager : MonoSingletonAuto<TransitionManager>
{
    const string FadeName = "Transition Fade";

    /// <summary>
    /// Null until Init has run, and Begin does nothing until then.
    /// </summary>
    TransitionFade? fade;
    /// <summary>
    /// Null while no transition runs. A held one stays here after it is complete, and so keeps
    /// others from starting.
    /// </summary>
    TransitionFade? currentTransition;
    float transitionTimeScale = 1;

    public enum Type
    {
        fade,
    }

    static TransitionManager? Existing => ValidInstance() ? Instance : null;

    /// <summary>Reveals the screen. Like the other three methods, it is ignored during a transition.</summary>
    public static void StartTransitionIn(Type id) => Existing?.Begin(covers: false, hold: false);

    public static void StartTransitionOut(Type id) => Existing?.Begin(covers: true, hold: false);

    public static void StartTransitionInAndHold(Type id) => Existing?.Begin(covers: false, hold: true);

    /// <summary>Covers the screen until <see cref="ForceStopTransition"/>.</summary>
    public static void StartTransitionOutAndHold(Type id) => Existing?.Begin(covers: true, hold: true);

    public static void ForceStopTransition()
    {
        if (Existing is not { currentTransition: { } transition } manager)
            return;
        transition.SceneObject.Active = false;
        transition.StopRoutines();
        manager.currentTransition = null;
    }

    /// <summary>
    /// Also true without a manager or a transition. A held cover counts as complete once it is
    /// full, though it still hides the screen.
    /// </summary>
    public static bool TransitionComplete() => Existing?.currentTransition is not { Complete: false };

    public void Init()
    {
        // A transition left running would keep Begin from starting another.
        ForceStopTransition();
        // Takes the child of that name if there is one, so a second Init doesn't add another.
        var holder = Transform.Find(FadeName)?.SceneObject ?? new SceneObject(FadeName);
        holder.Transform.Parent = Transform;
        fade = holder.GetOrAdd<TransitionFade>();
        Helper.SetChildrenActive(Transform, false);
    }

    public void SetTimeScale(float scl) => transitionTimeScale = scl;

    public float TimeScale() => transitionTimeScale;

    protected override void OnFrame()
    {
        if (currentTransition is { Complete: true, Holding: false })
            ForceStopTransition();
        // Unscaled time lets the fade go on while the game is paused. A scale of 2 shortens its
        // 0.5 seconds to 0.25.
        currentTransition?.Advance(Time.UnscaledDelta * transitionTimeScale);
    }

    void Begin(bool covers, bool hold)
    {
        if (currentTransition != null || fade == null)
            return;
        currentTransition = fade;
        // The object has to be active before the fade starts its drawing coroutine on it.
        fade.SceneObject.Active = true;
        fade.Begin(covers, hold);
    }
}
