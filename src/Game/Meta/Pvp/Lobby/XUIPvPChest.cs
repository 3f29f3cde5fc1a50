/*
 * Shows one chest with its lock, its countdown and its model. Setup must come before Show, because
 * without a parent no model is loaded. Show clears the old chest, reads the state from the card,
 * starts the load and refreshes the elements; OnFrame then runs the countdown and ends the wait by
 * itself. Whenever state isn't Empty, card and cardDef are set, and other methods rely on this
 * without checking. Loads finish later, so loadCount tells an overtaken one to give its model
 * back.
 */
using System.Collections;
using Ulvar;
using static MenuMode_Helpers;
using static ModalDialog_CardReward;

/// <summary>
/// One place on the lobby's shelf, with or without a duel's chest. Clicks lead from the chest's lock to its contents.
/// </summary>
public sealed partial class XUIPvPChest : XUIWidget
{
    /// <summary>
    /// No time left that is still counting down gives this number, so the next frame is sure to
    /// write the countdown.
    /// </summary>
    const long Unknown = -1;

    public XUIButtonHelper? buttonAction;
    public UIElement? uiElementEmpty; // of these four, only the one for the current state shows
    public UIElement? uiElementLocked;
    public UIElement? uiElementUnlocking;
    public UIElement? uiElementUnlocked;
    public UITextBlock? uiTextBlockLockedZone;
    public UITextBlock? uiTextBlockLockedTime;
    public UIBorder? uiBorderUnlockingTime;
    public UIImage? uiImageUnlockingCommodity;
    public UITextBlock? uiTextBlockUnlockingCommodity;
    public UITextBlock? uiTextBlockUnlockingTime;

    State state;
    MetaCard? card;
    MiscCardDefinition? cardDef;
    ChestType chestType = ChestType.Premium4a;
    int slotIndex;
    Transform? tfChestModelParent;
    /// <summary>
    /// May hold this chest too: OnClick looks here for an unlocking chest only when this one is
    /// locked.
    /// </summary>
    List<XUIPvPChest> otherChests = [];
    Action<int>? onTapActiveAdditional;
    SceneObject? goChestHolder; // the stand under the model
    SceneObject? goLoadedChestModel;
    /// <summary>
    /// Set once a load has finished, even if it brought no model, and tells DestroyModel which type
    /// to release.
    /// </summary>
    ChestType? loadedChestModel;
    int loadCount; // only the latest load may show its chest
    long secondsShown = Unknown;

    public enum State
    {
        Empty = 0,
        Locked = 1,
        Unlocking = 2,
        Unlocked = 3,
    }

    /// <param name="onTapActiveAdditional">Gets the place's index when its chest is clicked.</param>
    public void Setup(
        int slotIndex,
        Transform? chestModelParent,
        List<XUIPvPChest> otherChests,
        Action<int>? onTapActiveAdditional
    )
    {
        this.slotIndex = slotIndex;
        tfChestModelParent = chestModelParent;
        this.otherChests = otherChests;
        this.onTapActiveAdditional = onTapActiveAdditional;
    }

    /// <param name="card">Null for an empty place.</param>
    /// <param name="showAsNew">Whether the chest comes in with a flourish.</param>
    public void Show(MetaCard? card, bool showAsNew)
    {
        // Comes first so that a null card, or one that isn't a duel's chest, leaves the place
        // empty.
        CleanUp();
        var type = ChestType.Empty;
        if (
            PVPManager.GetChestRankAndLevel(card, out var rank, out var level)
            && CardDefinitionManager.Instance.CardDefinition<MiscCardDefinition>(card!.FID) is { } definition
        )
        {
            (this.card, cardDef) = (card, definition);
            type = chestType = ModalDialog_PvPChestUnlock.ChestOf(rank);
            // Level 0 covers two states that only the time tells apart: with two hours left the
            // chest is unlocking, with none it is still locked and its wait hasn't begun.
            state = level switch
            {
                1 => State.Unlocked,
                0 when card.TimeTillUpgrade() > TimeSpan.Zero => State.Unlocking,
                0 => State.Locked,
                _ => State.Empty,
            };
        }
        var holders = MenuController.uiPrefabs?.prefabPvPChestsWithReflections ?? [];
        // A rank beyond the last stand uses the last one: with four stands, rank 6 takes index 3.
        // With no stands the index is -1, which gives null instead of an exception.
        var holder = type == ChestType.Empty ? null : holders.ElementAtOrDefault(Math.Min(rank, holders.Length - 1));
        // The coroutine runs on the current screen and not on this widget. Without a current
        // screen no model is loaded, but the elements are still refreshed.
        MenuController.Current?.StartCoroutine(LoadModel(type, holder, showAsNew));
        Refresh();
    }

