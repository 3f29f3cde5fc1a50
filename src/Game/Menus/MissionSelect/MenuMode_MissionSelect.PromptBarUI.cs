public sealed partial class MenuMode_MissionSelect
{
    /// <summary>The face of the region's boss, and what stands between him and the player.</summary>
    public sealed class PromptBarUI
    {
        readonly UIElement uiThis;
        readonly XUIButtonHelper? buttonBar;
        readonly UITextBlock? uiTextBlockPrompt;
        readonly XUIImageLoader imageLoaderPortrait = new();

        public PromptBarUI(UIElement root)
        {
            uiThis = root;
            buttonBar = root.SceneObject.GetBelow<XUIButtonHelper>(includeInactive: true);
            uiTextBlockPrompt = Helper.FindInChildren<UITextBlock>(root.SceneObject, "TextBlock: Prompt");
            imageLoaderPortrait.Bind(
                Helper.FindInChildren<UIImage>(root.SceneObject, "Image: Portrait"),
                handleImageVisibility: true
            );
            buttonBar.OnClick(ShowOrders);
        }

        /// <summary>The type of mission that brings the player on; empty while the bar is hidden.</summary>
        public string NotifyMissionType { get; private set; } = "";

        /// <summary>How many missions of which type are still to be won.</summary>
        public static string WayTo(MissionCriteria.NextBoss boss) =>
            MenuMode_Helpers
                .WithValue(
                    boss.UnlockMissionCount == 1
                        ? "TX_MISSION_Prompt_ProgressToBossSingular"
                        : "TX_MISSION_Prompt_ProgressToBoss",
                    boss.UnlockMissionCount
                )
                .Replace("<TYPE>", TextManager.Msg($"TX_MISSION_Mode_{boss.UnlockMissionType}"));

        /// <summary>Makes the story board show the orders about the boss, if there are any.</summary>
        public static void ShowOrders()
        {
            var region = MissionManager.Instance.ProfileRegion(MissionManager.rifleMissionType);
            if (MissionCriteria.FindNextBoss(region, useRoundImage: false) is { Orders.Length: > 0 } boss)
                MenuMode_StoryBoard.ShowOrders(region, boss);
        }

        public void Show(string regionID)
        {
            if (
                Tutorial.HasKey("hideBossPrompt")
                || MissionCriteria.FindNextBoss(regionID, useRoundImage: true) is not { } boss
                // Missions of a type that is still locked are not the next thing to do.
                || (boss.UnlockMissionType != "" && GetIsMissionTypeLocked(regionID, boss.UnlockMissionType))
            )
            {
                Hide();
                return;
            }
            var isOpen = boss.UnlockMissionType == "";
            imageLoaderPortrait.LoadFromPath(boss.Image, onLoaded: null, addMatExtension: true);
            uiTextBlockPrompt?.Text = isOpen
                ? MenuMode_Helpers.WithValue("TX_MISSION_Prompt_AtBoss", boss.Name)
                : WayTo(boss);
            buttonBar?.EnableButton(!isOpen);
            NotifyMissionType = isOpen ? MissionManager.bossMissionType : boss.UnlockMissionType;
            uiThis.SetShown(true);
        }

        public void Hide()
        {
            NotifyMissionType = "";
            uiThis.SetShown(false);
        }

        public void CleanUp() => imageLoaderPortrait.CleanUp();
    }
}
