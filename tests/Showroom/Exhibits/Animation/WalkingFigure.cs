/*
 * Spreads one walking cycle over a row of eight mannequins, so that a single picture shows the
 * whole stride. Build starts each copy an eighth of the cycle after its neighbour. FindFault
 * checks two of them, half a cycle apart, for the side on which the left leg is and for its colour
 * in the picture.
 */
namespace Vaskel.Showroom.Exhibits;

/// <summary>One stride, taken by a row of figures of which each is a little further on.</summary>
public sealed class WalkingFigure : Exhibit
{
    const int Count = 8;

    readonly Animator[] figures = new Animator[Count];

    public override Vector3 Centre => new(0, 0.9f, 0);

    public override float Distance => 8;

    public override (float Up, float Round) Angle => (6, 180);

    public override void Build()
    {
        new Shapes()
            .Box(new(0, -0.1f, 0), new(14, 0.2f, 6), new Colour(0.62f, 0.58f, 0.48f))
            .Show("Floor", new Material(Shader.Find("Ulvar/Scenery")));
        var controller = new AnimatorController("Walker");
        controller.Layer("Body").State("Walk", Mannequin.Gait("Walk", effort: 1));
        var mannequin = new Mannequin(controller);
        for (var i = 0; i < Count; i++)
        {
            // Centres the row, with x from 4.2 down to -4.2.
            figures[i] = mannequin.Stand(new(((Count - 1) / 2f - i) * 1.2f, 0, 0), yaw: -90);
            // The cast keeps the fraction: figure 2 starts at 0.25 and figure 6 at 0.75, the two
            // that the check looks at.
            figures[i].Play(0, 0, i / (float)Count);
        }
    }

    public override string? FindFault(Picture picture)
    {
        // A quarter through, the left leg is ahead; half a stride later it is behind.
        for (var (i, ahead) = (Count / 4, 1); i < Count; i += Count / 2, ahead = -ahead)
        {
            // Measured in the figure's own space, where z points ahead whichever way it is turned.
            var foot = figures[i].Transform.PointToLocal(Mannequin.EndOf(figures[i], Mannequin.Shin("Left")));
            if (foot.Z * ahead < 0.1f)
                return $"The left leg of figure {i} is on the wrong side";
            if (!Mannequin.Shows(picture, figures[i], Mannequin.Shin("Left"), Mannequin.Left))
                return $"The left shin of figure {i} is not drawn where its bone is";
        }
        return null;
    }
}
