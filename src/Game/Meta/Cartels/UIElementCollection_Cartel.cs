/// <summary>What the cartel screen shows: a tab for each page, and the pages. Founding and editing share one.</summary>
public sealed class UIElementCollection_Cartel : UIElementCollection
{
    public XUIButtonHelper pagesPanel_Create = null!;
    public XUIButtonHelper pagesPanel_Edit = null!;
    public XUIButtonHelper pagesPanel_Search = null!;
    public XUIButtonHelper pagesPanel_View = null!;
    public XUICartelEdit uiCreateOrEdit = null!;
    public XUICartelSearch uiSearch = null!;
    public XUICartelView uiView = null!;
}

public sealed class MenuMode_ElementCollection_Cartel : MenuMode_ElementCollection<UIElementCollection_Cartel>;
