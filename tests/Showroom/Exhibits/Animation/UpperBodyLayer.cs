/*
 * Shows one animation layer laid over another, with three copies of a mannequin that differ only
 * in the weight of the upper layer. Build gives the controller a walk for the whole body and an
 * aiming pose from the spine upwards. FindFault then compares the first figure, which only walks,
 * with the last, which aims fully: the arms must differ and the legs must not.
 */
namespace Vaskel.Showroom.Exhibits;

/// <summary>The same stride three times, with a layer over the upper body that aims: not at all, halfway and fully.</summary>
public sealed class UpperBodyLayer : Exhibit
{
    readonly Animator[] figures = new Animator[3];

    public override Vector3 Centre => new(0, 0.95f, 0);

    public override float Distance => 4.5f;

    public override (float Up, float Round) Angle => (8, 180);

    /// <summary>
    /// Lets the stride get under way, so that the legs are compared in motion.
    /// </summary>
    public override int Frames => 20;

    public override void Build()
    {
        new Shapes()
            .Box(new(0, -0.1f, 0), new(9, 0.2f, 6), new Colour(0.62f, 0.58f, 0.48f))
            .Show("Floor", new Material(Shader.Find("Ulvar/Scenery")));
        var controller = new AnimatorController("Marksman");
        controller.Layer("Fullbody").State("Move", Mannequin.Gait("Walk", effort: 1));
        // Must be added second, because the weights below are set for layer 1.
        controller.Layer("Upperbody", "Spine").State("Aim", Aim());
        var mannequin = new Mannequin(controller);
        for (var i = 0; i < figures.Length; i++)
        {
            figures[i] = mannequin.Stand(new((1 - i) * 1.5f, 0, 0), yaw: -90);
            // Gives the weights 0, 0.5 and 1; the divisor is a float, as whole numbers would make
            // the middle one 0.
            figures[i].SetLayerWeight(1, i / 2f);
        }
    }

    public override string? FindFault(Picture picture)
    {
        var (walking, aiming) = (figures[0], figures[2]);
        if (HeightOf(aiming, Mannequin.Forearm("Left")) < HeightOf(walking, Mannequin.Forearm("Left")) + 0.2f)
            return "The marksman on the right does not raise his arms";
        // The figures began the same stride together, so their shins must be at equal height.
        if (!HeightOf(aiming, Mannequin.Shin("Left")).IsNear(HeightOf(walking, Mannequin.Shin("Left"))))
            return "Aiming changes how the legs move";
        return Mannequin.Shows(picture, aiming, Mannequin.Forearm("Left"), Mannequin.Left)
            ? null
            : "The raised arm is not drawn where its bone is";
    }

    static float HeightOf(Animator figure, string limb) => Mannequin.EndOf(figure, limb).Y;

    /// <summary>
    /// About 80 degrees of forward pitch lift the hanging left arm almost level. The head's yaw of
    /// -30 cancels the spine's 30, so the face stays ahead.
    /// </summary>
    static AnimationClip Aim() =>
        new ClipBuilder("Aim", length: 1)
            .Turn(Mannequin.Spine, (0, new Vector3(4, 30, 0)))
            .Turn(Mannequin.Head, (0, new Vector3(6, -30, 8)))
            .Turn(Mannequin.Arm("Left"), (0, new Vector3(-80, 0, 0)))
            .Turn(Mannequin.Forearm("Left"), (0, new Vector3(-10, 0, 0)))
            .Turn(Mannequin.Arm("Right"), (0, new Vector3(-60, -20, 0)))
            .Turn(Mannequin.Forearm("Right"), (0, new Vector3(-50, 0, 0)))
            .Build();
}
