// UNFINISHED: it has no offers to show.
/// <summary>Shows the running offers in the top strip, one after the other.</summary>
public sealed class XUICyclingOfferBanner : XUIWidget
{
    public void Show() => GetUI().SetShown(true);

    public void Hide() => GetUI().SetShown(false);
}
