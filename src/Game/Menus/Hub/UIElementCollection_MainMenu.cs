/// <summary>What the main menu shows.</summary>
public sealed class UIElementCollection_MainMenu : UIElementCollection
{
    public Transform transformEarth = null!;
    public Transform transformAdditGeom = null!;
    public SpawnViewer spawnViewer = null!;
    public XUIPanelTypeE uiPanelCampaign = null!;
    public XUIPanelTypeE uiPanelArena = null!;
    public XUIPanelTypeE uiPanelPvP = null!;
    public XUIPanelLootDrop uiPanelSupplyDrop = null!;
    public UIElement uiElementPanelLeaderboardsParent = null!; // this and the next fill themselves
    public UIElement uiElementPanelLeagueParent = null!;
    public XUIButtonHelper buttonArmoury = null!;
    public XUIButtonHelper buttonSettings = null!;
    public XUIButtonHelper buttonQuit = null!;
}

public sealed class MenuMode_ElementCollection_MainMenu : MenuMode_ElementCollection<UIElementCollection_MainMenu>;
