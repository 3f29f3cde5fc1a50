using Ulvar;

/// <summary>The elements of the results screen.</summary>
public sealed class UIElementCollection_MissionComplete : UIElementCollection
{
    // The outcome
    public UITextBlock uiTextBlockHeaderTitle = null!;
    public TimelineController animTitleTimeline = null!;
    public TimelineController starsTimeline = null!;
    public UIBorder[] uiBorderColoured = []; // these get the outcome's colour
    public UIImage[] uiImageColoured = [];
    public SpawnViewer spawnViewer = null!;
    public SpawnViewer spawnViewer2 = null!;

    // The rewards
    public UIElement[] uiRewardBonuses = []; // rows, with the child elements that RewardInfo looks up
    public UITextBlock uiTextBlockTotalPrompt = null!;
    public UIImage uiImageTotalCash = null!;
    public UITextBlock uiTextBlockTotalCash = null!;
    public UIImage uiImageTotalHard = null!;
    public UITextBlock uiTextBlockTotalHard = null!;
    public UIImage uiImageTotalClanPoints = null!;
    public UITextBlock uiTextBlockTotalClanPoints = null!;
    public XUIBuffedIcon uiClanPointBuffedIcon = null!;

    // The ways on
    public UIElement uiElementEnergy = null!; // the cost of another attempt
    public UIImage uiImageEnergy = null!;
    public UITextBlock uiTextBlockEnergy = null!;
    public XUIButtonHelper xuiButtonRestart = null!;
    public XUIButtonHelper xuiButtonContinue = null!;
}

public sealed class MenuMode_ElementCollection_MissionComplete
    : MenuMode_ElementCollection<UIElementCollection_MissionComplete>;
