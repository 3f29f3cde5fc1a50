/*
 * Shows the duel lobby in two states that share one setup. DuelLobby seals Compose and Populate:
 * Populate hides the blocks that depend on the state, writes the map's details and the player's
 * block, and calls Show last. Each derived class then brings back only the blocks it needs and
 * fills them. Fill writes a character's block and serves both sides of the duel.
 */
using Vaskel.Content.Screens;
using View = UIElementCollection_PvP_1v1_Lobby;

namespace Vaskel.Showroom.Exhibits;

/// <summary>The lobby of duels between two matches.</summary>
public abstract class DuelLobby : ScreenExhibit
{
    protected override bool OverWorld => false;

    protected sealed override SceneObject Compose() => LobbyScreen.Make();

    protected sealed override void Populate(SceneObject copy)
    {
        var view = copy.Get<MenuMode_ElementCollection_PvP_1v1_Lobby>()!.elements;
        // Taking the same amount from each camera keeps their order among themselves: depths 0 and
        // 1 become -5 and -4.
        foreach (var camera in copy.GetAllBelow<Camera>())
            camera.Depth -= 5; // the exhibit's own is for the panels, which lie on top
        // Whatever only some states show is hidden here first, so that Show starts from a known,
        // bare lobby. A new block of that kind belongs in this list, or it would stay visible in
        // the other states.
        foreach (
            var panel in (UIElement[])
                [
                    view.uiElementStats,
                    view.uiElementBonus,
                    view.uiElementResult,
                    view.uiElementSearch,
                    view.uiElementVS,
                    view.uiElementCost,
                    view.uiElementStanding,
                ]
        )
            panel.SetPresent(false);
        view.uiElementChests.SceneObject.Active = false;
        (view.uiTextBlockInfoMapName.Text, view.uiTextBlockInfoModeName.Text, view.uiTextBlockInfoMapTime.Text) = (
            "The mill and the tower",
            "Head shots only",
            "5 h 12 min"
        );
        // Only the player is filled here. The opponent is left to Show, since one state fills that
        // block and the other hides it.
        Fill(view.uiElementCharacterPlayer, "Wren");
        Show(view);
    }

    /// <summary>
    /// Runs after everything else in Populate, so what it sets is not overwritten by the shared
    /// setup.
    /// </summary>
    protected abstract void Show(View view);

    protected static void Fill(UIElement block, string name)
    {
        // Each key completes an object's name: "Weapon Region" finds "TextBlock: Weapon Region"
        // and gets "Regions 1-2". A line that the block doesn't have is skipped without an error,
        // so a misspelt key shows only as an unchanged text.
        foreach (
            var (line, text) in ((string, string)[])
                [
                    ("Name", name),
                    ("Cartel", "The Night Watch"),
                    ("Weapon Region", "Regions 1-2"),
                    ("Weapon Name", "Hallund Warden"),
                    ("Weapon Type", "Rifle"),
                ]
        )
            Helper.FindInChildren<UITextBlock>(block.SceneObject, $"TextBlock: {line}")?.Text = text;
    }
}

/// <summary>What a duel would bring, for the stake that is chosen.</summary>
public sealed class DuelStakes : DuelLobby
{
    protected override void Show(View view)
    {
        // No opponent has been found at this stage, so that side stays empty and its block is
        // never filled.
        view.uiElementCharacterOpponent.SetShown(false);
        view.uiElementBonus.SetPresent(true);
        view.uiElementCost.SetPresent(true);
        (view.uiTextBlockBonusWinTotal.Text, view.uiTextBlockBonusLoseTotal.Text) = ("+48 to +52", "-24");
        // The lines of the breakdown all read 12, and the totals above are texts of their own:
        // nothing here adds them up.
        foreach (
            var line in (UITextBlock[])
                [
                    view.uiTextBlockBonusWin,
                    view.uiTextBlockBonusWinWeapon,
                    view.uiTextBlockBonusWinPerk,
                    view.uiTextBlockBonusWinGear,
                    view.uiTextBlockBonusWinStreak,
                    view.uiTextBlockBonusLose,
                    view.uiTextBlockBonusLoseWeapon,
                    view.uiTextBlockBonusLosePerk,
                ]
        )
            line.Text = "12";
    }
}

public sealed class DuelResult : DuelLobby
{
    protected override void Show(View view)
    {
        // Goes through the same Fill as the player, so the two blocks differ in the name only.
        Fill(view.uiElementCharacterOpponent, "BOT : Heron");
        view.uiElementStanding.SetPresent(true);
        // The trophies are kept in agreement by hand: the +48 of the result appears again in the
        // player's standing, so change both together.
        view.uiElementResult.SetPresent(true);
        (view.uiTextBlockResult.Text, view.uiTextBlockResultTrophies.Text) = ("Victory", "+48");
        (view.uiTextBlockStandingPlayerTrophies.Text, view.uiTextBlockStandingOpponentTrophies.Text) = (
            "1,248 (+48)",
            "1,176 (-24)"
        );
        (view.uiTextBlockStandingPlayerWinStreak.Text, view.uiTextBlockStandingOpponentWinStreak.Text) = ("3", "0");
    }
}
