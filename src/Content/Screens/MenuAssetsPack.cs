/*
 * Builds every menu template once, puts each into the bundle as an entry of its own, and collects
 * them in the fields of one assets object. The local function Stored does both at once: it adds
 * the template to the pack and returns it for the field. The assets object is added last, to the
 * same bundle, under the path that MenuControllerAssets itself names. To add a template, assign a
 * field of the container through Stored; without it the field would refer to an object that has no
 * entry in the bundle.
 */
namespace Vaskel.Content.Screens;

/// <summary>The templates that the menus copy as they need them, and the object through which they find them.</summary>
sealed class MenuAssetsPack() : Pack("menu-assets")
{
    /// <summary>
    /// Shared by the templates and the assets object, so that the object and what it refers to lie
    /// in one bundle.
    /// </summary>
    const string Bundle = "Interface/MenuAssets.bundle";

    public override void Fill(PackWriter pack)
    {
        // The object is named after its own path, without folder and extension, as
        // "Some/Folder/Thing.prefab" would give "Thing". Name and path thus come from one constant
        // and cannot drift apart.
        var assets = Kit.New<MenuControllerAssets>(Path.GetFileNameWithoutExtension(MenuControllerAssets.AssetPath));
        // The initializer runs from top to bottom, so the templates are built and packed in the
        // order written. A field that is left out keeps what the constructor gave it, and the
        // compiler does not complain. Where a maker returns an element or a component,
        // .SceneObject takes the object that is packed, and out _ drops a handle that is of no use
        // for a template. Makers that serve two fields, such as Cards.Group, take the name as an
        // argument, because the name decides the path.
        assets.uiPrefabs = new UIPrefabContainer
        {
            prefabDialogEmpty = Stored(PlainDialogs.Empty()),
            prefabDialogBattleLog = Stored(PlainDialogs.BattleLog()),
            prefabDialogGenericConfirmation = Stored(PlainDialogs.Confirmation()),
            prefabDialogPurchaseConfirmation = Stored(StoreDialogs.Confirmation()),
            prefabDialogPurchaseResource = Stored(StoreDialogs.Resource()),
            prefabDialogPurchaseGoldSquare = Stored(StoreDialogs.GoldSquare()),
            prefabDialogPurchaseCommodity = Stored(StoreScreens.Store()),
            prefabDialogPurchaseCommodityLite = Stored(StoreScreens.TopUp()),
            prefabPanelPurchaseCommodity = Stored(StoreScreens.Tile()),
            prefabDialogDynamicOffer = Stored(StoreScreens.DynamicOffer()),
            prefabDialogBuyMissingGear = Stored(StoreScreens.MissingGear()),
            prefabDialogMissingEnergy = Stored(StoreDialogs.MissingEnergy()),
            prefabDialogTutorial = Stored(PlainDialogs.Tutorial()),
            prefabDialogPlayerProfile = Stored(PlainDialogs.PlayerProfile()),
            prefabDialogInGameOptions = Stored(OptionsDialog.Make()),
            prefabDialogNotifications = Stored(RightStrip.NotificationsDialog()),
            prefabDialogLeague = Stored(LeagueDialog.Make()),
            prefabDialogToolTip = Stored(Bubbles.ToolTip()),
            prefabDialogPopupMenu = Stored(ChatDialogs.PopupMenu()),
            prefabDialogMessagePlayer = Stored(ChatDialogs.MessagePlayer()),
            prefabDialogChatMutes = Stored(ChatDialogs.Mutes()),
            prefabChatMessageItem = Stored(ChatRows.Message()),
            prefabChatPrivateRoom = Stored(ChatRows.Room()),
            prefabDialogStarBarPopup = Stored(Bubbles.StarBarReward()),
            prefabDialogLevelUp = Stored(Announcements.LevelUp()),
            prefabDialogNewRegionUnlocked = Stored(Announcements.NewRegion()),
            prefabDialogWeaponCriteriaFullscreen = Stored(WeaponDialogs.Criteria()),
            prefabDialogNewWeaponRequired = Stored(WeaponDialogs.NewWeaponRequired()),

            prefabMiniCard = Stored(Cards.Mini(out _).SceneObject),
            prefabMiniCardGroupPanel = Stored(Cards.Group("PF_MiniCardGroupPanel").SceneObject),
            prefabMiniCardGroupPanelHorizontal = Stored(Cards.Group("PF_MiniCardGroupPanelHorizontal").SceneObject),
            prefabFullScreenCard = Stored(Cards.Large(out _).SceneObject),
            prefabDialogFullScreenCard = Stored(CardDialogs.Details()),
            prefabDialogNewItem = Stored(CardDialogs.NewItem()),
            prefabDialogCardLevelUp = Stored(CardDialogs.Promotion()),
            prefabDialogRegionCardUnlocks = Stored(CardDialogs.RegionCards()),
            prefabDialogPvPChestUnlock = Stored(CardDialogs.DuelChest()),
            prefabDialogCardRewardNEW = Stored(RewardDialog.Make()),
            prefabPvPChestsWithReflections = Array.ConvertAll(ChestStands.All, Stored),

            prefabPanelTypeA = Stored(Tiles.Choice(out _).SceneObject),
            prefabPanelTypeB = Stored(Tiles.Feature(out _).SceneObject),
            prefabPanelTypeC = Stored(Tiles.Collection(out _).SceneObject),
            prefabPanelTypeD = Stored(Tiles.Task(out _).SceneObject),
            prefabInboxItem = Stored(InboxPages.Item()),
            prefabPanelLeagueItem = Stored(LeagueDialog.League()),
            prefabPanelLeagueResetItem = Stored(LeagueDialog.Reset()),
            prefabPanelLeagueNotQualifiedItem = Stored(LeagueDialog.NotQualified()),
            prefabPanelLeaderboardEntryItem = Stored(LeaderboardRows.Entry()),
            prefabPanelScorecardEntryItem = Stored(PlayerRows.Scorecard()),
            prefabPanelArenaRankingEntryItem = Stored(PlayerRows.Ranking("PF_ArenaRankingEntry")),
            prefabPanelArenaRankingEntryItemEnemy = Stored(PlayerRows.Ranking("PF_ArenaRankingEntryEnemy")),
            prefabPanelArenaRewardsRankEntryItem = Stored(PlayerRows.Result("PF_ArenaRankReward")),
            prefabPanelArenaResultsEntryItem = Stored(PlayerRows.Result("PF_ArenaResult")),
            prefabPanelArenaRewardsEntryItemLeft = Stored(PlayerRows.Reward(left: true)),
            prefabPanelArenaRewardsEntryItemRight = Stored(PlayerRows.Reward(left: false)),
            prefabPanelMissionOpponentEntryItem = Stored(PlayerRows.Opponent()),
            prefabCartelInfoPanel = Stored(CartelScreen.Row()),
            prefabCartelPlayerItem = Stored(CartelPage.Member()),

            prefabGameEnemyHUD = Stored(Markers.Enemy()),
            prefabGameEnemyHUDHitInfo = Stored(Markers.HitInfo("PF_EnemyHUDHitInfo", lines: 1)),
            prefabGameEnemyHUDHitInfoNew = Stored(Markers.HitInfo("PF_EnemyHUDHitInfoNew", lines: 5)),
            prefabGameEnemyHUDMissTag = Stored(Markers.MissTag()),

            prefabPanelPurchaseDynamic = Stored(OfferTemplates.Loader()),
            prefabOfferChest = Stored(OfferTemplates.ChestEffect()),
            prefabOfferCards = Stored(OfferTemplates.CardDecoration()),
            prefabWeaponOfferEffect = Stored(OfferTemplates.WeaponEffect("PF_WeaponOffer", Ink.Accent)),
            prefabWeaponOfferEffectStory = Stored(OfferTemplates.WeaponEffect("PF_WeaponOfferStory", Ink.Paper)),
            prefabWeaponWallSalesInfoItem = Stored(WeaponFigures.FactLine(out _).SceneObject),
            prefabWeaponWallSalesInfoSpeciality = Stored(WeaponFigures.Speciality()),
            prefabTabButton = Stored(Widgets.TabButton().SceneObject),
            prefabNotificationWidget = Stored(Widgets.NotifyIcon(out _).SceneObject),
            prefabBuffedIcon = Stored(RewardRows.BuffedIcon(out _).SceneObject),
            prefabOptionPanelButton = Stored(OptionRows.Action(out _).SceneObject),
            prefabOptionPanelCyclic = Stored(OptionRows.Cyclic(out _).SceneObject),
            prefabOptionPanelToggle = Stored(OptionRows.Toggle(out _).SceneObject),
        };
        // Stored is passed on as a function, so the effects can go through the same packing as the
        // templates above and land in the same folder.
        assets.uiCommodityEffects = Effects.Collecting.All(Stored);
        // Comes after both fields are set, so the pack is never given a half-filled object.
        pack.Add(Bundle, MenuControllerAssets.AssetPath, assets.SceneObject);

        // A local function, because it needs the pack of this call. It also serves as a plain
        // function from object to object, which is how ConvertAll packs the chests one by one and
        // keeps their order.
        SceneObject Stored(SceneObject template)
        {
            // The path is made from the object's name: "PF_ArenaResult" becomes
            // "Assets/Interface/Prefabs/PF_ArenaResult.prefab". Names must therefore be final
            // before this call and differ within the bundle, and renaming a template moves its
            // entry.
            pack.Add(Bundle, $"Assets/Interface/Prefabs/{template.Name}.prefab", template);
            // Returns the very object that was packed, not a copy, so the container refers to the
            // same one.
            return template;
        }
    }
}
