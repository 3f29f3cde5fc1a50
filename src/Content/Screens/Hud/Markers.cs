/*
 * Builds the templates of three signs: an enemy's tag, the popup for a hit and the tag for a miss.
 * Each method gives Template a name and a lambda that composes the elements and stores those the
 * view needs in its fields through To(out ...). The lambdas end in Floating, which reads the
 * content's Width and Height to centre it, so a fixed size has to be set before that call.
 * Floating also writes the content's Offset and so replaces one set earlier; movement belongs on
 * an element inside.
 */
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

/// <summary>The signs that float over places in a mission. The game puts each sign's origin on its place.</summary>
public static class Markers
{
    /// <summary>
    /// Side of the enemy sign's square. The outer rim takes all 44, the paper rim is 38 and so
    /// leaves 3 of the dark one on each side, and the pointer of 27 lies on both.
    /// </summary>
    const float Side = 44;

    /// <summary>
    /// The layers share one square, and later ones lie on top: name, dial, pointer, health bar. The
    /// name has margins of -80 to each side, so it gets 44 + 160 = 204 of width without making the
    /// square larger, which would move the centre.
    /// </summary>
    public static SceneObject Enemy() =>
        Template<EnemyHUD>(
            "PF_EnemyHUD",
            view =>
            {
                (view.healthColorMax, view.healthColorMid, view.healthColorMin) = (Ink.Good, Ink.Accent, Ink.Bad);
                // The health bar is anchored to Top only, so it stretches over the full 44 of
                // width and is 6 high.
                return view.uiRoot = Floating(
                    Pile(
                            NamePlate(Face.Label, out view.uiTextBlockScreenName)
                                .At(Anchor.TopCentre)
                                .Margins(left: -80, right: -80)
                                .Collapsed()
                                .To(out view.uiBorderScreenName),
                            Pile(
                                    Image(Icon.Circle, 22, Colour.White with { A = 0.35f }),
                                    Dial(22, Colour.White, Icon.Circle).To(out view.uiImageTagFillFG)
                                )
                                .At(Anchor.MiddleCentre)
                                .To(out view.uiGridTagProgress),
                            Pile(
                                    Rim(Side, Ink.Shade),
                                    Rim(Side - 6, Ink.Paper),
                                    Image(Icon.Pointer, 27).At(Anchor.MiddleCentre).Shifted(0, -0.3f)
                                )
                                .At(Anchor.MiddleCentre)
                                .To(out view.uiGridTagged),
                            Pile(
                                    Fill(Colour.White, Meter(Colour.White).To(out view.uiImageHealthFill).Inset(1))
                                        .To(out view.uiBorderHealthBG)
                                )
                                .High(6)
                                .At(Anchor.Top)
                                .To(out view.uiGridHealth)
                        )
                        .Sized(Side, Side)
                        .To(out view.uiGridParent)
                );
            }
        );

    /// <param name="lines">One for the kind of hit, more for an arena's scores.</param>
    public static SceneObject HitInfo(string name, int lines)
    {
        // Length of the whole popup. It drifts up for all of it, shrinks to its usual size at the
        // start and fades over the last 0.4 seconds, from 1.0 to 1.4.
        const float seconds = 1.4f;
        var popup = Template<EnemyHUDHitInfo>(
            name,
            view =>
            {
                (view.uiTextBlockScreenName, view.uiTextBlockScreenName2) = (
                    new UITextBlock[lines],
                    new UITextBlock[lines]
                );
                var face = Face.Action.OverWorld;
                // Several writes the text blocks into the two arrays by index, so both must
                // already exist with a place for each line. The plate is kept in a variable
                // because the tracks below move it and not its holder.
                var rows = Plate(
                        Ink.Shade,
                        Column(
                            0,
                            Several(
                                lines,
                                i =>
                                    Row(
                                        Space.S,
                                        Readout(face).To(out view.uiTextBlockScreenName[i]),
                                        Readout(face).To(out view.uiTextBlockScreenName2[i])
                                    )
                            )
                        )
                    )
                    .Padded(Space.S, 2);
                // The holder of 600 by 200 is centred on the place, so its middle is at 300. The
                // left margin of 300 + Space.L starts the text just to the right of the place,
                // however long it is.
                return Floating(
                    Holder(rows.At(Anchor.MiddleLeft).Margins(left: 300 + Space.L))
                        .Sized(600, 200)
                        .Animated(
                            out view.timelineEnemyHitInfo,
                            seconds,
                            plays: null,
                            Slides(rows, (0, 0, 0), (seconds, 0, -Space.L)),
                            Grows(rows, (0, 1.25f), (Motion.Quick, 1)),
                            Fades(rows, (seconds - 0.4f, 1), (seconds, 0))
                        )
                );
            }
        );
        // Added to the object that Template returns, since the lambda only composes the view's
        // elements.
        popup.Add<PoolObject>();
        return popup;
    }

    /// <summary>
    /// The pile needs its own size, as Floating halves it: the offset becomes -12, -12. That offset
    /// sits on the element in uiGridParent, so a change to it there moves the tag off its place.
    /// </summary>
    public static SceneObject MissTag() =>
        Template<EnemyHUDMissTag>(
            "PF_EnemyHUDMissTag",
            view => Floating(Pile(Image(Icon.Warning, 24, Ink.Bad)).Sized(24, 24).To(out view.uiGridParent))
        );

    /// <summary>A dark plate behind a name, so that it can be read on pale ground too.</summary>
    public static UIBorder NamePlate(Face face, out UITextBlock name) =>
        Plate(Ink.Shade, Readout(face).Centred().To(out name)).Padded(Space.S, 2);

    /// <summary>A rim round the pointer. It isn't an image, so the game doesn't give it the tag's colour.</summary>
    static UIElement Rim(float size, Colour ink) => Backed(Icon.Pointer, ink).Sized(size, size).At(Anchor.MiddleCentre);

    /// <summary>A root as large as its content, centred on its origin, and behind the screen's own.</summary>
    static UIRoot Floating(UIElement content) =>
        Root("UIRoot:Marker", content.Shifted(-content.Width / 2, -content.Height / 2).Lifted(-10))
            .Sized(content.Width, content.Height)
            .BesideDialogs();
}
