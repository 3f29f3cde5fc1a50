using System.Collections;
using static Ulvar.EasingFunctions;

/// <summary>
/// A dialog, for its whole life: it is filled from a payload, fades in over a darkened screen, takes the back key, and is
/// destroyed when it has faded out.
/// </summary>
public abstract partial class ModalDialogPrefabBase : ScriptComponent
{
    const int NoFader = -1;

    public float fadeDuration = 0.15f;
    public int backgroundFaderLayer; // 0 for the dialog's own
    public bool lateBinding; // whoever made the object binds it when showing it

    protected UIRoot? uiRoot;
    protected UITextBlock? uiTextBlockHeaderTitle;
    protected XUIButtonHelper? uiButtonHeaderClose;
    protected bool inStartup;
    protected bool inShutdown;

    readonly List<XUIButtonHelper> boundButtons = [];
    UIFader? uiFader;
    UIScaler? uiScaler;
    int backgroundFaderSlot = NoFader;
    bool holdsWaitState;
    bool hooked; // on the back key and the background's clicks
    float closableFrom;
    bool ignoreBackgroundClick;
    Action? onUpdateDelegate;
    Action? onHideDelegate;
    Action? onClosedDelegate;

    /// <summary>What darkens the screen behind a dialog.</summary>
    public enum FaderType
    {
        None,
        Standard,
        Dark,
    }

    protected bool ClosingDelayIsOver => Time.UnscaledNow > closableFrom;

    bool IsOpen => !inStartup && !inShutdown;

    /// <summary>Opens a dialog. Input is blocked until it shows.</summary>
    public static SceneObject? Show(DialogBasePayload payload, SceneObject? template, FaderType faderType)
    {
        if (template?.Copy() is not { } copy || !copy.Alive())
        {
            Log.Error($"[MENU] there is no template for {payload.GetType().DeclaringType?.Name}; it stays closed");
            return null;
        }
        if (Adopt(copy) is { } dialog)
        {
            UIHelper.ShowServerWaitDialog(WaitUIManager.UsualDelay);
            dialog.holdsWaitState = true;
            dialog.ShowI(payload, faderType);
        }
        return copy;
    }

    /// <summary>Opens a dialog whose object the caller has made.</summary>
    public static void ShowInstantiatedI(DialogBasePayload payload, SceneObject dialogObject, FaderType faderType)
    {
        if (Adopt(dialogObject) is not { } dialog)
            return;
        if (dialog.lateBinding)
            dialog.Bind();
        dialog.ShowI(payload, faderType);
    }

    public static void OnExitUI()
    {
        foreach (var dialog in Find.AllActive<ModalDialogPrefabBase>())
            dialog.SceneObject.Active = false;
    }

    public void ShowI(DialogBasePayload payload, FaderType faderType)
    {
        if (!IsOpen)
            return;
        inStartup = true;
        ignoreBackgroundClick = payload.ignoreBackgroundClick;
        uiRoot = SceneObject.GetBelow<UIRoot>(includeInactive: true);
        uiFader = SceneObject.GetBelow<UIFader>(includeInactive: true);
        uiScaler = SceneObject.GetBelow<UIScaler>(includeInactive: true);
        try
        {
            Populate(payload);
        }
        catch (Exception error)
        {
            Log.Exception(error, this);
            ForceRemoveI();
            return;
        }
        MenuController.Current?.StartCoroutine(FillAndAppear(payload, faderType));
    }

    /// <summary>Closes the dialog; ignored while it is opening or closing.</summary>
    public void HideI()
    {
        if (!IsOpen)
            return;
        OnPreHide();
        RunOnce(ref onHideDelegate);
        uiFader?.OnComplete(OnHideComplete);
        uiFader?.BeginFade(EaseType.CubicEaseIn, 1, 0, fadeDuration, 0);
        uiScaler?.OnComplete(uiFader == null ? OnHideComplete : null);
        uiScaler?.BeginScaleOut(fadeDuration, 0);
        if (uiFader == null && uiScaler == null)
            OnHideComplete();
    }

    /// <summary>Takes the dialog away at once, whatever it is doing.</summary>
    public void ForceRemoveI()
    {
        Unhook();
        OnHideComplete();
    }

    public void SetOnUpdateDelegate(Action? onUpdate) => onUpdateDelegate = onUpdate;

