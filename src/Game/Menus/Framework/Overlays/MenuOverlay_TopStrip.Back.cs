// The back and home buttons. A dialog can borrow them, and gives them back as they were.
public sealed partial class MenuOverlay_TopStrip
{
    readonly Stack<(BackState? State, bool FacebookVisible)> stateStack = [];
    BackState? back; // null while there is no way back

    public static UIElement? GetBackButton() => GetInstance()?.buttonBack?.GetUI();

    public static UIElement? GetHomeButton() => GetInstance()?.buttonHome?.GetUI();

    /// <param name="onClickBack">Without one, the button leads to the previous screen.</param>
    /// <param name="onClickHome">Without one, the button leads to the main menu.</param>
    public static void ShowBackButton(
        string label,
        Action<UIControl?>? onClickBack = null,
        Action<UIControl?>? onClickHome = null
    ) => GetInstance()?.StartOver(new BackState(label, onClickBack, onClickHome));

    /// <summary>Sets the strip up as most screens want it: with the missions' energy, and a way back if that has a label.</summary>
    public static void ShowFor(string? backLabel, Action<UIControl?>? onClickBack = null)
    {
        Enable();
        Show();
        GetInstance()?.ShowEnergy(Commodities.Energy);
        GetInstance()?.StartOver(backLabel == null ? null : new BackState(backLabel, onClickBack, null));
    }

    public static void HideBackButton() => GetInstance()?.StartOver(null);

    public static void PushBackButton(
        string label,
        Action<UIControl?>? onClickBack,
        Action<UIControl?>? onClickHome,
        bool showHomeButton
    )
    {
        if (GetInstance() is not { } strip)
            return;
        strip.stateStack.Push((strip.back, strip.facebookUI?.GetIsVisible() == true));
        strip.ShowButtons(new BackState(label, onClickBack, onClickHome));
        strip.buttonHome?.SetActive(showHomeButton);
        strip.HideFacebook();
    }

    public static void PopBackButton()
    {
        if (GetInstance() is not { } strip)
            return;
        strip.stateStack.TryPop(out var earlier);
        strip.ShowButtons(earlier.State);
        if (earlier.FacebookVisible)
            strip.ShowFacebook();
    }

    public static void DisableBackButton(bool disable)
    {
        GetInstance()?.buttonBack?.EnableButton(!disable);
        GetInstance()?.buttonHome?.EnableButton(!disable);
    }

    /// <summary>The back key presses the back button, or asks whether to quit where none shows.</summary>
    public static void HandleAndroidBackButton()
    {
        if (GetInstance() is not { ignoreButtons: false } strip || strip.buttonBack?.IsEnabled() == false)
            return;
        var button = strip.buttonBack?.GetUIButton();
        if (button is { SceneObject.ActiveInHierarchy: true } && button.GetIsVisibleInHierarchy())
            strip.ClickBack(button);
        else
            ShowExitDialog();
    }

    public static void ShowExitDialog() => ShowExitDialog("TX_DIALOG_Quit_Prompt");

    /// <param name="promptKey">Says what becomes of what the player is doing.</param>
    public static void ShowExitDialog(string promptKey) =>
        ModalDialog_GenericConfirmation.ShowTwoButton(
            "TX_DIALOG_Quit_Title",
            promptKey,
            "TX_DIALOG_Quit_ButtonText_Quit",
            Engine.Current.RequestQuit,
            "TX_DIALOG_Quit_ButtonText_Cancel",
            negativeAction: null,
            favoursNegative: true
        );

    void StartOver(BackState? state)
    {
        stateStack.Clear();
        ShowButtons(state);
    }

    void ShowButtons(BackState? state)
    {
        back = state;
        foreach (var button in new[] { buttonBack, buttonHome })
        {
            button?.SetActive(state != null);
            button?.SetVisibility(UIElement.VisibilityType.Visible);
        }
        if (state != null)
            buttonBack?.SetText(state.Label);
    }

    void ClickBack(UIControl? control)
    {
        if (back?.OnBack is { } handler)
            handler(control);
        else
            MenuController.TransitionToPreviousMode();
    }

    void ClickHome(UIControl? control)
    {
        if (back?.OnHome is { } handler)
            handler(control);
        else
            MenuController.TransitionToHome();
    }

    sealed record BackState(string Label, Action<UIControl?>? OnBack, Action<UIControl?>? OnHome);
}
