/// <summary>The templates that screens copy, each by the name of its field.</summary>
public sealed class UIPrefabContainer
{
    // Dialogs.
    public SceneObject? prefabDialogEmpty;
    /// <summary>
    /// Nothing in this class fills the templates. A field that has not been assigned is null, so
    /// code that copies one has to allow for that.
    /// </summary>
    public SceneObject? prefabDialogGenericConfirmation;
    public SceneObject? prefabDialogPurchaseConfirmation;
    public SceneObject? prefabDialogPurchaseResource;
    public SceneObject? prefabDialogWeaponCriteriaFullscreen;
    public SceneObject? prefabDialogPopupMenu;
    public SceneObject? prefabDialogPurchaseGoldSquare;
    public SceneObject? prefabDialogToolTip;
    public SceneObject? prefabDialogMessagePlayer;
    public SceneObject? prefabDialogCardRewardNEW;
    public SceneObject? prefabDialogBattleLog;
    public SceneObject? prefabDialogLeague;
    public SceneObject? prefabDialogInGameOptions;
    public SceneObject? prefabDialogLevelUp;
    public SceneObject? prefabDialogCardLevelUp;
    public SceneObject? prefabDialogMissingEnergy;
    public SceneObject? prefabDialogDynamicOffer;
    public SceneObject? prefabDialogTutorial;
    public SceneObject? prefabDialogBuyMissingGear;
    public SceneObject? prefabDialogChatMutes;
    public SceneObject? prefabDialogNotifications;
    public SceneObject? prefabDialogNewItem;
    public SceneObject? prefabDialogFullScreenCard;
    public SceneObject? prefabDialogNewRegionUnlocked;
    public SceneObject? prefabDialogPvPChestUnlock;
    public SceneObject? prefabDialogNewWeaponRequired;
    public SceneObject? prefabDialogRegionCardUnlocks;
    public SceneObject? prefabDialogStarBarPopup;
    public SceneObject? prefabDialogPlayerProfile;
    public SceneObject? prefabDialogPurchaseCommodity;
    public SceneObject? prefabDialogPurchaseCommodityLite;

    // Panels and rows of lists.
    public SceneObject? prefabCartelPlayerItem;
    /// <summary>
    /// Rows are made by copying these, so set a row's content on the copy; a change to the template
    /// itself would show up in later copies.
    /// </summary>
    public SceneObject? prefabChatMessageItem;
    public SceneObject? prefabInboxItem;
    public SceneObject? prefabPanelPurchaseCommodity;
    public SceneObject? prefabPanelPurchaseDynamic;
    public SceneObject? prefabPanelTypeA;
    public SceneObject? prefabPanelTypeB;
    public SceneObject? prefabPanelTypeC;
    public SceneObject? prefabPanelTypeD;
    public SceneObject? prefabPanelLeagueItem;
    public SceneObject? prefabPanelLeagueResetItem;
    public SceneObject? prefabPanelLeagueNotQualifiedItem;
    public SceneObject? prefabPanelLeaderboardEntryItem;
    public SceneObject? prefabMissionWeaponWallItem;
    public SceneObject? prefabPanelArenaRewardsRankEntryItem;
    public SceneObject? prefabPanelArenaRewardsEntryItemLeft;
    public SceneObject? prefabPanelArenaRewardsEntryItemRight;
    public SceneObject? prefabPanelArenaResultsEntryItem;
    public SceneObject? prefabPanelScorecardEntryItem;
    public SceneObject? prefabPanelArenaRankingEntryItem;
    public SceneObject? prefabPanelArenaRankingEntryItemEnemy;
    public SceneObject? prefabPanelMissionOpponentEntryItem;
    public SceneObject? prefabWeaponWallSalesInfoItem;

    // Markers on enemies.
    public SceneObject? prefabGameEnemyHUD;
    /// <summary>
    /// As templates are known by their field names, renaming a field means changing whatever asks
    /// for it by that name.
    /// </summary>
    public SceneObject? prefabGameEnemyHUDHitInfo;
    public SceneObject? prefabGameEnemyHUDHitInfoNew;
    public SceneObject? prefabGameEnemyHUDMissTag;

    // Widgets, cards, chests and effects.
    public SceneObject? prefabCartelInfoPanel;
    public SceneObject? prefabChatPrivateRoom;
    public SceneObject? prefabTabButton;
    public SceneObject? prefabNotificationWidget;
    public SceneObject? prefabOptionPanelButton;
    public SceneObject? prefabOptionPanelCyclic;
    public SceneObject? prefabOptionPanelToggle;
    public SceneObject? prefabUIPlayer;
    public SceneObject? prefabButtonPurchaseDynamic;
    /// <summary>
    /// The only array here, and it starts empty instead of null: a loop over it simply does
    /// nothing, but an index must be checked against its length first.
    /// </summary>
    public SceneObject[] prefabPvPChestsWithReflections = [];
    public SceneObject? prefabOfferChest;
    public SceneObject? prefabOfferCards;
    public SceneObject? prefabMiniCard;
    public SceneObject? prefabMiniCardGroupPanel;
    public SceneObject? prefabMiniCardGroupPanelHorizontal;
    public SceneObject? prefabFullScreenCard;
    public SceneObject? prefabBuffedIcon;
    public SceneObject? prefabWeaponWallSalesInfoSpeciality;
    public SceneObject? prefabWeaponWallSalesInfoSpeciality2;
    public SceneObject? prefabWeaponOfferEffect;
    public SceneObject? prefabWeaponOfferEffectStory;
}
