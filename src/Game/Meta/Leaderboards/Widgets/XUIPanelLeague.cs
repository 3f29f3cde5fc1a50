/*
 * Shows the player's league, the time left in its season and a model of its chest, and answers
 * clicks on them. OnFrame calls Populate when the profile's CardsVersion differs from the one last
 * shown, but only while the main menu is the current screen. Populate sets currentLeague, which
 * the countdown and the chest's tooltip read, and has ShowChest load the model in a coroutine.
 * ReleaseChest gives the model back when its type changes or the tile is disabled. Both buttons go
 * through CollectOr, so rewards that are waiting come before the ladder or the tooltip.
 */
using System.Collections;

/// <summary>
/// The main menu's tile for the player's league. Its chest shows what it will pay, and opens after the month.
/// </summary>
public sealed class XUIPanelLeague : XUIWidget
{
    /// <summary>
    /// Put into cardsVersion to make the next OnFrame on the main menu populate the tile.
    /// </summary>
    const int NotShown = -1;

    public XUIButtonHelper? buttonLeague;
    public XUIButtonHelper? buttonLeagueCrate; // lies on top of the first
    public UIElement? uiElementLeagueActive;
    public UIElement? uiElementLeagueActiveDetails;
    public UIBorder? uiImageLeagueBackground;
    public UITextBlock? uiTextBlockLeagueInfoLine1; // the time left
    public UITextBlock? uiTextBlockLeagueInfoLine2;
    public UIElement? uiElementLeagueActiveCollect; // in place of the details
    public UIElement? uiElementNoLeague;
    public ModelStage? stage;
    public Transform? tfChestModelParent; // on that stage

    /// <summary>
    /// Null if the player has no league or a hidden one; the tile treats both alike.
    /// </summary>
    LeagueManager.LeagueItem? currentLeague;
    /// <summary>
    /// Set as soon as a load starts, not when it ends, so that the same chest isn't requested
    /// twice. Empty if none is requested.
    /// </summary>
    string loadedChestModel = "";
    SceneObject? goLoadedChestModel;
    int loadCount; // only the latest load may show its chest
    int cardsVersion = NotShown;
    long secondsShown;

    /// <summary>Until the end of the server's month, and so of the league's season.</summary>
    static TimeSpan TimeLeft
    {
        get
        {
            var now = ProfileManager.Instance.GetServerTime();
            // On 15 March this goes back 14 days to 1 March, on to 1 April, and subtracts now.
            // Going to the first day before adding the month keeps its length out of the sum.
            return now.Date.AddDays(1 - now.Day).AddMonths(1) - now;
        }
    }

    public void Populate()
    {
        cardsVersion = ProfileManager.CardsVersion;
        currentLeague = LeagueManager.Instance.GetPlayerLeague() is { } league && league.GetIsVisible() ? league : null;
        var hasRewards = LeagueManager.GetHasLeagueRewardsToCollect();
        // Rewards can be waiting for a player who has no league now, and he must still be able to
        // collect them.
        uiElementLeagueActive.SetShown(currentLeague != null || hasRewards);
        uiElementNoLeague.SetShown(currentLeague == null && !hasRewards);
        uiElementLeagueActiveDetails.SetShown(!hasRewards);
        uiElementLeagueActiveCollect.SetShown(hasRewards);
        uiImageLeagueBackground.SetColour((currentLeague?.colour ?? UIPalette.cGyM) with { A = 1 });
        uiTextBlockLeagueInfoLine2?.Text = currentLeague?.GetName() ?? "";
        // The time left is never negative, so -1 matches no count of seconds and ShowTimeLeft has
        // to write the text.
        secondsShown = -1;
        ShowTimeLeft();
        ShowChest($"{currentLeague?.Chest ?? ModalDialog_CardReward.ChestType.BronzeChest}"); // or the first he can get
    }

    protected override void OnWake()
    {
        base.OnWake();
        buttonLeague.OnClick(() => CollectOr(static () => ModalDialog_League.Show(onClose: null)));
        buttonLeagueCrate.OnClick(() => CollectOr(ShowRewards));
    }

    /// <summary>
    /// Disabling released the chest, so the tile must be populated again even if the cards are the
    /// same.
    /// </summary>
    protected override void OnEnabled() => cardsVersion = NotShown;

    protected override void OnDisabled() => ReleaseChest();

