/*
 * Builds a bipod from a small block and two mirrored legs, each a chain of pipes from hip to foot.
 */
namespace Vaskel.Content.Weapons;

/// <summary>Two legs that a rifle rests on. They hang down from height 0.</summary>
static class Bipods
{
    /// <param name="spread">How far apart the feet are.</param>
    public static Part Standing(float height, float spread, Colour colour) =>
        Build.Group(
            Build.Box(0.036f, 0.016f, 0.034f, colour, bevel: 0.003f).Smooth(35).At(y: -0.014f),
            Leg(height, spread / 2, colour),
            Leg(height, -spread / 2, colour)
        );

    /// <summary>
    /// The sign of side picks the left or right leg.
    /// </summary>
    static Part Leg(float height, float side, Colour colour)
    {
        // The hip sits at 0.16 of the sideways distance, so the legs splay: a side of 0.1 puts it
        // at 0.016.
        var (hip, foot) = (new Vector3(side * 0.16f, -0.01f, 0), new Vector3(side, -height, 0.035f));
        var knee = Blend.Linear(hip, foot, 0.55f);
        // The thicker collar covers 50 to 55 percent of the leg, ending at the knee. The ball is
        // lowered by its radius to centre it on the foot.
        return Build.Group(
            Build.Pipe(0.0068f, colour, 10, hip, knee).Smooth(70),
            Build.Pipe(0.0082f, colour.Lit(0.75f), 10, Blend.Linear(hip, foot, 0.5f), knee).Smooth(70),
            Build.Pipe(0.0046f, Finish.Plain, 10, knee, foot).Smooth(70),
            Build.Ball(0.0115f, Cloth.Black.Lit(0.7f), sides: 8).Smooth(70).At(foot - new Vector3(0, 0.0115f, 0))
        );
    }
}
