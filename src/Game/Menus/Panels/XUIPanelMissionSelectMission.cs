/*
 * Shows one mission as a card, which a second card can be made to match. OnWake binds a loader to
 * each of the two pictures and captures the alpha state, and Populate relies on both. Populate
 * keeps its arguments in shown, writes the texts, starts the loads and hands each objective to a
 * row of its own. PopulateFrom repeats that call with the other card's arguments. The alpha is a
 * product of two factors that are set separately and meet in ApplyAlpha.
 */
using static MenuMode_Helpers;

/// <summary>The card of one mission in a row of them: its picture, its stars, its objectives and its cost.</summary>
public sealed class XUIPanelMissionSelectMission : ScriptComponent
{
    static readonly Colour colourStarDisabled = FromBytes(0, 64, 255); // asks the material for a dark grey
    static readonly Colour colourBossStageTextDefault = FromBytes(10, 18, 56);

    public UIImage uiImagePicture = null!;
    public UIElement uiElementStage = null!;
    public UITextBlock uiTextBlockStage = null!;
    public UITextBlock uiTextBlockStageCount = null!;
    public UIElement uiElementBossStage = null!; // in place of the stage
    public UIImage uiImageBossStage = null!;
    public UIElement uiElementBossStageEliminated = null!;
    public UIBorder uiBorderBossStage = null!;
    public UITextBlock uiTextBlockBossStage = null!;
    public UITextBlock uiTextBlockBossStageDivider = null!;
    public UITextBlock uiTextBlockBossStageCount = null!;
    public UITextBlock uiTextBlockTitle = null!;
    public UIImage[] uiImagesStars = [];
    public UIElement uiElementEliminated = null!;
    public UIElement uiElementWithoutGear = null!;
    public XUIPanelMissionObjective[] objectiveUIs = [];
    public UITextBlock uiTextBlockEnergyValue = null!;

    readonly XUIImageLoader imageLoaderPicture = new();
    readonly XUIImageLoader imageLoaderPortrait = new();
    readonly XUIAlphaState alphaState = new();
    (int Index, int Count, string RegionID, MetaMissionData Row)? shown;
    float alphaValue = 1; // by its distance from the middle
    float alphaMultipler = 1; // while it comes and goes

    public UIElement GetUI() => Get<UIElement>()!;

    /// <summary>
    /// This and the next two give an empty string until Populate has run.
    /// </summary>
    public string GetRegionID() => shown?.RegionID ?? "";

    public string GetSetID() => shown?.Row.UID ?? "";

    public string GetMissionID() => shown?.Row.missionID ?? "";

    public void Show() => SceneObject.Active = true;

    public void Hide() => SceneObject.Active = false;

    /// <param name="missionIndex">From 0, among those of its type.</param>
    public void Populate(int missionIndex, int missionCount, string regionID, MetaMissionData row)
    {
        // Keeps the arguments themselves, since PopulateFrom on another card passes them to its
        // own Populate.
        shown = (missionIndex, missionCount, regionID, row);
        var mission = MenuMode_MissionSelect.ForDisplay(regionID, row.UID!, row.missionID);
        var stars = RegionProgress.StarsOf(row);
        var isBoss = row.MissionType == MissionManager.bossMissionType;
        uiTextBlockTitle.Text = MissionCard.Text(mission, "Title");
        // Counts from 1 for the player, so index 0 reads 1. The ordinary and the boss texts are
        // both written, and the two SetShown calls below choose which of them is seen.
        uiTextBlockStage.Text = uiTextBlockBossStage.Text = FormatNumber(missionIndex + 1);
        uiTextBlockStageCount.Text = uiTextBlockBossStageCount.Text = FormatNumber(missionCount);
        uiTextBlockEnergyValue.Text = FormatNumber(RewardDisplay.EnergyIn(mission.MissionCosts)?.Amount ?? 0);
        uiElementStage.SetShown(!isBoss);
        uiElementBossStage.SetShown(isBoss);
        uiElementWithoutGear.SetPresent(!PerkManager.Instance.TakesGear(row.MissionType));
        // A boss counts as eliminated from the first star on; other missions don't get the mark,
        // however many stars they have.
        ShowEliminated(isBoss && stars > 0);
        Load(imageLoaderPicture, uiImagePicture, MissionCard.PicturePath(mission));
        // For a mission without a boss the path is null, which makes Load hide the portrait and
        // release the last one.
        Load(imageLoaderPortrait, uiImageBossStage, isBoss ? row.storyBossImageRound : null);
        foreach (var (index, star) in uiImagesStars.Index())
            star.VertexColour = index < stars ? Colour.White : colourStarDisabled;
        // Fills as many rows as a mission has objectives, or fewer if the card has fewer. Rows
        // beyond that number aren't touched.
        foreach (var (index, objective) in objectiveUIs.Take(MissionManager.objectivesPerMission).Index())
        {
            // The pattern fails for null as well as for an empty text, and both then get the key
            // of the message that the objective is still to come.
            var text = mission.ResolvedObjectiveText(index) is { Length: > 0 } own
                ? own
                : "TX_MISSION_Objective_ComingSoon";
            objective.Populate(
                TextManager.Msg(text),
                mission.GetObjectiveRewards(index),
                mission.GetObjectiveState(index),
                useTeleTyper: false
            );
        }
        // Called directly and not through SetAlphas, which would do nothing here: PopulateFrom has
        // already written the new factors into the fields.
        ApplyAlpha();
    }

