/*
 * Builds a stair of three solid steps and throws embers over it, each drawing a trail that narrows
 * and fades. Play makes the steps through AddStep before it sets up the embers, which bounce off
 * the steps' colliders. FindFault looks for a share of reddish pixels.
 */
namespace Vaskel.Showroom.Exhibits.Particles;

/// <summary>Embers that draw trails behind them, and bounce down a stair.</summary>
public sealed class TrailingEmbers : ParticleExhibit
{
    public override Vector3 Centre => new(-0.2f, 1.2f, 0);

    public override float Distance => 3.2f;

    protected override void Play()
    {
        // Each step is 0.4 lower than the last, with tops at 0.9, 0.5 and 0.1. The middle drops by
        // half as much, which keeps the undersides at 0.
        for (var step = 0; step < 3; step++)
            AddStep(new Vector3(step * 1.2f - 1, 0.45f - step * 0.2f, 0), new Vector3(1.2f, 0.9f - step * 0.4f, 2));
        var embers = Make("Fire", Spot(soft: 0.8f), new(-1.8f, 1.6f, 0), new(-30, 90, 0));
        embers.main.simulationSpace = ParticleSpace.World;
        embers.main.startLifetime = new(1.5f, 2.5f);
        embers.main.startSpeed = new(1.5f, 2.5f);
        embers.main.startSizeX = new(0.04f, 0.08f);
        embers.main.startColor = new(new Colour(1, 0.8f, 0.4f), new Colour(1, 0.45f, 0.15f));
        embers.main.gravityModifier = 0.6f;
        embers.emission.rateOverTime = 24;
        embers.shape.radius = 0.05f;
        embers.shape.angle = 20;
        embers.collision.enabled = true;
        // Collides with colliders in the scene instead of listed planes, so a step without its
        // collider would let embers through.
        embers.collision.type = ParticleCollisionType.World;
        embers.collision.bounce = 0.55f;
        embers.collision.dampen = 0.1f;
        embers.trails.enabled = true;
        embers.trails.lifetime = 0.25f;
        embers.trails.minVertexDistance = 0.04f;
        embers.trails.widthOverTrail = new(1, KeyframeCurve.Linear((0, 1), (1, 0)));
        embers.trails.colorOverTrail = new(Fade((0, 0.8f), (1, 0)));
        // Trails are drawn with a material of their own, apart from the one that Make gave the
        // embers.
        embers.Get<ParticleRenderer>()!.trailMaterial = new Material(Shader.Find("Ulvar/Particles/Fire"))
        {
            MainTexture = Spot(soft: 1),
        };
        embers.Restart();
    }

    public override string? FindFault(Picture picture) =>
        picture.Share(colour => colour is { R: > 0.65f } && colour.R > colour.B + 0.15f) < 0.002f
            ? "No embers draw trails"
            : null;

    /// <summary>
    /// The box is built round zero and then moved, so that the collider, given just a size, covers
    /// the same space.
    /// </summary>
    static void AddStep(Vector3 middle, Vector3 size)
    {
        var stone = new Material(Shader.Find("Ulvar/Scenery"));
        var step = new Shapes().Box(Vector3.Zero, size, new Colour(0.35f, 0.34f, 0.32f)).Show("Step", stone);
        step.Transform.Position = middle;
        step.SceneObject.Add<BoxCollider>().Size = size;
    }
}
