/// <summary>Somebody taking part in a match: any player's block, with a portrait, a score and a place added.</summary>
public sealed class XUICharacterArena : XUICharacter
{
    XUIProfileIcon? profileIcon;
    XUIGlowText? glowText;
    UITextBlock? rankText;

    public override void Bind(UIElement? ui)
    {
        base.Bind(ui);
        // Looks among inactive objects too, so a portrait that is switched off in the scene is
        // still found.
        profileIcon = ui?.SceneObject.GetBelow<XUIProfileIcon>(includeInactive: true);
        glowText = Part<UIElement>("Grid: Score") is { } score ? new XUIGlowText(score) : null;
        rankText = Part<UITextBlock>("TextBlock: Rank");
        // Comes after the lookups, since Hide can only reach parts that have been found.
        Hide();
    }

    public override void Hide()
    {
        base.Hide();
        profileIcon?.GetUI().SetShown(false);
        glowText?.Hide();
        rankText.SetShown(false);
    }

    /// <summary>
    /// A weapon type missing from the table doesn't throw; the table's default value is passed on
    /// instead.
    /// </summary>
    public void PopulateForPlayer(string weaponType) =>
        PopulateForPlayerWeapon(WeaponManager.GetCraftingEditor().weaponTypeToBaseID.GetValueOrDefault(weaponType));

    public void Populate(MetaArenaScores result)
    {
        Populate(
            result.Name,
            LeagueManager.Instance.GetAt(result.League),
            result.CartelName,
            result.CartelIcon,
            result.Weapon
        );
        profileIcon?.Show(result.HeadPack, useCache: true);
        // Undoes the hiding done by Bind or Hide. Score and place stay as they are until
        // ShowScore.
        profileIcon?.GetUI().SetShown(true);
    }

    /// <param name="rank">From 0; only the four places have names.</param>
    public void ShowScore(int rank, int score)
    {
        glowText?.Show(score, UIPalette.cW);
        // A rank without a name blanks the text, so no earlier place lingers.
        rankText?.Text = ArenaRanks.Name(rank) is { } place ? TextManager.Msg(place) : "";
        rankText.SetShown(true);
    }

    /// <summary>
    /// Takes away only score and place, leaving the portrait and the rest of the block.
    /// </summary>
    public void HideScore()
    {
        glowText?.Hide();
        rankText.SetShown(false);
    }
}
