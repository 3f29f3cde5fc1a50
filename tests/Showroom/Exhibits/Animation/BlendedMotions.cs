/*
 * Shows a blend tree over two parameters with 25 copies of one mannequin. Build makes a pose for
 * the middle and one for each of the four directions, then sets each copy's parameters from its
 * place in the crowd. FindFault compares two figures of the middle row to see whether the blend is
 * even.
 */
namespace Vaskel.Showroom.Exhibits;

/// <summary>Five poses blended over a plane: each figure leans to where it stands in the crowd.</summary>
public sealed class BlendedMotions : Exhibit
{
    /// <summary>
    /// Filled by Build and read by FindFault, with places from -2 to 2 both ways.
    /// </summary>
    readonly Dictionary<(int X, int Y), Animator> figures = [];

    public override Vector3 Centre => new(0, 0.6f, 0);

    public override float Distance => 8.5f;

    public override (float Up, float Round) Angle => (32, 180);

    public override void Build()
    {
        new Shapes()
            .Box(new(0, -0.1f, 0), new(9, 0.2f, 9), new Colour(0.62f, 0.58f, 0.48f))
            .Show("Floor", new Material(Shader.Find("Ulvar/Scenery")));
        var controller = new AnimatorController("Leaning").Float("leanLR").Float("leanFB");
        controller
            .Layer("Body")
            .State(
                "Lean",
                Motion.Over(
                    "leanLR",
                    "leanFB",
                    (0, 0, Lean(0, 0)),
                    (1, 0, Lean(0, -40)),
                    (-1, 0, Lean(0, 40)),
                    (0, 1, Lean(40, 0)),
                    (0, -1, Lean(-40, 0))
                )
            );
        var mannequin = new Mannequin(controller);
        for (var x = -2; x <= 2; x++)
        {
            for (var y = -2; y <= 2; y++)
            {
                var figure = figures[(x, y)] = mannequin.Stand(new(x * 1.3f, 0, y * 1.3f), yaw: 0);
                // Places run to 2 but poses only to 1, so the figure at x = 1 gets 0.5 and leans
                // by about 20 of the 40 degrees.
                figure.SetFloat(Animator.Hash("leanLR"), x / 2f);
                figure.SetFloat(Animator.Hash("leanFB"), y / 2f);
            }
        }
    }

    public override string? FindFault(Picture picture)
    {
        // The head sits 0.47 above the spine's joint, so 20 degrees move it about 0.16 aside and
        // 40 degrees about 0.30. Twice the half is thus close to the whole, and the whole clears
        // 0.2.
        var (half, whole) = (LeanOf((1, 0)), LeanOf((2, 0)));
        return MathF.Abs(whole - 2 * half) > 0.1f || whole < 0.2f
            ? $"Halfway to the right a head leans {half} metres, at the end {whole}"
            : null;
    }

    float LeanOf((int, int) place)
    {
        var figure = figures[place].Transform;
        return figure.Find(Mannequin.Head)!.Position.X - figure.Position.X;
    }

    /// <summary>
    /// One key at time 0 holds the pose throughout. The arms pitch against the spine, and the signs
    /// of their roll spread them outwards whichever way the body leans.
    /// </summary>
    static AnimationClip Lean(float pitch, float roll) =>
        new ClipBuilder($"Lean {pitch} {roll}", length: 1)
            .Turn(Mannequin.Spine, (0, new Vector3(pitch, 0, roll)))
            .Turn(Mannequin.Arm("Left"), (0, new Vector3(-pitch * 1.5f, 0, -Math.Abs(roll))))
            .Turn(Mannequin.Arm("Right"), (0, new Vector3(-pitch * 1.5f, 0, Math.Abs(roll))))
            .Build();
}
