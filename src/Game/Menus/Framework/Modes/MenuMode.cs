using System.Collections;
using MenuModes = MenuController.MenuModes;

/// <summary>A screen: a mode of the menu controller that knows its scenes, and plays its way in and out.</summary>
public abstract partial class MenuMode : LogicMode
{
    string[]? modeScenes;

    public bool ModeAwake { get; private set; }

    public string ModeName => Mode.ToString();

    public string ModeFromName => PreviousMode.ToString();

    public string ModeToName => NextMode.ToString();

    protected MenuModes Mode => (MenuModes)ModeID;

    protected MenuModes PreviousMode => (MenuModes)PreviousModeID;

    protected MenuModes NextMode => (MenuModes)NextModeID;

    // Screens exist only inside the controller.
    protected static MenuController Controller => MenuController.Instance!;

    protected static bool ContentUpdateInProgress => GameAssetManager.Instance.SessionContentUpdateInProgress;

    /// <summary>The same for every instance of a class, since the screen may not be loaded when somebody asks.</summary>
    public virtual ScreenTraits Traits => ScreenTraits.Menu;

    /// <summary>Whether the screen currently has room for what its <see cref="Traits"/> promise.</summary>
    public virtual bool IsAtRest => true;

    /// <summary>The first is the screen's own: it decides the screen's group, and holds its elements.</summary>
    public string[] EnumerateScenes() => modeScenes ??= DoEnumerateScenes();

    public sealed override void Begin(int prevMode)
    {
        Begin(Controller, (MenuModes)prevMode);
        Controller.KeepBackKeyWithDialogs();
    }

    public sealed override void Update() => Update(Controller);

    public sealed override void LateUpdate() => LateUpdate(Controller);

    /// <summary>Between two screens there is none for a while, but a screen cares for the one that the player sees next.</summary>
    public sealed override void End(int nextMode) =>
        End(Controller, nextMode == (int)MenuModes.noMode ? NextMode : (MenuModes)nextMode);

    public sealed override bool Change(int nextMode) => Change(Controller, (MenuModes)nextMode);

    public sealed override void Shutdown()
    {
        ReleaseTransitions();
        Shutdown(Controller);
    }

    /// <summary>Runs each time the screen's group is loaded, before <see cref="Awake"/>.</summary>
    public virtual IEnumerator Awake_Async(MenuController controller)
    {
        yield break;
    }

    /// <summary>Runs once, when all of the screen's scenes are there.</summary>
    public virtual void Awake(MenuController controller)
    {
        DoInitTransitions();
        ModeAwake = true;
    }

    public virtual void Begin(MenuController controller, MenuModes prevMode)
    {
        UIManager.ProcessControlEvents = true;
        if (ProcessTransitions())
            PrepareTransitionIn();
        controller.OnUIModeBegin(Mode);
        if (Mode != MenuModes.noMode && TutorialManager.Instance.GetActiveTutorial() != null)
        {
            MenuOverlay_Tutorial.ResetPopupTimer();
            TutorialManager.Instance.RecordAnalyticsEvent(ModeName);
        }
    }

    public virtual void Update(MenuController controller) { }

    public virtual void LateUpdate(MenuController controller) { }

    public virtual void End(MenuController controller, MenuModes nextMode) => MenuOverlay_Tutorial.Dismiss();

    public virtual void Shutdown(MenuController controller) { }

    public virtual bool IsChangeAllowed(MenuController controller, MenuModes nextMode) => true;

    /// <summary>A screen with transitions refuses for now, and completes the change when it has played its way out.</summary>
    public virtual bool Change(MenuController controller, MenuModes nextMode)
    {
        if (!ProcessTransitions())
            return true;
        BeginTransitionOut();
        return false;
    }

    /// <summary>The scenes are swapped only once the screen has called back.</summary>
    public virtual void ProcessExit_Async(Action del) => del();

    /// <summary>Adds what shakes with the camera on this screen, and how strongly.</summary>
    public virtual void CameraShakeTransforms(List<Transform> shakeTransforms, List<Vector3> shakeScales) { }

    /// <summary>Takes the elements from the root of the screen's own scene, which has just been loaded.</summary>
    internal virtual void TakeElements(SceneObject sceneRoot) { }

    protected virtual string[] DoEnumerateScenes() => [];

    protected static Routine StartCoroutine(IEnumerator routine) => Controller.StartCoroutine(routine);

    /// <summary>For the way out of a screen that may be downloading what it has to offer.</summary>
    protected static IEnumerator AbortContentUpdate()
    {
        if (!ContentUpdateInProgress)
            yield break;
        UIHelper.ShowServerWaitDialog(0);
        GameAssetManager.Instance.AbortSessionContentUpdate();
        while (ContentUpdateInProgress)
            yield return null;
        UIHelper.DismissServerWaitDialog();
    }
}

/// <summary>A screen that reaches its UI through a collection of elements, which its scene fills.</summary>
public abstract class MenuMode<TElements> : MenuMode
    where TElements : UIElementCollection, new()
{
    /// <summary>Empty until the screen's scene is loaded.</summary>
    protected TElements elements = new();

    internal override void TakeElements(SceneObject sceneRoot)
    {
        if (sceneRoot.Get<MenuMode_ElementCollection<TElements>>() is not { } source)
        {
            Log.Error($"Source element collection is NULL ({typeof(TElements).Name})", sceneRoot);
            return;
        }
        elements = source.elements;
        foreach (var field in elements.EmptyFields())
            Log.Error($"UI Element Collection field : {sceneRoot.Name} : {source.GetType().Name} : {field} is NULL");
    }
}
