using static UIScrollViewer;

namespace Vaskel.Content.Screens;

/// <summary>The colours of a button.</summary>
public sealed record Look(Colour Plate, Colour Lettering, Colour Rim)
{
    /// <summary>The single thing to do next on a screen.</summary>
    public static readonly Look Primary = new(Ink.Accent, Ink.Ground, Ink.Clear);

    public static readonly Look Quiet = new(Ink.Raised, Ink.Paper, Ink.Hairline);

    /// <summary>For buttons that throw something away.</summary>
    public static readonly Look Danger = new(Ink.Raised, Ink.Bad, Ink.Bad with { A = 0.5f });

    /// <summary>Shows only its lettering until the mouse is over it.</summary>
    public static readonly Look Bare = new(Ink.Clear, Ink.Secondary, Ink.Clear);

    /// <summary>For buttons over the world, without a panel.</summary>
    public static readonly Look OverWorld = new(Ink.Shade, Ink.Paper, Ink.Paper with { A = 0.25f });

    /// <summary>For buttons to which the game gives coloured sprites.</summary>
    public static readonly Look Painted = new(Colour.White, Ink.Ground, Ink.Clear);
}

// The elements that take touches. A button's parts have the names by which its helper finds them.
public static partial class Kit
{
    const float LeastButtonWidth = 120;

    /// <summary>A button with a caption, and perhaps an icon in front of it.</summary>
    /// <param name="key">Null if the game sets the caption.</param>
    public static UIButton Button(string? key, Look look, AtlasSprite? icon = null)
    {
        var caption = Caption(key, look);
        UIElement face =
            icon == null ? caption : Across(Space.S, ButtonIcon(icon, look), caption.Fills()).At(Anchor.Centre);
        return ButtonAround(face.Inset(Space.M, 0), look).High(Space.Control).AtLeast(LeastButtonWidth);
    }

    public static UIButton IconButton(AtlasSprite icon, Look look) =>
        ButtonAround(ButtonIcon(icon, look), look).Sized(Space.Control, Space.Control);

    /// <summary>One tab of a row, of which the game selects one.</summary>
    public static UIButton Tab(string? key) =>
        ButtonAround(
                Pile(
                    Caption(key, Look.Bare with { Lettering = Ink.Paper }).Inset(Space.M, 0),
                    TabUnderline().Named("Border: Selected Overlay").Inactive()
                ),
                Look.Bare
            )
            .High(Space.Control);

    /// <summary>Marks the tab that is open.</summary>
    public static UIBorder TabUnderline() => Fill(Ink.Accent).High(2).At(Anchor.Bottom);

    /// <summary>Tabs side by side on a hairline.</summary>
    public static UIGrid Tabs(params Pieces[] tabs) => Pile(Rule().At(Anchor.Bottom), Row(gap: 0, tabs)).Named("Tabs");

    /// <summary>Turns anything into a button: a tile, a row of a list, a price.</summary>
    public static UIButton ButtonAround(UIElement face, Look look)
    {
        var button = Holding<UIButton>(
            "Button",
            Pile(
                Plate(look.Plate).Named("Border"),
                look.Rim.A > 0 ? Backed(Surface.Outline, look.Rim) : null,
                Plate(Colour.White with { A = 0.12f }).Named("Hover").Hidden().To(out var hover),
                face,
                Plate(Colour.Black with { A = 0.25f }).Named("Pressed").Hidden().To(out var pressed),
                Plate(Ink.Ground with { A = 0.62f }).Named("Border: Disabled Overlay").Inactive().To(out var veil)
            )
        );
        AddHelper(button);
        button.ClipContents = false;
        return button.With(
            (UIButtonFeedback feedback) =>
                (feedback.hover, feedback.pressed, feedback.disabledMark) = (hover, pressed, veil)
        );
    }

    /// <summary>The caption that a button's helper sets, for custom faces.</summary>
    public static UITextBlock Caption(string? key, Look look) =>
        Text(key ?? "", Face.Action.In(look.Lettering)).Centred().Typed().Named("TextBlock");

    /// <summary>The icon that a button's helper sets, for custom faces.</summary>
    public static UIImage ButtonIcon(AtlasSprite icon, Look look) => Image(icon, ink: look.Lettering).Named("Image");

    /// <summary>A button that shows nothing itself, for example one that covers the whole picture.</summary>
    public static UIButton TouchArea(UIElement? face = null) =>
        Holding<UIButton>("Touch area", face).Set(button => button.ClipContents = false).Set(AddHelper);

    /// <summary>Keeps clicks on its child from reaching whatever lies behind.</summary>
    public static UIControl Solid(UIElement child) =>
        Holding<UIControl>("Solid", child).Set(control => control.ClipContents = false);

    /// <summary>Scrolls its content up and down, with a bar if needed. Its height must come from outside.</summary>
    public static UIScrollViewer ScrollList(UIElement content)
    {
        var list = Viewer(content).Named("List");
        list.VerticalScrollBarVisibility = ScrollBarVisibilityType.Auto;
        (list.VerticalBackground, list.VerticalSlider) = (Surface.ScrollTrack, Surface.ScrollThumb);
        list.VerticalSliderAdjust = Surface.ScrollTrack.Frame;
        return list;
    }

    /// <summary>Scrolls a <see cref="Row"/> sideways. Its width must come from outside.</summary>
    /// <param name="snap">Where an item comes to rest; null for anywhere.</param>
    public static UIScrollViewer Strip(UIElement content, SnapLocationType? snap = null)
    {
        var strip = Viewer(content).Named("Strip");
        strip.HorizontalScrollBarVisibility = ScrollBarVisibilityType.Hidden;
        strip.SnapToNearestChild = strip.DetectSwipeSnap = snap != null;
        strip.SnapLocation = snap ?? SnapLocationType.HorizontalLeft;
        return strip;
    }

    /// <summary>Shows one child of a <see cref="Row"/> at a time, with dots. Its size must come from outside.</summary>
    public static UIScrollViewer Pages(UIStackPanel row)
    {
        row.Paginate = true;
        var pages = Strip(row, SnapLocationType.HorizontalLeft).Named("Pages");
        (pages.PageIndicator, pages.PageIndicatorAdjust) = (Surface.PageDot, Space.S);
        return pages;
    }

    static UIScrollViewer Viewer(UIElement content)
    {
        var viewer = Holding<UIScrollViewer>("Viewer", content);
        viewer.Atlas = KitAssets.Atlas;
        viewer.VerticalScrollBarVisibility = viewer.HorizontalScrollBarVisibility = ScrollBarVisibilityType.Disabled;
        viewer.IgnoreDisabledScrollTolerance = true;
        return viewer;
    }
}
