/*
 * Builds the buttons and bars whose state is shown by changing their parts at run time. The
 * methods therefore construct the elements and hand references to them, along with some colours,
 * to a view component. TabBar and Ribbon tie a view to the grid that holds their items, while
 * TabButton and RibbonItem make single items. DownloadButton stacks a hidden progress panel over
 * an ordinary button, so showing the panel is enough to cover it.
 */
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

// Buttons that the game colours and moves itself.
public static partial class Widgets
{
    /// <summary>The game fills it with copies of <see cref="TabButton"/>.</summary>
    public static UIGrid TabBar(out XUITabBar bar, params string[] keys) =>
        Pile()
            .Named("Tab bar")
            .High(Space.Control)
            .To(out var grid)
            .With((XUITabBar view) => (view.uiGridLayout, view.buttonNames) = (grid, keys))
            .With(out bar);

    public static UIButton TabButton()
    {
        // The view component sits on the button's own object and refers back to the button, so one
        // copy of the object carries both.
        var button = New<UIButton>("PF_TabButton").With(out XUITabButton view).To(out view.uiButton);
        // The notification icon is shifted past the button's edge and would be cut off otherwise.
        button.ClipContents = false;
        button.AddChild(
            Pile(
                Rule().At(Anchor.Bottom),
                Row(
                        Space.S,
                        Image(Icon.Dot).Set(image => image.Type = UIImage.ImageType.Sprite).To(out view.uiImage),
                        Readout(Face.Action).To(out view.uiTextBlock)
                    )
                    .At(Anchor.Centre),
                TabUnderline().To(out view.uiElementUnderline),
                NotifyIcon(out _).Shifted(-Space.S, Space.XS) // or the next tab would cover half of it
            )
        );
        (view.colourIdle, view.colourPrimary, view.colourSecondary) = (Ink.Secondary, Ink.Paper, Ink.Accent);
        return button;
    }

    /// <summary>A square icon, a title, a value and perhaps a bar.</summary>
    public static UIButton SecondaryButton(out XUIButtonSecondaryA view)
    {
        // Spans the three rows so that it is centred on the whole button rather than on the
        // title's row.
        var icon = Image(Icon.Upgrade, 28, Ink.Paper).At(Anchor.MiddleCentre).Set(image => image.RowSpan = 3);
        var (title, value) = (Readout(Face.Label), Readout(Face.Emphasis));
        // The title stays in row 0, which is the default; the bar takes row 1 and the value row 2,
        // all in the second column. The icon keeps column 0.
        var bar = ProgressBar(Ink.Information, out var level, height: 4).Margins(right: Space.M);
        (title.Column, bar.Column, bar.Row, value.Column, value.Row) = (1, 1, 1, 1, 2);
        var grid = Pile(icon, title, bar, value).Inset(0, Space.XS);
        grid.ColumnDefinitions = [new() { Width = new UIGridLength(48) }, new()];
        // The middle row is only as high as the bar, and the outer two share the rest equally.
        // When the bar is collapsed, that row shrinks to nothing and the title and value move
        // together.
        grid.RowDefinitions = [new(), new() { Height = UIGridLength.Auto }, new()];
        var button = ButtonAround(Pile(grid, NotifyIcon(out _)), Look.Quiet).Sized(220, 56).With(out view);
        (view.uiGridLayout, view.uiImageIcon, view.uiTextBlockTitle, view.uiTextBlockValue) = (
            grid,
            icon,
            title,
            value
        );
        (view.uiElementProgress, view.uiImageProgressFG) = (bar, level);
        view.colourGroups =
        [
            new()
            {
                // The title is left out, so it keeps its own colour while the icon and value
                // change together.
                elements = [icon, value],
                plain = Ink.Paper,
                highlighted = Ink.Accent,
            },
        ];
        return button;
    }