    /// <summary>
    /// An empty place also gets a model, the one for ChestType.Empty, but no stand.
    /// </summary>
    public void Hide() => Show(null, showAsNew: false);

    public void CleanUp()
    {
        (state, card, cardDef, chestType) = (State.Empty, null, null, ChestType.Premium4a);
        DestroyModel();
    }

    public void InstallEventHandlers() => buttonAction?.InstallEventHandlers();

    public void RemoveEventHandlers() => buttonAction?.RemoveEventHandlers();

    public UIButton? GetActiveButton() => state == State.Empty ? null : buttonAction?.GetUIButton();

    public bool AvailableToCollect() => state == State.Unlocked;

    public bool AvailableToUnlock() => state == State.Locked;

    public bool IsEmpty() => state == State.Empty;

    /// <summary>
    /// Zero for a locked chest too, although its whole wait is still ahead; OpenForGold therefore
    /// takes levelUpTime for that case.
    /// </summary>
    public TimeSpan GetUnlockTimeRemaining() => state == State.Unlocking ? card!.TimeTillUpgrade() : TimeSpan.Zero;

    /// <summary>Puts the button over its model, larger and further forward the nearer the model is.</summary>
    public void PositionAt3D(Camera? cameraUI, Camera? camera3D, Transform tf3D, float chestIndexAtFront)
    {
        const int chestsOnRing = 4;
        if (cameraUI == null || camera3D == null || GetUI() is not { } ui)
            return;
        var pixel = cameraUI.ViewportToScreen(camera3D.WorldToViewport(tf3D.Position));
        var scale = UIManager.AspectCorrecUIReferenceSize.Width / Screen.Width / UIManager.DefinitionScalar;
        // Turns a height counted from the bottom into one counted from the top, then pixels into
        // the units of the interface.
        ui.Offset = new Vector2(pixel.X, Screen.Height - pixel.Y) * scale;

        var away = MathF.Abs(slotIndex - chestIndexAtFront);
        // The shorter way round the ring counts. For place 0 with 3 at the front, the distance 3
        // becomes 4 - 3 = 1, so the two are neighbours.
        if (away > chestsOnRing / 2)
            away = chestsOnRing - away;
        // The share is 0 at the front and 1 on the far side. A neighbour at distance 1 gets 0.5
        // and so a button of 225 by 170.
        var share = float.Clamp(away / 2, 0, 1);
        var button = buttonAction?.GetUI();
        if (button == null)
            return;
        // Nearer chests lie on top: 4 at the front, 3 beside it and 2 on the far side.
        button.ZIndex = chestsOnRing - (int)away;
        button.Width = Blend.Linear(270, 180, share);
        button.Height = Blend.Linear(220, 120, share);
        button.SetMargin(left: 15, right: 0, top: 0, bottom: (int)MathF.Round(Blend.Linear(-40, -20, share)));
    }

    protected override void OnWake()
    {
        base.OnWake();
        buttonAction?.SetEventHandler(OnClick);
    }

