using Ulvar;

/// <summary>The elements of the screen on which stories are told.</summary>
public sealed class UIElementCollection_StoryBoard : UIElementCollection
{
    public UITextBlock uiTextBlockCharacterName = null!;
    public UITextBlock uiTextBlockCharacterInfo = null!;
    public UITextBlock uiTextBlockStory = null!;
    public XUIButtonHelper buttonContinue = null!;
    public XUIPurchaseButton buttonPurchase = null!;
    public XUIButtonHelper buttonCancel = null!;
    public TimelineController timelineMessageBox = null!;

    public Transform timelineParent = null!; // of the faction's background
    public SpawnViewer spawnViewer = null!;

    public UIGrid uiGridInput = null!;
    public XUIButtonHelper xuiButtonInputText = null!;
    public UIGrid uiGridCardSelect = null!;
    public UIScrollViewer uiScrollViewerCardSelect = null!;
    public UIStackPanel uiStackPanelCardSelect = null!;

    public UIGrid uiGridOffer = null!; // holds the loader of an offer's layout
    public UIGrid uiGridEndTime = null!;
}

public sealed class MenuMode_ElementCollection_StoryBoard : MenuMode_ElementCollection<UIElementCollection_StoryBoard>;