    /// <summary>Makes this card look like another, hidden if the other is.</summary>
    public void PopulateFrom(XUIPanelMissionSelectMission donor)
    {
        SceneObject.Active = donor.SceneObject.Active;
        (alphaValue, alphaMultipler) = (donor.alphaValue, donor.alphaMultipler);
        // If the other card is hidden or has not been filled, this one keeps its old contents.
        // Otherwise it loads the pictures with its own loaders, so either card can release its
        // pictures without regard to the other.
        if (SceneObject.Active && donor.shown is var (index, count, region, row))
            Populate(index, count, region, row);
    }

    /// <summary>
    /// Each of these two setters passes the other factor on unchanged, so a fade in or out doesn't
    /// lose the value that comes from the card's position.
    /// </summary>
    public void SetAlphaValue(float value) => SetAlphas(value, alphaMultipler);

    public void SetAlphaMultipler(float value) => SetAlphas(alphaValue, value);

    /// <summary>Releases the card's pictures.</summary>
    public void CleanUp()
    {
        // The loaders stay bound and can be used again, as Load does after each clean-up, so the
        // card can be filled anew.
        imageLoaderPicture.CleanUp();
        imageLoaderPortrait.CleanUp();
    }

    /// <summary>
    /// Has to run before Populate, whose loads need the bound images and whose last step needs the
    /// captured alpha state.
    /// </summary>
    protected override void OnWake()
    {
        alphaState.Capture(SceneObject);
        imageLoaderPicture.Bind(uiImagePicture, handleImageVisibility: true);
        imageLoaderPortrait.Bind(uiImageBossStage, handleImageVisibility: true);
    }

    static void Load(XUIImageLoader loader, UIImage image, string? path)
    {
        // Hidden before the load begins, so the picture of the last mission doesn't stand on the
        // new card meanwhile. If there is no path it stays hidden.
        image.SetShown(false);
        loader.CleanUp();
        if (!string.IsNullOrEmpty(path))
            loader.LoadFromPath(path, onLoaded: null, addMatExtension: true);
    }

    /// <summary>
    /// Sets both outcomes in full, because a card is filled again for other missions and must lose
    /// the red border and black text of an eliminated boss.
    /// </summary>
    void ShowEliminated(bool eliminated)
    {
        uiElementEliminated.SetPresent(eliminated);
        uiElementBossStageEliminated.SetShown(eliminated);
        uiBorderBossStage.VertexColour = eliminated ? UIPalette.cR : UIPalette.cW;
        foreach (
            var text in (UITextBlock[])[uiTextBlockBossStage, uiTextBlockBossStageDivider, uiTextBlockBossStageCount]
        )
            text.FontColour = text.FontSecondaryColour = eliminated ? Colour.Black : colourBossStageTextDefault;
    }

    void SetAlphas(float value, float multiplier)
    {
        // Repeated calls with the same factors end here, and the alpha is applied just when one of
        // them changes.
        if ((value, multiplier) == (alphaValue, alphaMultipler))
            return;
        (alphaValue, alphaMultipler) = (value, multiplier);
        ApplyAlpha();
    }

    /// <summary>
    /// Factors of 0.5 and 0.4 give an alpha of 0.2, and if either is 0 the result is 0.
    /// </summary>
    void ApplyAlpha() => alphaState.SetAlpha(alphaValue * alphaMultipler);
}
