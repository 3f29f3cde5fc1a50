using Ulvar;

/// <summary>What the screen of leaderboards shows.</summary>
public sealed class UIElementCollection_Leaderboard : UIElementCollection
{
    public SpawnViewer spawnViewer = null!;
    public UITextBlock uiTextBlockHeaderTitle = null!;
    public UITextBlock uiTextBlockEntriesFooterPrompt = null!; // how long the season lasts
    public XUIButtonSecondaryA[] buttonBoards = [];
    public XUIButtonHelper buttonToggleCategory = null!;
    public UIScrollViewer uiScrollViewerEntries = null!;
    public UIStackPanel uiStackPanelEntries = null!; // in the viewer
    public UITextBlock uiTextBlockBoardPrompt = null!;

    // Whoever won the last season, or was chosen from the list.
    public UIElement uiElementPlayerInfo = null!;
    public UITextBlock uiTextBlockPlayerInfoPrompt = null!;
    public UITextBlock uiTextBlockPlayerInfoName = null!;
    public UITextBlock uiTextBlockPlayerInfoCartel = null!;
    public XUICartelIcon playerInfoCartelIcon = null!;
    public TimelineController tcCartelInfo = null!; // plays when the cartel that won last season is shown
    public UIImage uiImagePlayerInfoLeague = null!;
    public UIImage uiImagePlayerInfoCommodity = null!;
    public UITextBlock uiTextBlockPlayerInfoCommodity = null!;
}

public sealed class MenuMode_ElementCollection_Leaderboard
    : MenuMode_ElementCollection<UIElementCollection_Leaderboard>;
