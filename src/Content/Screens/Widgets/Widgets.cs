/*
 * Builds small pieces of interface as element trees and, for most of them, hands back the game
 * component that drives the tree. Those methods give WidgetIn a name and a builder; the builder
 * lays out the elements and stores the ones the component works with in fields of its view through
 * To(out ...), while the component itself leaves through the method's out parameter. A new element
 * that the component must reach therefore has to be stored in the matching view field, not just
 * added to the layout. TextField and HeaderStrip have no view: they mark their parts with Named,
 * so those strings are a contract and must stay exactly as written.
 */
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

/// <summary>The small parts that many screens share, each with the game's component on it.</summary>
public static partial class Widgets
{
    /// <summary>
    /// Width of the whole pressable track, not of the visible bar, which is inset by Space.S within
    /// it. The puck's row has no inset and no gaps, so its 20-wide disc leaves 240 - 20 = 220 for
    /// the two springs beside it to share.
    /// </summary>
    public const float SliderWidth = 240;

    /// <summary>A press anywhere on the slider moves the puck there.</summary>
    public static UIElement Slider(out XUISliderHelper slider) =>
        WidgetIn(
            "Slider",
            view =>
                Holding<UIButton>(
                        "Track",
                        Pile(
                            Across(0, Fill(Ink.Information).Fills(), Gap(0, 0), Fill(Ink.Ground).Fills())
                                .High(4)
                                .Inset(Space.S, 0)
                                .To(out view.uiGridLayoutBar),
                            Across(0, Spring(), Image(Surface.Round, 20, Ink.Paper), Spring())
                                .To(out view.uiGridLayoutPuck)
                        )
                    )
                    .Sized(SliderWidth, Space.Control)
                    .To(out view.uiButton),
            out slider
        );

    /// <summary>The disc in the upper right corner of new things.</summary>
    public static UIElement NotifyIcon(out XUINotifyIcon badge) =>
        WidgetIn(
                "PF_Widget_NotifyIcon",
                view =>
                    Canvas(
                        Pile(
                                Image(Icon.Dot).Set(disc => disc.AtlasSprite = "HUD_Notify").To(out view.uiImageMain),
                                Readout(Face.Small with { Strong = true, Colour = Ink.Ground })
                                    .Centred()
                                    .To(out view.uiTextBlockMain)
                            )
                            .Sized(IconSize, IconSize)
                            .To(out view.uiElementContent)
                    ),
                out badge
            )
            .Sized(IconSize, IconSize)
            .At(Anchor.TopRight)
            .Shifted(6, -6);

    /// <summary>A button whose caption shows what is typed.</summary>
    public static UIButton TextField() =>
        ButtonAround(
                Across(Space.S, Readout(Face.Body).Named("TextBlock").Fills(), Image(Icon.Edit, ink: Ink.Secondary))
                    .Inset(12, 0),
                new Look(Ink.Ground, Ink.Paper, Ink.Secondary)
            )
            .High(Space.Control);

    /// <summary>
    /// Picture and caption share the accent ink and go to separate view fields: the picture to
    /// uiImage, the caption to uiImageTextBlock despite the Image in that name. Unlike NotifyIcon,
    /// this sets no size, anchor or shift on the result, so placing it is left to the caller.
    /// </summary>
    public static UIElement VipIcon(out XUIVIPIcon icon) =>
        WidgetIn(
            "VIP",
            view =>
                Amount(
                    Image(Icon.Arena, ink: Ink.Accent).To(out view.uiImage),
                    Text("TX_WIDGET_Vip", Face.Label.In(Ink.Accent)).To(out view.uiImageTextBlock)
                ),
            out icon
        );

    /// <summary>A bar with its numbers above it.</summary>
    public static UIElement ValueBar(Colour ink, out XUIProgressBar bar) =>
        WidgetIn(
            "Value bar",
            view =>
                Column(
                    Space.XS,
                    Counter(Face.Small, "").RightAligned().To(out view.uiTextBlockValue),
                    ProgressBar(ink, out view.uiImageValue)
                ),
            out bar
        );

    /// <summary>The header of a screen. The game finds its parts by name, and shows those that it needs.</summary>
    public static UIElement HeaderStrip() =>
        Across(
                gap: 0,
                Pile(Image(Icon.Cartel, 32).Named("Image: Image 1")).Margins(right: 12).Named("Grid: Image 1"),
                Counter(Face.LargeFigure.In(Ink.Secondary)).Margins(right: 12).Named("TextBlock: Number"),
                Column(0, Readout(Face.Heading).Named("TextBlock: Name"), Readout(Face.Label).Named("TextBlock: Type"))
                    .At(Anchor.Middle)
                    .Fills(),
                Pile(Amount(Image(Icon.Rank, ink: Ink.Accent), Counter(Face.Emphasis).Named("TextBlock: Prestige")))
                    .Named("Grid: Image 3")
                    .Collapsed(),
                IconButton(Icon.Menu, Look.Bare).Margins(left: Space.S).Named("Button: Menu")
            )
            .High(Space.TopStrip);
}
