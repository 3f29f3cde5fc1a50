using static MenuOverlay_Tutorial;
using MenuModes = MenuController.MenuModes;

// UNFINISHED: lists the rifle missions of one region and starts them. The globe, the other kinds of mission, the bar of
// stars, downloads, bosses, the loadout and the dialogs that follow a failed check of the weapon are missing.
/// <summary>Where the player picks his next mission.</summary>
public sealed partial class MenuMode_MissionSelect : MenuMode<UIElementCollection_MissionSelect>
{
    /// <summary>The region that has just been opened; -1 for none.</summary>
    public static int displayForNewRegionIndex = -1;

    List<MetaMissionData> missions = [];
    MetaMissionData? chosen;

    static MenuMode_MissionSelect() =>
        Engine.Ended += static () => (displayForNewRegionIndex, MissionSelection.RegionID) = (-1, "");

    static MenuMode_MissionSelect? Shown => MenuController.CurrentScreen<MenuMode_MissionSelect>();

    public static bool CheckBossUnlock() => false;

    /// <summary>Whether the equipped weapon meets what is required of it.</summary>
    public static bool DoWeaponChecks(MissionWeaponSpec? required) =>
        required == null
        || WeaponManager.Instance.TestWeaponSpec(
            WeaponManager.Instance.GetEquippedWeaponByType("rifle", fallback: true),
            required
        );

    /// <summary>The way to a mission: its row, or once that is chosen, the button that starts it.</summary>
    public static UIElement? GetMissionElement(
        string set,
        string stage,
        ref FocusOrientation side,
        ref FocusShape shape
    )
    {
        if (
            Shown is not { } screen
            || screen.missions.Find(row => row.UID == set && row.missionID == stage) is not { } mission
        )
            return null;
        shape = FocusShape.Button;
        return mission == screen.chosen
            ? GetContinueButton()
            : screen.elements.missionRows[screen.missions.IndexOf(mission)].button?.GetUI();
    }

    public static UIElement? GetContinueButton() => Shown?.elements.buttonContinue?.GetUI();

    public static UIElement? GetMissionModeElement(
        string missionType,
        ref FocusOrientation side,
        ref FocusShape shape,
        bool hideContinueMessage
    ) => null;

    public static UIElement? GetLoadoutButton(ref FocusOrientation side, ref FocusShape shape) => null;

    public static UIElement? GetBuyWeaponButton(ref FocusOrientation side, ref FocusShape shape) => null;

    public void GetOverlayStripUsage(ref bool top, ref bool right) { }

    public override void Awake(MenuController controller)
    {
        base.Awake(controller);
        elements.buttonContinue.OnClick(Start);
        foreach (var (index, row) in elements.missionRows.Index())
            row.button.OnClick(() => Choose(missions[index]));
    }

    public override void Begin(MenuController controller, MenuModes prevMode)
    {
        base.Begin(controller, prevMode);
        TutorialManager.Instance.CheckStartTutorial();
        MenuOverlay_TopStrip.ShowFor(
            TextManager.Msg("TX_TOPSTRIP_Back"),
            static _ => MenuController.TransitionToHome()
        );
        MenuController.ShowBackgroundImage(MenuController.BackgroundImage.Location);
        var region = new RegionProgress();
        MissionSelection.RegionID = region.ID;
        controller.LoadRegionUIAssets(region.ID);
        elements.uiTextBlockMissionRegionName?.Text = region.Name;
        elements.uiTextBlockStars?.Text = region.StarsText;
        missions = [.. region.Missions.Take(elements.missionRows.Length)];
        foreach (var (index, row) in elements.missionRows.Index())
            Fill(row, missions.ElementAtOrDefault(index));
        Choose(missions.Find(static mission => !mission.GetObjectiveState(0)) ?? missions.LastOrDefault());
    }

    public override void Update(MenuController controller)
    {
        if (!TransitionInActive && !TransitionOutActive)
            TutorialManager.Instance.ProcessTutorial("missionDetails");
    }

    public override void End(MenuController controller, MenuModes nextMode)
    {
        MenuController.HideBackgroundImage();
        base.End(controller, nextMode);
    }

    protected override string[] DoEnumerateScenes() => ["MenuScene_MissionSelect", "MenuScene_InGame"];

    static string TextOf(MetaMissionData mission, string part) =>
        TextManager.Msg($"TX_MISSION_{mission.UID}_{mission.missionID}_{part}");

    static void Fill(UIElementCollection_MissionSelect.Row row, MetaMissionData? mission)
    {
        row.button?.GetUI()?.SetPresent(mission != null);
        if (mission == null)
            return;
        row.button?.SetText(TextOf(mission, "Name"));
        row.button?.EnableButton(
            ProfileManager.Instance.EvaluateExpressionBool(mission.showCriteria is { } test ? [test] : (string[]?)null)
        );
        foreach (var (objective, star) in row.stars.Index())
            star.SetShown(mission.GetObjectiveState(objective));
    }

    void Choose(MetaMissionData? mission)
    {
        chosen = mission;
        elements.buttonContinue?.EnableButton(mission != null);
        foreach (var (index, row) in elements.missionRows.Index())
            row.button?.SelectButton(missions.ElementAtOrDefault(index) == mission);
        if (mission == null)
            return;
        elements.uiTextBlockMissionName?.Text = TextOf(mission, "Name");
        elements.uiTextBlockBriefing?.Text = TextOf(mission, "Briefing");
        foreach (var (index, row) in elements.objectives.Index())
        {
            var title = TextManager.Msg(mission.GetObjectiveText(index) ?? "");
            row.Populate(
                title,
                mission.GetObjectiveRewards(index),
                mission.GetObjectiveState(index),
                useTeleTyper: false
            );
        }
    }

    void Start()
    {
        if (chosen is not { UID: { } set })
            return;
        var session = new GameSession(MissionSelection.RegionID, set, chosen.missionID, GameSessionController.Instance);
        ModalDialog_MissingEnergy.CheckForEnoughEnergy(
            session,
            _ =>
            {
                Controller.RegisterGamePlaySession(session);
                GameSessionController.Instance.SetNextSession(session);
                MenuController.TransitionToMode(MenuModes.inGame);
            }
        );
    }

    /// <summary>What the player has picked, kept from one visit to the next.</summary>
    public static class MissionSelection
    {
        public static string RegionID { get; set; } = "";
    }
}

public sealed class UIElementCollection_MissionSelect : UIElementCollection
{
    public UITextBlock? uiTextBlockMissionRegionName;
    public UITextBlock? uiTextBlockStars;
    public UITextBlock? uiTextBlockMissionName;
    public UITextBlock? uiTextBlockBriefing;
    public Row[] missionRows = [];
    public XUIPanelMissionObjective[] objectives = [];
    public XUIButtonHelper? buttonContinue;

    public sealed class Row
    {
        public XUIButtonHelper? button;
        public UIElement[] stars = [];
    }
}

public sealed class MenuMode_ElementCollection_MissionSelect
    : MenuMode_ElementCollection<UIElementCollection_MissionSelect>;
