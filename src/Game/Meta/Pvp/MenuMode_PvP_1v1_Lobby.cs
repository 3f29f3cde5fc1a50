// UNFINISHED: closed; it has no search for an opponent, no chests and no results yet.
/// <summary>Where duels begin and end.</summary>
public sealed class MenuMode_PvP_1v1_Lobby() : ClosedScreen("MenuScene_PvP_1v1_Lobby")
{
    /// <summary>The match on offer is a tutorial's, whatever the schedule says.</summary>
    public static bool inTutorialPVP;

    public static bool GetIsValidForPurchaseConsuming() => true;

    public static UIElement? GetContinueButton() => null;

    public static UIElement? GetChestButton() => null;
}
