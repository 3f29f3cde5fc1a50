// UNFINISHED: closed; it has no opponents, rewards or results yet.
/// <summary>Where matches in the arena begin and end.</summary>
public sealed class MenuMode_ArenaMission() : ClosedScreen("MenuScene_ArenaMission")
{
    public static bool GetIsValidForPurchaseConsuming() => true;

    public static UIElement? GetContinueButton() => null;
}
