/*
 * Fills a mission's card with its texts, stars, energy and picture, and switches its parts as it
 * goes between small and large. OnWake has to come first: it binds the picture loader, captures
 * the alpha state and remembers the usual layout, on which Populate, SetAlpha and
 * RestoreUIToDefault depend. Populate then looks the mission up, releases the old picture, loads
 * the new one and starts the stars' timeline. ScaleToFill lays the card out as it grows, while
 * SetScale, which it doesn't call, sets the alpha and exchanges small stars for large.
 */
using Ulvar;
using static MenuMode_Helpers;

/// <summary>The large card of a mission, which fills the screen with its briefing and its people before it begins.</summary>
public sealed partial class XUIPanelMissionGlobeMission : ScriptComponent
{
    static readonly Colour Greyed = FromBytes(20, 255, 255); // asks the material for hardly any colour

    public UIButton uiButtonBlocker = null!; // takes the clicks while the card fills the screen
    public UIGrid uiGridMainLayout = null!; // a row for the header, and one for the content
    public UIElement uiElementPanel = null!;
    public UITextBlock uiTextBlockTitle = null!;
    public UIImage uiImageBackground = null!;
    public UIImage[] uiImagesStars = []; // these and the next: for the card when it is small
    public UIImage[] uiImagesEmptyStars = [];
    public UIElement uiElementEliminated = null!;
    public UIElement[] uiElementsColoured = []; // by the mission's type
    public UIElement uiElementEnergy = null!;
    public UITextBlock uiTextBlockEnergyValue = null!;
    public UIElement uiElementObjectives = null!;
    public UIElement uiElementObjectivesBG = null!;
    public UITextBlock uiTextBlockObjectiveTitle = null!;
    public UITextBlock uiTextBlockObjectiveInfo = null!;
    public UITextBlock uiTextBlockWithoutGear = null!;
    public XUIButtonHelper buttonAction = null!;
    public XUIButtonHelper buttonBack = null!; // comes and goes with the action button
    public UIButtonFadeIn buttonActionFadeIn = null!;
    public TimelineController starsTimeline = null!;
    public UIElement uiElementLargeStars = null!;
    public UIImage[] uiImagesLargeStars = []; // which the timeline lets grow

    readonly XUIImageLoader imageLoader = new();
    readonly XUIAlphaState alphaState = new();
    /// <summary>
    /// The range that ShowStars played last, kept so that FinishStarAnimation can jump to its end.
    /// It is empty until Populate has run.
    /// </summary>
    string starsRange = "";
    (string Region, string Set, string Mission) shown = ("", "", "");

    /// <summary>
    /// Searched for on each use, inactive objects included, so it is found while its object is
    /// switched off. If there is none, the setters below do nothing and GetStarRot gives zero.
    /// </summary>
    CardMotionSway? StarMotion => SceneObject.GetBelow<CardMotionSway>(includeInactive: true);

    public UIElement GetUI() => Get<UIElement>()!;

    /// <summary>
    /// This and the next two give an empty string until Populate has run.
    /// </summary>
    public string GetRegionID() => shown.Region;

    public string GetSetID() => shown.Set;

    public string GetMissionID() => shown.Mission;

    public void Populate(
        string regionID,
        string setID,
        string missionID,
        bool isPlayable,
        bool showAsEliminated,
        bool showEnergy,
        bool useTeleTyper
    )
    {
        var mission = MenuMode_MissionSelect.ForDisplay(regionID, setID, missionID);
        shown = (regionID, setID, missionID);
        // Must come before the load below, because it cleans up the same loader and would drop the
        // new picture. It also puts the default material back, in case SetImage had installed
        // another.
        Release();
        uiImageBackground.VertexColour = isPlayable ? Colour.White : Greyed;
        imageLoader.LoadFromPath(MissionCard.PicturePath(mission), onLoaded: null, addMatExtension: true);
        foreach (var element in uiElementsColoured)
            element.SetColour(
                isPlayable ? MenuMode_MissionSelect.GetMissionTypePanelColour(mission.MissionType) : UIPalette.cGyM
            );
        uiTextBlockTitle.Text = MissionCard.Text(mission, "Title");
        UITextTyper.UseTyper(uiTextBlockTitle, useTeleTyper, restart: true);
        // The card has room for one objective, so it takes the first, at index 0.
        uiTextBlockObjectiveTitle.Text = UIPalette.Expand(mission.ResolvedObjectiveText(0));
        uiTextBlockObjectiveInfo.Text = MissionCard.Text(mission, "Info");
        uiTextBlockWithoutGear.SetPresent(!PerkManager.Instance.TakesGear(mission.MissionType));
        ShowStars(RegionProgress.StarsOf(mission.missionData!));
        uiElementEliminated.SetPresent(showAsEliminated);
        // Null stands for two cases, that the caller doesn't want the energy shown and that the
        // mission's costs hold none. Either way the element is hidden and its text becomes 0.
        var energy = showEnergy ? RewardDisplay.EnergyIn(mission.MissionCosts) : null;
        uiElementEnergy.SetPresent(energy != null);
        uiTextBlockEnergyValue.Text = FormatNumber(energy?.Amount ?? 0);
    }

