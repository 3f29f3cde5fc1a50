/// <summary>A cartel in a list. A click opens it.</summary>
public sealed class XUICartelPanel_Cartel : XUIWidget
{
    public UITextBlock? uiTextBlockName;
    public UIImage? uiImageType;
    public UITextBlock? uiTextBlockType;
    public UITextBlock? uiTextBlockMembers;
    public UITextBlock? uiTextBlockTrophies;
    public XUIButtonHelper? buttonAction;
    public XUICartelIcon? cartelIcon;
    public UIElement[] uiColouredElements = [];

    /// <summary>
    /// Set by Populate and read at the click.
    /// </summary>
    MetaID cartelInternalID = new();

    /// <summary>Null if the pool is empty.</summary>
    public static XUICartelPanel_Cartel? Create(UIPanel uiParent, int insertIndex) =>
        CartelRows.Take<XUICartelPanel_Cartel>(MenuController.uiPrefabs?.prefabCartelInfoPanel, uiParent, insertIndex);

    public void Populate(MetaCartel cartel)
    {
        cartelInternalID = cartel.InternalID!;
        // The player's own cartel stands out by its colours, and its number of members is written
        // with this in mind.
        var isOwn = cartelInternalID == ProfileManager.Instance.GetProfile().CartelUID;
        uiTextBlockName?.Text = cartel.Name;
        uiTextBlockName.SetColour(isOwn ? UIPalette.cO : UIPalette.cW);
        CartelRows.Tint(uiColouredElements, isOwn);
        cartelIcon?.Show(cartel.Icon);
        CartelRows.ShowAccess(cartel.Access, uiImageType, uiTextBlockType);
        uiTextBlockMembers?.Text = CartelRows.MembersText(cartel.NumMembers, isOwn);
        uiTextBlockTrophies?.Text = MenuMode_Helpers.FormatNumber(cartel.Trophies);
        // The handler reads the field and not the argument, so it opens the cartel that this row
        // was last filled with.
        buttonAction.OnClick(() =>
        {
            // Without a valid ID there is no cartel to open, and the click does nothing.
            if (cartelInternalID.Valid)
                MenuMode_Cartel.ShowForCartel(cartelInternalID);
        });
    }

    /// <summary>
    /// Releases the emblem's pictures only. Whoever holds the row must take it out of the list.
    /// </summary>
    public void CleanUp() => cartelIcon?.CleanUp();
}