    protected override void OnFrame()
    {
        if (state != State.Unlocking)
            return;
        // Falls from 1 to 0 and climbs back every two seconds: 1 at time 0, 0.5 at 0.5, 0 at 1 and
        // 1 again at 2.
        var pulse = MathF.Abs(Time.UnscaledNow % 2 - 1);
        uiBorderUnlockingTime?.VertexColour = Blend.Linear(UIPalette.cO, UIPalette.cBk, pulse);
        var left = card!.TimeTillUpgrade();
        // The chest unlocks here by the clock alone, with no request to the server.
        if (left <= TimeSpan.Zero)
        {
            state = State.Unlocked;
            Refresh();
        }
        else if ((long)left.TotalSeconds != secondsShown)
        {
            // The texts are written only when the whole second changes, not on every frame.
            secondsShown = (long)left.TotalSeconds;
            uiTextBlockUnlockingCommodity?.Text = FormatNumber(MetaConstsManager.TimeToHard(left));
            uiTextBlockUnlockingTime?.Text = FormatTimeShort(left);
        }
    }

    protected override void OnDestroyed() => CleanUp();

    void Refresh()
    {
        // Another chest could have the same number of seconds left; forgetting the old number
        // makes sure that its texts are written.
        secondsShown = Unknown;
        if (state is State.Locked or State.Unlocking)
        {
            // Zones count from 0 and are shown from 1, so zone 0 reads as 1. The cap applies
            // before the 1 is added.
            var zone = Math.Min(card!.GenericI, MetaConstsManager.metaConsts.uiMissionMaxPlayableRegion);
            uiTextBlockLockedZone?.Text = FormatNumberPadded(zone + 1, 2);
            uiTextBlockLockedTime?.Text = FormatTimeShort(TimeSpan.FromSeconds(cardDef!.levelUpTime));
            uiImageUnlockingCommodity?.AtlasSprite = "MET_commodityHard";
        }
        uiElementEmpty?.SceneObject.Active = state == State.Empty;
        uiElementLocked?.SceneObject.Active = state == State.Locked;
        uiElementUnlocking?.SceneObject.Active = state == State.Unlocking;
        uiElementUnlocked?.SceneObject.Active = state == State.Unlocked;
    }

    IEnumerator LoadModel(ChestType type, SceneObject? holder, bool showAsNew)
    {
        if (tfChestModelParent is not { SceneObject: var place })
            yield break;
        var load = ++loadCount;
        if (holder != null)
        {
            goChestHolder = place = holder.Copy();
            Helper.SetLayer(place, tfChestModelParent.SceneObject.Layer, recursive: true);
            place.Transform.SetParent(tfChestModelParent, keepWorldPose: false);
            // A chest that isn't new goes straight to the stand's idle part and skips the
            // flourish.
            if (!showAsNew)
                place.GetBelow<TimelineController>(includeInactive: true)?.PlayRange("Idle");
        }
        var loading = GameAssetManager.Instance.LoadAndInstantiateChest($"{type}", place, place.Layer);
        yield return loading;
        var model = loading.Param();
        // Another Show or CleanUp came while this model was loading. The late model is released,
        // and the fields are left alone because they belong to the newer load.
        if (load != loadCount)
        {
            Release(type, model);
            yield break;
        }
        (loadedChestModel, goLoadedChestModel) = (type, model);
        model?.Transform.SetLocalPose(Vector3.Zero, Quaternion.Identity);
        model?.Transform.LocalScale = Vector3.One;
    }

    void DestroyModel()
    {
        // Raised before anything is released, so that a load still under way finds itself outdated
        // and releases its own model.
        loadCount++;
        if (loadedChestModel is { } type)
            Release(type, goLoadedChestModel);
        if (goChestHolder.Alive())
            goChestHolder.Destroy();
        (loadedChestModel, goLoadedChestModel, goChestHolder) = (null, null, null);
    }

    static void Release(ChestType type, SceneObject? model)
    {
        if (model.Alive())
            model.Destroy();
        // Each finished load is matched by one release, even if its model is null or already gone.
        // The manager may no longer exist when OnDestroyed leads here, hence the check.
        if (GameAssetManager.ValidInstance())
            GameAssetManager.Instance.ReleaseChest($"{type}");
    }
}
