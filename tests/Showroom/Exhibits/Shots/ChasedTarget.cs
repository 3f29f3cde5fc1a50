/*
 * Tries out how an aim follows a moving target. Build writes the path and the target into the
 * shared AimOverrideTestManager and then adds a Chase, which on each frame moves the target,
 * updates the aim and puts the red ball where the aim points. FindFault measures the gap between
 * the two balls at the end.
 */
namespace Vaskel.Showroom;

/// <summary>
/// The view's point of aim (red) chases a target (white) that a script has it look at. The beads are where both have been;
/// the aim cuts the corners.
/// </summary>
public sealed class ChasedTarget : Exhibit
{
    static readonly Colour targetColour = Colour.White;
    static readonly Colour aimColour = new(0.85f, 0.2f, 0.12f);

    Chase? chase;

    public override Vector3 Centre => new(0, 1.5f, 0);

    public override float Distance => 9;

    public override int Frames => 370;

    public override void Build()
    {
        new Shapes()
            .Box(new(0, -0.1f, 0), new(10, 0.2f, 5), new Colour(0.62f, 0.58f, 0.48f))
            .Show("Ground", new Material(Shader.Find("Ulvar/Scenery")));
        var trial = AimOverrideTestManager.Instance;
        (trial.targetMoveCentre, trial.targetMoveScalar, trial.targetMoveSpeed) = (Centre, 3, 1);
        trial.targetObject = Ball(0.22f, targetColour);
        // The chase comes last because its frames read the target and path set above.
        chase = new SceneObject("Chase").Add<Chase>();
    }

    /// <summary>
    /// Both ends matter: a gap near zero would mean that the aim doesn't lag at all, and one of two
    /// metres or more that it has lost the target.
    /// </summary>
    public override string? FindFault(Picture picture) =>
        chase!.Behind is > 0.1f and < 2 ? null : $"The aim is {chase.Behind:0.0} metres behind its target";

    static SceneObject Ball(float radius, Colour colour) =>
        new Shapes()
            .Ball(Vector3.Zero, radius, 10, colour)
            .Show("Ball", new Material(Shader.Find("Ulvar/Scenery")))
            .SceneObject;

    sealed class Chase : ScriptComponent
    {
        const int MostBeads = 100;

        readonly AimOverride aim = new();
        readonly SceneObject point = Ball(0.18f, aimColour);

        int beads;

        static AimOverrideTestManager Trial => AimOverrideTestManager.Instance;

        public float Behind => Vector3.Distance(point.Transform.Position, Trial.targetObject!.Transform.Position);

        protected override void OnFrame()
        {
            var target = Trial.GetTargetObject()!;
            Trial.timer += Time.Delta;
            var phase = Trial.timer * Trial.targetMoveSpeed;
            // The path is a lying figure of eight, as the height swings twice for each swing
            // sideways. With a scalar of 3 it reaches 3 metres to either side but only 1 up and
            // down; at speed 1 a lap takes 2π, about 6.3 seconds.
            target.Transform.Position =
                Trial.targetMoveCentre
                + new Vector3(MathF.Cos(phase), MathF.Sin(phase * 2) / 3, 0) * Trial.targetMoveScalar;
            // This starts the aim on the first frame, and again whenever it has run out, so the
            // chase lasts as long as the exhibit.
            if (!aim.IsActive())
                aim.Startup(Quaternion.Identity, 0, 0, target, Trial.GetBlendInfo());
            aim.Update(target);
            point.Transform.Position = aim.GetAimTargetPos();
            // Beads are new objects on each frame, so they stop after 100 frames, 200 beads in
            // all; the two large balls move on.
            if (beads++ >= MostBeads)
                return;
            Ball(0.05f, targetColour).Transform.Position = target.Transform.Position;
            Ball(0.05f, aimColour).Transform.Position = point.Transform.Position;
        }
    }
}
