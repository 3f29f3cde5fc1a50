/*
 * Fills the kit's screen frame with a mission briefing and its buttons. Compose piles a panel,
 * held to the top left at a width of 400, together with the row of actions. The panel stacks the
 * mission's name, a paragraph and three objectives, each of which is a tile built by Objective.
 * Nothing is filled in later, as all words are given while composing.
 */
using Vaskel.Content.Screens;
using static Vaskel.Content.Screens.Kit;
using static Vaskel.Showroom.Exhibits.KitSheet;

namespace Vaskel.Showroom.Exhibits;

/// <summary>The frame of every screen, round a briefing.</summary>
public sealed class KitScreen : ScreenExhibit
{
    /// <summary>
    /// Neither the title nor the paragraph has a text key: the paragraph gets its words through
    /// Set, and the frame's title is given none.
    /// </summary>
    protected override SceneObject Compose() =>
        ScreenFrame(
            titleKey: null,
            Pile(
                Panel(
                        Column(
                            Space.M,
                            Column(
                                0,
                                Readout(Face.Label, "The valley, mission 1"),
                                Readout(Face.Title, "The paymaster")
                            ),
                            Paragraph(null, Face.Body)
                                .Set(text =>
                                    text.Text =
                                        "He counts the tolls at the inn every market day. Red coat, two guards. The rest are only shopping."
                                ),
                            Column(
                                Space.S,
                                Objective("Kill the paymaster", true),
                                Objective("With one shot", true),
                                Objective("Raise no alarm", false)
                            )
                        ),
                        Space.L
                    )
                    .Wide(400)
                    .At(Anchor.TopLeft),
                Actions(Captioned("Armoury", Look.Quiet, Icon.Upgrade), Captioned("Start", Look.Primary, Icon.Play))
            )
        ).SceneObject;

    /// <summary>
    /// The flag changes only the star: filled and in the accent colour when earned, an outline in
    /// the secondary colour when not. The reward reads 250 in either case.
    /// </summary>
    static UIElement Objective(string words, bool earned) =>
        Tile(
            Across(
                Space.S,
                Image(earned ? Icon.Star : Icon.StarOutline, ink: earned ? Ink.Accent : Ink.Secondary),
                Readout(Face.Body, words).Fills(),
                Amount(Image(Icon.Cash, ink: Ink.Good), Counter(Face.Emphasis, "250"))
            )
        );
}
