// UNFINISHED: its button does nothing, and it knows no rewards.
/// <summary>Invites the player, in the top strip, to sign in to the social network.</summary>
public sealed class XUITopStripFacebook : XUIWidget
{
    public void InstallEventHandlers() { }

    public void Show() => GetUI().SetShown(true);

    public void Hide() => GetUI().SetShown(false);

    public bool GetIsVisible() => GetIsActive() && GetVisibility() == UIElement.VisibilityType.Visible;
}
