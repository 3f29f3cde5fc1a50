using static MenuMode_Helpers;

/// <summary>A league on the ladder. The player's own is wider than the others.</summary>
public sealed class XUIPanelLeagueItem : XUIWidget
{
    const int InactiveMargin = 24;

    public XUIButtonHelper? buttonCrate;
    public UIBorder? uiImageBackground;
    public UIImage? uiImageLeagueIcon;
    public UIImage? uiImageCrateIcon;
    public UITextBlock? uiTextBlockName;
    public UITextBlock? uiTextBlockTrophyRange;
    public UIElement? uiGridGlow; // round the player's own

    public void Populate(LeagueManager.LeagueItem league, bool isActiveLeague)
    {
        uiImageBackground.SetColour(league.colour);
        uiImageLeagueIcon?.AtlasSprite = league.GetIconAtlasSprite();
        uiImageCrateIcon?.AtlasSprite = league.Chest.ToString();
        uiTextBlockName?.Text = league.GetName();
        uiTextBlockName.SetColour(league.colour);
        uiTextBlockTrophyRange?.Text = league.GetTrophyRangeAsText();
        uiGridGlow.SetShown(isActiveLeague);
        var margin = isActiveLeague ? 0 : InactiveMargin;
        GetUI().SetMargin(left: margin, right: margin);
        buttonCrate.OnClick(() =>
        {
            if (ModalDialog_ToolTip.BuildForRewards(league.rewards, out var texts, out var sprites))
                ModalDialog_ToolTip.Show(buttonCrate?.GetUI(), texts, sprites, ModalDialog_ToolTip.Layout.LeftItem);
        });
    }
}

/// <summary>Marks the number of trophies on the ladder to which players drop when a season ends.</summary>
public sealed class XUIPanelLeagueResetItem : XUIWidget
{
    public UITextBlock? uiTextBlockTrophies;
    public XUIButtonHelper? buttonInfo;

    public void Populate(long trophyResetValue)
    {
        uiTextBlockTrophies?.Text = FormatNumber(trophyResetValue);
        buttonInfo.ExplainsItself(
            static () => TextManager.Msg("TX_LEAGUE_ResetPrompt_ToolTip"),
            ModalDialog_ToolTip.Layout.AboveItem
        );
    }
}

/// <summary>Tells a player below the ladder what it takes to get onto it.</summary>
public sealed class XUIPanelLeagueNotQualifiedItem : XUIWidget
{
    public UITextBlock? uiTextBlockPrompt;

    public void Populate() =>
        uiTextBlockPrompt?.Text = UIPalette.Expand(
            WithValue("TX_PVP_League_NotQualified_Prompt", LeagueManager.Instance.GetFirstRewardedLeague()?.min ?? 0)
        );
}
