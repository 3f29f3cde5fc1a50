/*
 * Spoils a rifle's card once a session is active and before the player gets control, then plays
 * on: the rifle must still aim and kill.
 */
namespace Vaskel.Tests.Play;

public class FaultyCardTests
{
    [Fact]
    public void A_rifle_whose_card_has_gaps_still_aims_and_kills_and_the_log_names_it()
    {
        using var game = WholeGame.Started();
        game.WaitUntil(static () => GameSessionController.Instance?.ActiveSession != null);
        var card = WeaponManager.WeaponDefinition("weaponRifleR1")!;
        (card.animSetName, card.projectileID, card.fireMode) = ("BOLD_LIGHT", "", "blot");
        (card.bulletSpeed, card.bulletLifetime, card.rof) = (0, 0.05f, 0);
        game.Tolerate($"[WEAPON] {card.friendlyID} lacks");
        game.WaitForControl();

        game.RaiseScope();
        game.ShootInTheHead("collector");

        game.WaitUntil(WholeGame.Person("collector")!.IsDead, seconds: 10);
        // Repeats of the same text count once, so the gaps must all be named in one line, not
        // spread over several.
        var line = Assert.Single(game.Lines.Distinct(), line => line.Contains($"{card.friendlyID} lacks"));
        Assert.All(["\"BOLD_LIGHT\"", "\"blot\"", "rof", "as far as its range"], gap => Assert.Contains(gap, line));
    }
}
