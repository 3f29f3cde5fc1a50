// UNFINISHED: closed; cartels can't be founded, searched or viewed yet.
/// <summary>The player's cartel, or the search for one.</summary>
public sealed class MenuMode_Cartel() : ClosedScreen("MenuScene_Cartel")
{
    public static UIElement? GetCartelList(ref MenuOverlay_Tutorial.FocusOrientation side) => null;
}
