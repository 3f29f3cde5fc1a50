/// <summary>The player's three ratings beside his figure, each of which explains itself.</summary>
public sealed class XUILoadoutMode_Loadout : XUIWidget
{
    public XUIButtonSecondaryA buttonGear = null!;
    public XUIButtonSecondaryA buttonPerks = null!;
    public XUIButtonSecondaryA buttonWeapons = null!;

    /// <summary>
    /// Reads the points anew at each call, so the ratings are as recent as the last Show. During
    /// the "buyWeapon" tutorial the panel is filled but stays inactive.
    /// </summary>
    public void Show(string missionType)
    {
        var profile = ProfileManager.Instance;
        SetActive(TutorialManager.Instance.GetActiveTutorialID() != "buyWeapon");
        Fill(buttonGear, "Gear", profile.GearPoints);
        Fill(buttonPerks, "Perks", profile.PerkPoints);
        Fill(buttonWeapons, "Weapons", profile.WeaponPoints);
        buttonGear.GetNotifyIcon()?.TrackCards(missionType, ProfileManager.GearCardType, null, null, null);
        buttonPerks.GetNotifyIcon()?.TrackCards(missionType, ProfileManager.PerkCardType, null, null, null);
    }

    /// <summary>
    /// Ends the tracking that Show began on gear and perks; weapons have none. A button without an
    /// icon is skipped.
    /// </summary>
    public void Hide()
    {
        buttonGear.GetNotifyIcon()?.RemoveCardTracking();
        buttonPerks.GetNotifyIcon()?.RemoveCardTracking();
        SetActive(false);
    }

    public bool IsGearHighlighted() => buttonGear.IsHighlighted();

    public void HighlightButtons(bool highlightGear, bool highlightPerks, bool highlightWeapons)
    {
        buttonGear.ShowHighlighted(highlightGear);
        buttonPerks.ShowHighlighted(highlightPerks);
        buttonWeapons.ShowHighlighted(highlightWeapons);
    }

    /// <summary>
    /// The kind becomes part of a text key: "Gear" gives TX_LOADOUT_MainPanel_Gear_Tooltip, so it
    /// can't be reworded freely. The tooltip keeps the points passed here and thus agrees with the
    /// button until the next Show.
    /// </summary>
    static void Fill(XUIButtonSecondaryA counter, string kind, long points)
    {
        counter.SetValue(MenuMode_Helpers.FormatNumber(points));
        counter
            .GetButton()
            .ExplainsItself(
                () => MenuMode_Helpers.WithValue($"TX_LOADOUT_MainPanel_{kind}_Tooltip", points),
                ModalDialog_ToolTip.Layout.RightItem
            );
    }
}
