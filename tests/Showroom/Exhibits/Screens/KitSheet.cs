/*
 * Lays out the parts of the kit side by side in three columns: lettering, controls and containers.
 * Compose builds everything, with its sample words, and there is no Populate. The small helpers
 * below make one part each, and the columns repeat them through Several, which passes the index
 * that the samples vary by. Captioned is also used by the exhibits of the kit's dialog and screen,
 * so a change to it shows there too.
 */
using Vaskel.Content.Screens;
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Showroom.Exhibits;

/// <summary>Everything that the kit builds, in all its states.</summary>
public sealed class KitSheet : ScreenExhibit
{
    protected override bool OverWorld => false;

    /// <summary>
    /// The middle column is given the weight 1.25, as the controls need more width than their
    /// neighbours.
    /// </summary>
    protected override SceneObject Compose() =>
        Across(Space.L, Lettering().Fills(), Controls().Fills(1.25f), Containers().Fills())
            .Inset(Space.Edge)
            .SceneObject;

    /// <summary>
    /// The button is made without a text key, and the words are written straight into its text
    /// block. Inactive objects are searched as well, so a hidden caption is still found; a button
    /// with no text block at all would throw.
    /// </summary>
    internal static UIButton Captioned(string words, Look look, AtlasSprite? icon = null) =>
        Button(null, look, icon)
            .Set(button => button.SceneObject.GetBelow<UITextBlock>(includeInactive: true)!.Text = words);

    /// <summary>
    /// The mark of selection is found by its object's name and switched on or off, so a tab that
    /// isn't selected has it off whatever the kit's default is. The name must match the one the kit
    /// gives.
    /// </summary>
    internal static UIElement TabSaying(string words, bool selected = false) =>
        Tab(null)
            .Set(tab => tab.SceneObject.GetBelow<UITextBlock>(includeInactive: true)!.Text = words)
            .Set(tab => tab.Transform.FindBelow("Border: Selected Overlay")!.SceneObject.Active = selected);

    /// <summary>
    /// The wrapped icons take the first 48 sprites of the atlas, so the atlas must have at least
    /// that many. In the row of stars the first two are in the accent colour, while the third and
    /// fourth get plain colours with green at 1 and 0.25.
    /// </summary>
    static UIElement Lettering() =>
        Column(
            Space.S,
            Readout(Face.Display, "Mission"),
            Readout(Face.Title, "The paymaster"),
            Readout(Face.Heading, "Objectives"),
            Counter(Face.LargeFigure, "12,480"),
            Readout(Face.Emphasis, "One shot, and no witnesses"),
            Paragraph(null, Face.Body)
                .Set(text => text.Text = "He counts the tolls at the inn every market day. Red coat, two guards."),
            Readout(Face.Label, "Best score"),
            Readout(Face.Small, "A line that is far too long for its room shrinks until it fits into that room"),
            Rule(),
            Wrap(Several(48, i => Image(AtlasSprite.All[i], 24, Ink.Paper).Inset(Space.XS))),
            Row(
                Space.S,
                Several(4, i => Image(Icon.Star, 28, i < 2 ? Ink.Accent : new Colour(0, i == 2 ? 1 : 0.25f, 1)))
            )
        );

    /// <summary>
    /// The badges and the bar hand out their inner parts, and the bar's Set fills all three at
    /// once. That works because arguments are evaluated in order: count and news are assigned by
    /// the row of badges before the bar is reached. Moving the bar above that row wouldn't compile.
    /// </summary>
    static UIElement Controls() =>
        Column(
            Space.M,
            Tabs(TabSaying("Rifle", selected: true), TabSaying("Pistol"), TabSaying("Gear")),
            States(Look.Primary, "Start"),
            States(Look.Quiet, "Restart"),
            Row(
                Space.S,
                Captioned("Quit", Look.Danger, Icon.Leave),
                Captioned("Skip", Look.Bare),
                IconButton(Icon.Options, Look.Quiet),
                IconButton(Icon.Pause, Look.OverWorld)
            ),
            Row(
                Space.S,
                KeyCap("R"),
                KeyCap("Esc"),
                Badge(Ink.Bad, out var count),
                Badge(Ink.Good, out var news),
                Image(Surface.SwitchOn, 28),
                Image(Surface.SwitchOff, 28)
            ),
            Row(
                Space.L,
                Amount(Image(Icon.Cash, ink: Ink.Good), Counter(Face.Figure, "1,250")),
                Amount(Image(Icon.Energy, ink: Ink.Information), Counter(Face.Figure, "8/10")),
                Dial(40, Ink.Accent).Set(dial => dial.FillAmount = 0.7f)
            ),
            ProgressBar(Ink.Information, out var level)
                .Set(_ => (level.FillAmount, count.Text, news.Text) = (0.6f, "3", "New")),
            Cells(4, Several(4, i => Card(new[] { Ink.Common, Ink.Rare, Ink.Epic, Ink.Legendary }[i])))
        );

    /// <summary>
    /// The list takes the height that is left over, while the pages keep a fixed height of 96. The
    /// pages are numbered from 1, though the index starts at 0.
    /// </summary>
    static UIElement Containers() =>
        Downwards(
            Space.M,
            Panel(ScrollList(Column(Space.S, Several(12, ListRow)))).Fills(),
            Panel(
                Pages(Row(0, Several(3, i => Readout(Face.Heading, $"Page {i + 1}").Centred()))).High(96),
                padding: Space.S
            )
        );

    /// <summary>At rest, under the mouse, and disabled.</summary>
    static UIElement States(Look look, string words) =>
        Row(
            Space.S,
            Captioned(words, look),
            Captioned(words, look)
                .With(
                    (UIButtonFeedback feedback) =>
                        (feedback.hover!.Visibility, feedback.Enabled) = (UIElement.VisibilityType.Visible, false)
                ),
            Captioned(words, look).With((UIButtonFeedback feedback) => feedback.disabledMark!.SceneObject.Active = true)
        );

    /// <summary>
    /// The frame hands out two inner parts that a plain sample has no use for, so both are dropped.
    /// Only the colour of the rarity differs from card to card.
    /// </summary>
    static UIElement Card(Colour rarity) =>
        CardFrame(
                Downwards(
                    0,
                    Image(Icon.Scope, 48, Ink.Paper).Fills(),
                    Readout(Face.Label.In(Ink.Paper), "Scope").Centred()
                ),
                rarity,
                out _,
                out _
            )
            .High(128)
            .Margins(right: Space.S);

    /// <summary>
    /// The distance grows with the index, so that no two rows look alike: row 0 reads "Target 1"
    /// and 60 m, row 11 reads "Target 12" and 60 + 11 * 13 = 203 m.
    /// </summary>
    static UIElement ListRow(int i) =>
        Tile(
            Across(
                Space.S,
                Image(Icon.Target, ink: Ink.Secondary),
                Readout(Face.Body, $"Target {i + 1}").Fills(),
                Counter(Face.Emphasis, $"{60 + i * 13} m")
            )
        );
}