    /// <summary>A button that is covered by a progress bar while content is downloaded.</summary>
    /// <param name="icon">The icon of the button's function once everything is there.</param>
    public static UIElement DownloadButton(out XUIDownloadButton button, AtlasSprite? icon = null) =>
        WidgetIn(
                "Download",
                view =>
                    Pile(
                        Button("TX_DLC_Download", Look.Primary, icon ?? Icon.Download).With(out view.xuiButton),
                        Pile(
                                Plate(Ink.Raised),
                                Meter(Ink.Information).High(4).At(Anchor.Bottom).To(out view.progressImage),
                                Across(
                                        Space.S,
                                        Readout(Face.Label).Fills().To(out view.progressTextA),
                                        Counter(Face.Small, "").To(out view.progressTextB)
                                    )
                                    .Inset(12, 0)
                            )
                            .Hidden()
                            .To(out view.progressRoot)
                    ),
                out button
            )
            .Sized(300, Space.Control);

    /// <summary>Wide buttons side by side; the chosen one grows.</summary>
    public static UIGrid Ribbon(out XUIButtonRibbon ribbon, params UIElement[] items) =>
        Across(gap: 0, Array.ConvertAll(items, item => item.Fills()))
            .High(72)
            .To(out var grid)
            .With((XUIButtonRibbon view) => view.uiGridLayout = grid)
            .With(out ribbon);

    /// <summary>
    /// Stacks a picture over a caption and gives the view nearly all of the pieces, down to the
    /// separator and the shadows. The picture's outline lies exactly over the picture, at the same
    /// size, so that either can be recoloured or hidden alone.
    /// </summary>
    public static UIElement RibbonItem(
        AtlasSprite picture,
        AtlasSprite outline,
        string key,
        out XUIButtonRibbonItem item
    ) =>
        WidgetIn(
            "Ribbon item",
            view =>
            {
                // Must be set before the button below is put together, because the same array is
                // passed there as children.
                view.uiBorderOutlines = [Lines().Set(frame => frame.Border = new RectOffset(1, 1, 1, 1))];
                // The picture's part gets 2.5 shares of the height against the caption's default
                // share. The caption clips its content, so a long text can't spill over the
                // neighbouring items.
                var face = Downwards(
                        gap: 0,
                        Fill(
                                Ink.Ground,
                                Pile(
                                    Image(picture, 40).To(out view.uiImageTop),
                                    Image(outline, 40).To(out view.uiImageTopOutline)
                                )
                            )
                            .Fills(2.5f)
                            .To(out view.uiBorderTop),
                        Fill(
                                Ink.Ground,
                                Pile(
                                    Stretched(Surface.Solid, Ink.Secondary)
                                        .High(1)
                                        .At(Anchor.Top)
                                        .To(out view.uiImageSeparator),
                                    Text(key, Face.Label.In(Ink.Paper)).Centred().To(out view.uiTextBlockBottom)
                                )
                            )
                            .Clipping()
                            .Fills()
                            .To(out view.uiBorderBottom)
                    )
                    .To(out view.uiGridLayout);
                // The order decides what covers what: the shadows lie under the fill, the face
                // above it, and the outline over everything. With clipping off, parts that are
                // moved beyond the button's edges, as a shadow may be, remain visible.
                return Holding<UIButton>(
                        "Button",
                        Pile(
                            Backed(Surface.FadeFromRight, Ink.Shade)
                                .Wide(Space.M)
                                .At(Anchor.Left)
                                .To(out view.uiBorderShadowLeft),
                            Backed(Surface.FadeFromLeft, Ink.Shade)
                                .Wide(Space.M)
                                .At(Anchor.Right)
                                .To(out view.uiBorderShadowRight),
                            Fill(Ink.Raised),
                            face,
                            view.uiBorderOutlines
                        )
                    )
                    .Set(button => button.ClipContents = false)
                    .To(out view.uiButton);
            },
            out item
        );

    /// <summary>A frame; the game sets the thickness and colour of its sides.</summary>
    static UIBorder Lines() => New<UIBorder>("Lines").Set(frame => frame.VertexColour = Ink.Hairline);
}