    /// <param name="onHide">Runs when the dialog begins to close.</param>
    public void SetOnHideDelegate(Action? onHide) => onHideDelegate = onHide;

    /// <param name="onClosed">Runs when the dialog is gone.</param>
    public void SetOnClosedDelegate(Action? onClosed) => onClosedDelegate = onClosed;

    public Action? GetOnCloseDelegate() => onClosedDelegate;

    /// <summary>Acts like the back key, with another callback for when the dialog is gone.</summary>
    public void DoAndroidBackButton(Action? onClosed)
    {
        onClosedDelegate = onClosed;
        OnAndroidBackButton();
    }

    /// <summary>Finds the first button in a part of the dialog, and sets what a click on it does.</summary>
    protected XUIButtonHelper? BindButton(Component? within, Action onClick)
    {
        if (within?.SceneObject.GetBelow<XUIButtonHelper>(includeInactive: true) is not { } button)
            return null;
        button.SetEventHandler(_ => onClick());
        boundButtons.Add(button);
        return button;
    }

    /// <summary>Closes the dialog, and runs an action when it is gone.</summary>
    protected void CloseThen(Action? action)
    {
        onClosedDelegate = action;
        HideI();
    }

    /// <summary>
    /// The dialog's buttons: those that content sets, and those that <see cref="BindButton"/> has found. A dialog adds
    /// whatever others it has. They take clicks only while it is fully open.
    /// </summary>
    protected virtual XUIButtonHelper?[] Buttons() => [.. SetByContent<XUIButtonHelper>(), .. boundButtons];

    /// <summary>The dialog's buttons with a price, which also take clicks only while it is fully open.</summary>
    protected virtual XUIPurchaseButton?[] PurchaseButtons() => [.. SetByContent<XUIPurchaseButton>()];

    protected virtual void Bind()
    {
        uiTextBlockHeaderTitle = Helper.FindInChildren<UITextBlock>(SceneObject, "TextBlock: Header Title");
        uiButtonHeaderClose = XUIButtonHelper.Attach(
            Helper.FindInChildren<UIButton>(SceneObject, "Button: Header Close"),
            XUIButtonHelper.StateType.AnimateImageBrightness
        );
        uiButtonHeaderClose?.SetEventHandler(_ => OnBackKey());
    }

    protected virtual void Populate(DialogBasePayload payload) { }

    /// <summary>For content that takes time: the dialog stays hidden until this calls back.</summary>
    protected virtual IEnumerator Populate_Async(DialogBasePayload payload, Action onComplete)
    {
        onComplete();
        yield break;
    }

    protected virtual void OnShowStart() { }

    protected virtual void OnShowComplete()
    {
        AddButtonHandlers();
        RegisterEventListeners();
        inStartup = false;
    }

    protected virtual void OnPreHide()
    {
        inShutdown = true;
        Unhook();
    }

    /// <summary>Overrides call this last: it destroys the dialog.</summary>
    protected virtual void OnHideComplete()
    {
        ReleaseWaitState();
        SceneObject.Active = false;
        SceneObject.Destroy();
        MenuController.Current?.UIHelper.HideFader(backgroundFaderSlot);
        backgroundFaderSlot = NoFader;
        RunOnce(ref onClosedDelegate);
    }

    protected virtual void RegisterEventListeners() { }

    protected virtual void RemoveEventListeners() { }

    protected virtual void AddButtonHandlers()
    {
        foreach (var button in Buttons().Append(uiButtonHeaderClose))
            button?.InstallEventHandlers();
        foreach (var button in PurchaseButtons())
            button?.InstallEventHandlers();
    }

    protected virtual void RemoveButtonHandlers()
    {
        foreach (var button in Buttons().Append(uiButtonHeaderClose))
            button?.RemoveEventHandlers();
        foreach (var button in PurchaseButtons())
            button?.RemoveEventHandlers();
    }

    /// <summary>Runs on the back key, the close button, or a click beside the dialog.</summary>
    protected virtual void OnAndroidBackButton() { }

    /// <summary>Once a click beside the dialog may close it.</summary>
    protected virtual void OnClickBeside() => OnAndroidBackButton();

