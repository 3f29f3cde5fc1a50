/// <summary>The ladder of leagues, the highest on top, opened at the player's own.</summary>
public sealed class ModalDialog_League : OverlayDialog<ModalDialog_League.Payload>
{
    /// <summary>
    /// With a viewport 1000 high and the row at offset 1500, OnFrame scrolls to 400 - 1500 = -1100,
    /// which leaves two fifths of the view for the leagues above.
    /// </summary>
    const float ShareAboveFocus = 0.4f; // of the list's height

    public UIScrollViewer? uiScrollViewerLeagues;
    public UIStackPanel? uiStackPanelLeagues;
    public XUIButtonHelper? buttonCancel;

    /// <summary>
    /// Set by Populate and cleared by OnFrame after the one scroll, so that the player can then
    /// move the list freely.
    /// </summary>
    UIElement? focusOnLeaguePanel;

    public static void Show(Action? onClose) =>
        Show(new Payload { closeAction = onClose }, MenuController.uiPrefabs?.prefabDialogLeague, FaderType.Dark);

    protected override void Bind()
    {
        base.Bind();
        buttonCancel?.SetEventHandler(_ => HideI());
    }

    protected override void Populate()
    {
        SetOnClosedDelegate(payloadData.closeAction);
        var (leagues, prefabs) = (LeagueManager.Instance, MenuController.uiPrefabs);
        var own = leagues.GetPlayerLeague();
        // Counts down because rows are added from the top. A hidden league gets no row, even if it
        // is the player's own.
        for (var index = leagues.GetCount() - 1; index >= 0; index--)
        {
            if (leagues.GetAt(index) is not { } league || !league.GetIsVisible())
                continue;
            var row = Add<XUIPanelLeagueItem>(prefabs?.prefabPanelLeagueItem);
            row?.Populate(league, league == own);
            if (league == own)
                focusOnLeaguePanel = row?.GetUI();
            // The marker needs an exact match: it goes right below the league that starts at the
            // reset value.
            if (league.min == LeagueManager.GetTrophyResetValue())
                Add<XUIPanelLeagueResetItem>(prefabs?.prefabPanelLeagueResetItem)?.Populate(league.min);
        }
        // Also true if the player's own league is hidden, since its row was skipped above.
        if (focusOnLeaguePanel == null)
        {
            var prompt = Add<XUIPanelLeagueNotQualifiedItem>(prefabs?.prefabPanelLeagueNotQualifiedItem);
            prompt?.Populate();
            focusOnLeaguePanel = prompt?.GetUI();
        }
        uiRoot.MoveToLayer(MenuLayers.Overlay);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        // A new row has no height until it has been laid out, and its offset means nothing before.
        // Each frame tries again until then.
        if (focusOnLeaguePanel is not { RenderSize.Height: > 0 } row || uiScrollViewerLeagues == null)
            return;
        focusOnLeaguePanel = null; // it is in place now
        var below = uiScrollViewerLeagues.ViewportSize.Height * ShareAboveFocus;
        uiScrollViewerLeagues.SetTargetPosition(new Vector3(0, below - row.RenderOffset.Y, 0), immediate: true);
    }

    /// <summary>
    /// Gives null if the template or its widget is missing, which is why callers use ?. on the
    /// result.
    /// </summary>
    T? Add<T>(SceneObject? template)
        where T : XUIWidget
    {
        var row = template?.Copy().Get<T>();
        if (row != null)
            uiStackPanelLeagues!.AddChild(row.GetUI()!);
        return row;
    }

    public sealed class Payload : DialogBasePayload
    {
        public Action? closeAction;
    }
}