    protected override void OnFrame()
    {
        // While the scene is loading, the chest's stage must stay in it.
        if (cardsVersion != ProfileManager.CardsVersion && MenuController.CurrentScreen<MenuMode_MainMenu>() != null)
            Populate();
        ShowTimeLeft();
    }

    static void CollectOr(Action otherwise)
    {
        // Asked at the click and not when the tile was filled, so the answer is current.
        if (LeagueManager.GetHasLeagueRewardsToCollect())
            CollectLeagueRewards();
        else
            otherwise();
    }

    /// <summary>
    /// Call it only when there are rewards to collect, as CollectOr does: the request relies on a
    /// league card being there.
    /// </summary>
    static void CollectLeagueRewards()
    {
        // Read before the request, so the dialog shows the chest of the league at the click,
        // whatever the reply changes.
        var chest = LeagueManager.Instance.GetPlayerLeague()?.Chest ?? ModalDialog_CardReward.ChestType.BronzeChest;
        CardUIStateManager.Instance.PrepareForCardRewards();
        UIHelper.AskServer(
            static done => ProfileManager.Instance.RequestCollectRewards([LeagueManager.GetLeagueCard()!.IID!], done),
            _ =>
            {
                var table = MenuMode_Helpers.ReceiveRewards(
                    flattenToSingleChest: true,
                    AnalyticsDataManager.BuildContextInformation(null, "pvp league")
                );
                ModalDialog_CardReward.Show(
                    table,
                    chest,
                    onVisible: null,
                    onComplete: null,
                    static card => ["TX_CARTELMESSAGE_Brag_PvPLeague", card]
                );
            }
        );
    }

    void ShowRewards()
    {
        // Without a league there are no rewards to list, so the chest opens the ladder, as the
        // tile itself does.
        if (currentLeague == null)
            ModalDialog_League.Show(onClose: null);
        else if (ModalDialog_ToolTip.BuildForRewards(currentLeague.rewards, out var texts, out var sprites))
            ModalDialog_ToolTip.Show(buttonLeagueCrate?.GetUI(), texts, sprites, ModalDialog_ToolTip.Layout.AboveItem);
    }

    void ShowTimeLeft()
    {
        var left = TimeLeft;
        // Runs every frame, but compares whole seconds so that the text is written only when the
        // count changes.
        if (currentLeague == null || (long)left.TotalSeconds == secondsShown)
            return;
        secondsShown = (long)left.TotalSeconds;
        uiTextBlockLeagueInfoLine1?.Text = MenuMode_Helpers.FormatTimeShort(left);
    }

    void ShowChest(string type)
    {
        // Populate calls this at each change of the cards; a chest that is already shown or
        // loading is left alone.
        if (type == loadedChestModel || stage == null || tfChestModelParent == null)
            return;
        // Must come before the new type is stored, because it releases the chest named by
        // loadedChestModel and then empties that field.
        ReleaseChest();
        loadedChestModel = type;
        stage.Open();
        // If loadCount was 4, ReleaseChest made it 5 and this load gets 6. An earlier load still
        // holds 4 or less and will discard its model.
        MenuController.Current?.StartCoroutine(Load(++loadCount));

        IEnumerator Load(int load)
        {
            var loading = GameAssetManager.Instance.LoadAndInstantiateChest(
                type,
                tfChestModelParent.SceneObject,
                stage.layer
            );
            yield return loading;
            if (loading.Param() is not { } model || !model.Alive())
                yield break;
            // The chest was changed or released during the load. Only the copy is destroyed here,
            // as ReleaseChest has already released the asset.
            if (load != loadCount)
            {
                model.Destroy();
                yield break;
            }
            goLoadedChestModel = model;
            model.Transform.SetLocalPose(Vector3.Zero, Quaternion.Identity);
            model.Transform.LocalScale = Vector3.One;
        }
    }

    void ReleaseChest()
    {
        // Makes a load that is still running out of date, even if no new one follows, so its model
        // can't appear on a disabled tile.
        loadCount++;
        if (goLoadedChestModel.Alive())
            goLoadedChestModel.Destroy();
        // Goes by the requested type and not by the model, so a chest still loading is released
        // too. Emptying the type afterwards keeps a second call from releasing it again.
        if (loadedChestModel != "" && GameAssetManager.ValidInstance())
            GameAssetManager.Instance.ReleaseChest(loadedChestModel);
        (goLoadedChestModel, loadedChestModel) = (null, "");
    }
}