    protected override void OnWake()
    {
        MenuMode_Helpers.WakeTemplateLinks(SceneObject);
        if (!lateBinding)
            Bind();
    }

    protected override void OnFrame()
    {
        ReleaseWaitState();
        onUpdateDelegate?.Invoke();
    }

    static ModalDialogPrefabBase? Adopt(SceneObject dialogObject)
    {
        dialogObject.Active = false;
        if (MenuController.Current is { } controller)
            Helper.SetParentLocal(dialogObject, controller.Transform);
        return dialogObject.Get<ModalDialogPrefabBase>();
    }

    static void RunOnce(ref Action? callback)
    {
        var once = callback;
        callback = null;
        once?.Invoke();
    }

    /// <summary>Removes a dialog that can't be filled, since input would stay blocked for it.</summary>
    IEnumerator FillAndAppear(DialogBasePayload payload, FaderType faderType)
    {
        var filling = new UlvarYieldInstruction("Dialog");
        MenuController.Current!.StartCoroutine(
            filling.During(Populate_Async(payload, () => Appear(payload, faderType)))
        );
        yield return filling;
        if (filling.Failed && this.Alive())
            ForceRemoveI();
    }

    void Appear(DialogBasePayload payload, FaderType faderType)
    {
        if (!this.Alive() || uiRoot == null || MenuController.Current is not { } controller)
            return;
        if (payload.setMainCamera)
            uiRoot.CameraUI = MenuController.MainUICamera();
        uiFader?.OnComplete(OnShowComplete);
        uiFader?.BeginFade(EaseType.CubicEaseOut, 0, 1, fadeDuration, 0);
        uiScaler?.OnComplete(uiFader == null ? OnShowComplete : null);
        uiScaler?.BeginScaleIn(fadeDuration, 0);
        if (uiFader == null && uiScaler == null)
            OnShowComplete();
        closableFrom = Time.UnscaledNow + payload.delayBeforePossibleClosing;
        SceneObject.Active = true;
        OnShowStart();
        if (faderType != FaderType.None)
        {
            var layer = backgroundFaderLayer == 0 ? uiRoot.Layer : backgroundFaderLayer;
            backgroundFaderSlot = controller.UIHelper.ShowFader(layer, uiRoot.ZIndex - 1, faderType == FaderType.Dark);
        }
        UIUtility.AddClickEvent(uiRoot.SceneObject, OnBackgroundClick);
        controller.PushBackButtonDelegate(OnBackKey, this);
        hooked = true;
    }

    void Unhook()
    {
        if (!hooked)
            return;
        hooked = false;
        onUpdateDelegate = null;
        if (uiRoot != null)
            UIUtility.RemoveClickEvent(uiRoot.SceneObject, OnBackgroundClick);
        MenuController.Current?.PopBackButtonDelegate(OnBackKey);
        RemoveButtonHandlers();
        RemoveEventListeners();
    }

    IEnumerable<T> SetByContent<T>() =>
        AuthoredType.Of(GetType()).Members.Select(member => member.Get(this)).OfType<T>();

    void ReleaseWaitState()
    {
        if (holdsWaitState)
            UIHelper.DismissServerWaitDialog();
        holdsWaitState = false;
    }

    void OnBackgroundClick(Vector2 position)
    {
        if (IsOpen && !ignoreBackgroundClick && ClosingDelayIsOver && !WaitUIManager.Instance.GetIsWaiting())
            OnClickBeside();
    }

    void OnBackKey()
    {
        if (IsOpen)
            OnAndroidBackButton();
    }

    /// <summary>What a dialog is opened with; each has its own kind.</summary>
    public class DialogBasePayload
    {
        public bool setMainCamera = true;

        /// <summary>Seconds until a click beside the dialog closes it. The second of a double click comes sooner.</summary>
        public float delayBeforePossibleClosing = 0.4f;

        public bool ignoreBackgroundClick;
    }
}

/// <summary>A dialog that keeps the payload that it was opened with.</summary>
public abstract class ModalDialog<TPayload> : ModalDialogPrefabBase
    where TPayload : ModalDialogPrefabBase.DialogBasePayload, new()
{
    protected TPayload payloadData = new();

    protected abstract void Populate();

    protected sealed override void Populate(DialogBasePayload payload)
    {
        payloadData = (TPayload)payload;
        Populate();
    }
}
