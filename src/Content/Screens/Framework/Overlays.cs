/*
 * Builds a single scene out of several UI roots that surround the screens, from the backdrops up
 * to the wait sign. Make joins the roots, then hangs a reflection probe object and the portrait
 * studio below the scene. The private methods each supply the content of one root, except Ridges,
 * which paints a picture for the backdrop, and Spinner, which other screens' code can use as well.
 */
using static Ulvar.TimelineRange;
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

/// <summary>The scene that lies behind and over every screen: backdrops, strips, faders, covers and spinners.</summary>
public static class Overlays
{
    const int FadersOfAKind = 4; // each stays in use for a moment after its dialog has closed

    public static SceneObject Make()
    {
        var scene = ScreenScene(
            UIElementContainer.SceneName,
            transitions: false,
            Root("UIRoot:Background", Backdrops(), MenuLayers.Background),
            TopStrip.Make(),
            RightStrip.Make(),
            Root("UIRoot:ToolTip", Holder()),
            TutorialOverlay.Make(),
            Root("UIRoot:Overlays", Faders()).BesideDialogs(),
            Root("UIRoot:Transition", Covers(), MenuLayers.Transition).BesideDialogs(),
            Root("UIRoot:Wait", WaitSign()).BesideDialogs().Set(root => root.Modal = true)
        );
        // None of our objects reflects its surroundings yet; screens only switch this object.
        Build.Object("Reflection Probe").Transform.SetParent(scene.Transform, keepWorldPose: false);
        PortraitStudio.Make().Transform.SetParent(scene.Transform, keepWorldPose: false);
        return scene;
    }

    /// <summary>
    /// Later entries of a pile lie over earlier ones: ground colour, location picture, glow,
    /// ridges, vignette. The loadout backdrop is a group of its own above them.
    /// </summary>
    static UIElement Backdrops() =>
        Pile(
            Fill(Ink.Ground),
            Pile(
                    Photograph(float.NaN, float.NaN)
                        .Set(picture => picture.Stretch = UIContent.Stretch.UniformToFill)
                        .Named("Image: Backdrop Location BG"),
                    Stretched(Surface.Glow, Ink.Raised)
                        .Margins(left: -300, top: -200, right: 200, bottom: -400)
                        .Named("Image: Backdrop Smoke BG"),
                    Photograph(float.NaN, float.NaN, KitAssets.PictureMaterial("Ridges", Ridges()))
                        .Set(picture => picture.Stretch = UIContent.Stretch.UniformToFill)
                        .Named("Image: Backdrop Smoke FG"),
                    Stretched(Surface.Vignette, Ink.Shade)
                )
                .Named("Grid: Backdrop"),
            Pile(Stretched(Surface.FadeFromTop, Ink.Raised)).Named("Grid: BackdropLoadout")
        );

    /// <summary>Mountains at night, one range behind the other, with mist between them.</summary>
    static Texture2D Ridges()
    {
        const int width = 960,
            height = 540,
            ranges = 3;
        // The function gives the colour of one pixel. The ranges are painted from the farthest and
        // highest to the nearest and lowest, so each covers the one before.
        return Picture.Painted(
            width,
            height,
            at =>
            {
                // The sky stays transparent to let the layers behind show through, yet has the
                // colour of the mist, so soft edges take on no foreign tint.
                var seen = Ink.Raised with { A = 0 };
                for (var i = 0; i < ranges; i++)
                {
                    // Distance of the pixel under the ridge line, negative in the sky. Before the
                    // jags are taken off, the lines lie at 378, 270 and 162 of 540.
                    var below =
                        height * (0.7f - i * 0.2f) - Jagged(at.X, i, 170, 150) - Jagged(at.X, i + 9, 40, 30) - at.Y;
                    // Nearer ranges start darker (0.75, 0.5, 0.25), and each grows lighter towards
                    // its foot, which reads as mist. For the nearest, 162 under the ridge adds
                    // 0.27 and gives 0.52.
                    var bright = 0.75f - i * 0.25f + MathF.Max(0, below) / height * 0.9f;
                    var range = Blend.Linear(Ink.Ground, Ink.Raised, bright);
                    // The half softens the ridge over one pixel: cover is 0 at half a pixel above
                    // the line, 0.5 on it and 1 at half a pixel below.
                    seen = Blend.Linear(seen, range with { A = 1 }, Math.Clamp(below + 0.5f, 0, 1));
                }
                return seen;
            }
        );

        // The absolute value folds the noise, so the line has sharp peaks where the noise crosses
        // zero and dips elsewhere. The seed picks another row of the noise; i and i + 9 keep broad
        // and fine shapes apart.
        static float Jagged(float x, int seed, float length, float depth) =>
            depth * MathF.Abs(Noise.At(new(x, seed * length), length));
    }

    static UIElement Faders() =>
        Pile(
            Several(FadersOfAKind, i => Fader($"Border:Fader_{i}")),
            Several(FadersOfAKind, i => Fader($"Border:DarkFader_{i}"))
        );

    static UIElement Covers() =>
        Pile(
            Transition("Grid: Transition", Ink.Ground),
            Transition("Grid: WhiteFlashTransition", Ink.Paper),
            WidgetIn(
                    "Loading icon",
                    (TransitionLoadingIcon icon) =>
                        Pile(Row(Space.S, Text("TX_BOOT_Loading", Face.Label), Spinner(IconSize, Ink.Secondary)))
                            .At(Anchor.BottomRight)
                            .Inset(Space.Edge)
                            .Hidden()
                            .To(out icon.displayGrid),
                    out _
                )
                .Lifted(MenuSceneRoot.DefaultTransitionZIndex + 10)
        );

    static UIElement WaitSign() =>
        Holder(
            Fill(Ink.Shade, Panel(Spinner(Space.XL, Ink.Paper), Space.L).At(Anchor.MiddleCentre))
                .Named("Border:Wait")
                .Inactive()
        );

    internal static UIElement Spinner(float size, Colour ink)
    {
        // This makes 25 keys, 15 degrees apart: key 6 lies at 0.25 with 90 degrees. The last, at
        // 360, looks like the first, so the loop has no jump.
        const int steps = 24;
        return Holder(Image(Icon.Spinner, size, ink).To(out var arc))
            .Animated(
                out _,
                seconds: 2,
                plays: "Turn",
                // Each stretch between two keys eases out, so an even turn needs many short ones.
                Changes(
                    arc,
                    nameof(arc.Angle),
                    [.. Enumerable.Range(0, steps + 1).Select(i => ((float)i / steps, 360f * i / steps))]
                ),
                Timeline.Range("Turn", 0, 1, EndAction.Loop)
            );
    }
}