    /// <summary>As the card grows from 0 to 1 it gets clearer, and its small stars give way to the large ones.</summary>
    public void SetScale(float normalised)
    {
        // At 0.5 the card's alpha is 0.75, the large stars have half their size and the small ones
        // an alpha of 0.5.
        SetAlpha(Blend.Linear(0.5f, 1, normalised));
        uiElementLargeStars.Scale = new Vector2(normalised);
        // At 0.2 and below the large stars are switched off altogether, and the small ones go in
        // the same way once the value reaches 1.
        uiElementLargeStars.SceneObject.Active = normalised > 0.2f;
        foreach (var star in uiImagesEmptyStars.Concat(uiImagesStars))
        {
            star.SetAlpha(1 - normalised);
            star.SceneObject.Active = normalised < 1;
        }
    }

    public void SetAlpha(float value) => alphaState.SetAlpha(value);

    public void ShowObjectives() => SetObjectivesPresent(true);

    public void HideObjectives() => SetObjectivesPresent(false);

    public void ShowEnergy() => uiElementEnergy.SetPresent(true);

    public void HideEnergy() => uiElementEnergy.SetPresent(false);

    public void ShowEliminated() => uiElementEliminated.SetPresent(true);

    public void HideEliminated() => uiElementEliminated.SetPresent(false);

    /// <summary>
    /// ScaleToFill and RestoreUIToDefault switch the blocker as well, so a call to either overrides
    /// what was set here.
    /// </summary>
    public void EnableButtonBlocker() => uiButtonBlocker.SceneObject.Active = true;

    public void DisableButtonBlocker() => uiButtonBlocker.SceneObject.Active = false;

    /// <param name="onClick">If null, the button shows but can't be pressed; the same goes for the way back.</param>
    public void ShowActionButton(string text, Action? onClick, Action? onBack)
    {
        // Text and actions are renewed even if the button is already there; the return below skips
        // just the fade, so a new label doesn't make the button fade in again.
        buttonAction.SetText(text);
        Bind(buttonAction, onClick);
        Bind(buttonBack, onBack);
        if (buttonAction.GetVisibility() == UIElement.VisibilityType.Visible)
            return;
        buttonAction.GetUI().SetPresent(true);
        buttonBack.GetUI().SetPresent(true);
        buttonActionFadeIn.FadeIn();

        static void Bind(XUIButtonHelper button, Action? action)
        {
            button.EnableButton(action != null);
            // The handler accepts a null action, so a click that still arrived would do nothing.
            button.OnClick(() => action?.Invoke());
        }
    }

    /// <summary>
    /// Drops the handlers, and with them the callers' actions, before hiding both buttons. The next
    /// ShowActionButton then finds the button not visible and fades it in; OnWake calls this so
    /// that the first one does too.
    /// </summary>
    public void HideActionButton()
    {
        foreach (var button in (XUIButtonHelper[])[buttonAction, buttonBack])
        {
            button.RemoveEventHandlers();
            button.GetUI().SetPresent(false);
        }
    }

    public void EnableStarMotion() => StarMotion?.Enabled = true;

    public void DisableStarMotion() => StarMotion?.Enabled = false;

    /// <summary>Degrees by which the stars have swayed.</summary>
    public Vector3 GetStarRot() => StarMotion?.Transform.LocalEulerAngles ?? Vector3.Zero;

    public void SetStarRot(Vector3 rot) => StarMotion?.Transform.LocalEulerAngles = rot;

    /// <summary>Stops all movement, with the stars as another card shows them.</summary>
    public void SetAndFreezeAnimations(XUIPanelMissionGlobeMission donorPanel)
    {
        // Stopped before the copying, since a running timeline would go on to change the stars and
        // undo it.
        starsTimeline.Enabled = parallaxTimeline.Enabled = false;
        // Zip pairs the stars by index and ends with the shorter array, so surplus stars stay as
        // they are.
        foreach (var (star, model) in uiImagesLargeStars.Zip(donorPanel.uiImagesLargeStars))
            (star.Scale, star.SceneObject.Active) = (model.Scale, model.SceneObject.Active);
    }

    public void FinishStarAnimation() => starsTimeline.SetToEndOfRange(starsRange);

    /// <summary>
    /// Captures the card as it was designed, before anything fades or enlarges it, and then puts it
    /// in its resting state: no buttons, no objectives and clicks let through.
    /// </summary>
    protected override void OnWake()
    {
        imageLoader.Bind(uiImageBackground, handleImageVisibility: true);
        alphaState.Capture(SceneObject);
        RememberLayout();
        HideActionButton();
        HideObjectives();
        DisableButtonBlocker();
    }

    void ShowStars(int count)
    {
        foreach (var (index, star) in uiImagesStars.Index())
            star.SetPresent(index < count);
        // The empty stars appear together as soon as one star is earned. With a count of 2 all of
        // them show, with two of the small stars; with 0 neither kind does.
        foreach (var star in uiImagesEmptyStars)
            star.SetPresent(count > 0);
        // A count of 2 asks for the range Stars_2_2, so the timeline needs a range of that form
        // for each count that can occur.
        starsTimeline.PlayRange(starsRange = $"Stars_{count}_{count}");
    }

    /// <summary>
    /// The objectives and their background are separate elements; changing them here together keeps
    /// one from showing without the other.
    /// </summary>
    void SetObjectivesPresent(bool present)
    {
        uiElementObjectives.SetPresent(present);
        uiElementObjectivesBG.SetPresent(present);
    }
}
