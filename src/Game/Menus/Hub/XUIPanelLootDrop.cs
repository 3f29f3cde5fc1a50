using System.Collections;
using ChestType = LootDropManager.ChestType;

/// <summary>The main menu's tile for supply drops: it counts down to the next, shows those that wait, and opens them.</summary>
public sealed class XUIPanelLootDrop : XUIWidget
{
    const string Texts = "TX_MAINMENU_Panel_SupplyDrop_";
    const string TutorialID = "supplyDrop";
    const long Unknown = -1;
    const long ReadyToCollect = -2;

    public XUIButtonHelper? buttonUI;
    public UITextBlock? uiTextBlockDetailsInfoLine1;
    public UITextBlock? uiTextBlockDetailsInfoLine2;
    public ModelStage? stage;
    public Transform[] tfChestModels = []; // places on that stage
    public Ulvar.TimelineController? mainTimelineController;
    public XUINotifyIcon? notificationWidget;

    List<(string Type, SceneObject? Model)> chests = [];
    long lootDropDataVersion = Unknown;
    long shownSeconds = Unknown;
    int loadCount; // only the latest load may show its chests
    bool loopDropRequested;

    static LootDropManager Drops => LootDropManager.Instance;

    public void Populate()
    {
        (lootDropDataVersion, shownSeconds) = (Unknown, Unknown);
        uiTextBlockDetailsInfoLine1?.Text = TextManager.Msg($"{Texts}Call");
        uiTextBlockDetailsInfoLine2?.Text = "";
        notificationWidget?.Hide(immediate: false);
        Refresh();
    }

    public void CleanUp()
    {
        loadCount++;
        Release(chests);
        chests = [];
    }

    public void InstallEventHandlers() => buttonUI.OnClick(OnClick);

    public void RemoveEventHandlers() => buttonUI?.RemoveEventHandlers();

    /// <summary>Asks for the player's first drop; only the first call does.</summary>
    public void RequestLoopDrop()
    {
        if (Drops.GetIsActive() || loopDropRequested)
            return;
        loopDropRequested = true;
        RequestFirstDrop();
    }

    protected override void OnFrame() => Refresh();

    protected override void OnDestroyed() => CleanUp();

    static void Release(List<(string Type, SceneObject? Model)> loaded)
    {
        foreach (var (type, model) in loaded)
        {
            if (model.Alive())
                model.Destroy();
            if (GameAssetManager.ValidInstance())
                GameAssetManager.Instance.ReleaseChest(type);
        }
    }

    void Refresh()
    {
        if (!Drops.GetIsActive())
            return;
        ShowTime();
        if (lootDropDataVersion == Drops.GetDataVersion())
            return;
        lootDropDataVersion = Drops.GetDataVersion();
        var waiting = Drops.GetChests();
        waiting.Reverse();
        notificationWidget?.Show(waiting.Count, XUINotifyIcon.Badge.Red, showActualCount: true);
        mainTimelineController?.PlayRange(waiting.Count > 0 ? "Play" : "Default");
        var untilEpic = Drops.GetDropsUntilEpic();
        uiTextBlockDetailsInfoLine2.SetPresent(waiting.Count == 0); // the count is of those that are still to come
        uiTextBlockDetailsInfoLine2?.Text = UIPalette.Expand(
            MenuMode_Helpers.WithValue($"{Texts}NextEpic_{(untilEpic < 2 ? "Single" : "Plural")}", untilEpic)
        );
        MenuController.Current?.StartCoroutine(LoadChests_Async(waiting));
    }

    void ShowTime()
    {
        var seconds =
            Drops.GetChestCount() > 0 ? ReadyToCollect : Math.Max(0, (long)Drops.GetTimeUntilNextDrop().TotalSeconds);
        if (seconds == shownSeconds)
            return;
        shownSeconds = seconds;
        uiTextBlockDetailsInfoLine1?.Text = UIPalette.Expand(
            seconds == ReadyToCollect
                ? TextManager.Msg($"{Texts}Collect")
                : MenuMode_Helpers.WithValue(
                    $"{Texts}NextTime",
                    MenuMode_Helpers.FormatTimeShort(TimeSpan.FromSeconds(seconds))
                )
        );
    }

    IEnumerator LoadChests_Async(List<ChestType> waiting)
    {
        var load = ++loadCount;
        var loaded = new List<(string Type, SceneObject? Model)>();
        stage!.Open();
        foreach (var (index, place) in tfChestModels.Index().TakeWhile(_ => load == loadCount))
        {
            var type =
                index >= waiting.Count ? "Empty"
                : waiting[index] == ChestType.Epic ? "LevelUpChest1"
                : "SupplyDrop1";
            var loading = GameAssetManager.Instance.LoadAndInstantiateChest(type, place.SceneObject, stage.layer);
            yield return loading;
            loaded.Add((type, loading.Param()));
            if (loading.Param() is { Transform: var model } && model.Alive())
                (model.LocalPosition, model.LocalRotation, model.LocalScale) = (
                    Vector3.Zero,
                    Quaternion.Identity,
                    Vector3.One
                );
        }
        if (load == loadCount)
            (chests, loaded) = (loaded, chests);
        Release(loaded);
    }

    void OnClick()
    {
        var tutorial = TutorialManager.Instance;
        if (tutorial.GetActiveTutorialID() == TutorialID)
        {
            tutorial.ConsumeAndClear(TutorialID);
            tutorial.CheckStartTutorial();
            MenuController.CurrentScreen<MenuMode_MainMenu>()?.RefreshAfterSupplyDrop();
        }
        if (Drops.GetIsActive())
            Drops.Collect(Populate);
        else
            RequestFirstDrop();
    }

    void RequestFirstDrop() =>
        UIHelper.AskServer(static done => ProfileManager.Instance.RequestUpdateLootDrop(-1, done), _ => Populate());
}
