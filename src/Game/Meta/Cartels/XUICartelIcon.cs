// UNFINISHED: every cartel has the same picture; the pattern, icon and colours of its code are not drawn.
/// <summary>A cartel's emblem.</summary>
public sealed class XUICartelIcon : XUIWidget
{
    public const int emptyIconCodex = 1013693;

    public UIImage? uiImageIcon;

    public void Show(int iconCodex) =>
        uiImageIcon.SetColour(iconCodex == emptyIconCodex ? UIPalette.cGyD : UIPalette.cO);
}
