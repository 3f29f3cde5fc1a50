using Vaskel.Content.Effects;

namespace Vaskel.Content.Characters;

/// <summary>What people do who stand about with a cigarette, which is equipment in the left hand.</summary>
public static class Smoking
{
    const float Length = 0.085f;

    // From where the hand holds things. It lies across the palm.
    static readonly Vector3 betweenFingers = new(0, -0.042f, 0.022f);

    // The wrist's place with the cigarette between the lips, measured from where the head begins.
    static readonly Vector3 beforeLips = new(-0.068f, -0.125f, 0.155f);

    /// <summary>Its ember shows from afar, and a wisp of smoke rises from it.</summary>
    public static SceneObject Cigarette()
    {
        var ember = betweenFingers - Vector3.UnitX * 0.055f;
        return Build.Object(
            "Cigarette",
            Build.Cylinder(0.005f, Length, Palette.Cloth.White, 6).Turned(roll: -90).At(ember),
            new Burst(0, 0.25f, 0, 0.035f, new Colour(1, 0.42f, 0.1f, 0.9f))
            {
                Rate = 16,
                Glows = true,
                Clings = true,
                LeastShare = 0.006f,
            }
                .Make("Ember")
                .At(ember),
            new Burst(0, new(1.8f, 3), 0.02f, new(0.04f, 0.07f), new Colour(0.9f, 0.91f, 0.94f, 0.36f))
            {
                Rate = 7,
                Picture = Burst.Cloud,
                Falls = -0.025f,
                Grows = 4,
            }
                .Make("Wisp")
                .At(ember)
        );
    }

    /// <summary>Draws at it twice, and looks after the smoke.</summary>
    /// <param name="arms">What his arms do if he holds something. His left hand leaves that for each draw.</param>
    public static Movement Smoke(Action<Pose, float>? arms = null) =>
        new Movement("Smoke", 15, loops: true)
            .Do(Standing.Breathe)
            .Shift((0, new(0.03f, 0, 0)), (5, new(0.03f, 0, 0)), (6.6f, new(-0.03f, 0, 0)), (13, new(-0.03f, 0, 0)))
            .Turn("Root", (0, new(0, 4, 3)), (5, new(0, 4, 3)), (6.7f, new(0, -5, -3)), (13, new(0, -5, -3)))
            .Bend((0, new(1, 0, -3)), (5.1f, new(2, 0, -3)), (6.9f, new(1, 0, 3)), (13.1f, new(1, 0, 3)))
            .Look(
                (0.6f, new(2, 8, 0)),
                (1.7f, new(5, 2, 0)),
                (2.9f, new(4, 2, 0)),
                (3.9f, new(-9, 14, 0)),
                (5.6f, new(-4, 26, 0)),
                (8.4f, new(0, -20, 0)),
                (9.3f, new(5, 0, 0)),
                (10.4f, new(4, 0, 0)),
                (11.4f, new(-10, -10, 0)),
                (13.2f, new(1, -24, 0))
            )
            .Do(arms ?? Standing.HangArms)
            .Raise(
                BodySide.Left,
                beforeLips,
                Pose.Hand(new(0.5f, 0.85f, 0), thumb: new(-0.85f, 0.5f, 0.1f)),
                (0.5f, 0),
                (1.6f, 1),
                (2.9f, 1),
                (4, 0),
                (8.2f, 0),
                (9.2f, 1),
                (10.4f, 1),
                (11.5f, 0)
            )
            .Stand(ahead: 0.06f);
}
