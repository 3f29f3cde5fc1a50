/*
 * Lets small folded meshes fall from a level box in the air, turning on all three axes, until they
 * meet a plane at floor height. Play sets up the system that Make returns, gives its renderer the
 * mesh from Leaf, and restarts it last, so that the run begins with these settings. FindFault then
 * looks for warm colours.
 */
namespace Vaskel.Showroom.Exhibits.Particles;

/// <summary>Leaves, each a small mesh of its own, that tumble down in gusts and come to rest.</summary>
public sealed class DriftingLeaves : ParticleExhibit
{
    public override int Frames => 360;

    protected override void Play()
    {
        var leaves = Make("Smoke", Spot(soft: 1), new(-1.5f, 3.2f, 0), new(90, 0, 0));
        leaves.main.prewarm = true;
        leaves.main.simulationSpace = ParticleSpace.World;
        leaves.main.startLifetime = new(6, 9);
        leaves.main.startSpeed = new(0.1f, 0.3f);
        leaves.main.startSizeX = new(0.1f, 0.18f);
        leaves.main.startRotation3D = true;
        leaves.main.startRotationX = new(0, 360);
        leaves.main.startRotationY = new(0, 360);
        leaves.main.startRotationZ = new(0, 360);
        leaves.main.startColor = new(new Colour(0.8f, 0.45f, 0.12f), new Colour(0.55f, 0.6f, 0.2f));
        leaves.main.gravityModifier = 0.08f;
        // With lives of 6 to 9 seconds, about 14 * 7.5 = 105 leaves are in the scene at a time.
        leaves.emission.rateOverTime = 14;
        leaves.shape.shapeType = ParticleShapeType.Box;
        // The system is pitched by 90 degrees, so the box's third side, 1, is its height, and the
        // leaves start between 2.7 and 3.7.
        leaves.shape.box = new(4, 4, 1);
        leaves.limitVelocityOverLifetime.enabled = true;
        leaves.limitVelocityOverLifetime.limitX = 0.6f;
        leaves.limitVelocityOverLifetime.dampen = 0.2f;
        leaves.rotationOverLifetime.enabled = true;
        leaves.rotationOverLifetime.separateAxes = true;
        leaves.rotationOverLifetime.x = new(-160, 160);
        leaves.rotationOverLifetime.y = new(-90, 90);
        leaves.rotationOverLifetime.z = new(-90, 90);
        leaves.noise.enabled = true;
        leaves.noise.strengthX = 0.5f;
        leaves.noise.frequency = 0.3f;
        leaves.noise.damping = false;
        leaves.velocityOverLifetime.enabled = true;
        leaves.velocityOverLifetime.space = ParticleSpace.World;
        leaves.velocityOverLifetime.x = 0.35f;
        leaves.collision.enabled = true;
        // No bounce and full damping take away a leaf's speed when it lands, so it stays where it
        // fell.
        leaves.collision.bounce = 0;
        leaves.collision.dampen = 1;
        leaves.collision.radiusScale = 0.2f;
        // A new object stands at the origin, level with the top of the floor that Build shows.
        leaves.collision.planes[0] = new SceneObject("Floor plane").Transform;
        var look = leaves.Get<ParticleRenderer>()!;
        (look.renderMode, look.mesh) = (ParticleLook.Mesh, Leaf());
        leaves.Restart();
    }

    /// <summary>Two triangles, folded a little along the middle. All of it lies on the solid part of the spot.</summary>
    static Mesh Leaf() =>
        new()
        {
            Vertices = [new(0, 0, -0.6f), new(-0.28f, 0.09f, 0), new(0, 0, 0.6f), new(0.28f, 0.09f, 0)],
            Normals = [Vector3.UnitY, Vector3.UnitY, Vector3.UnitY, Vector3.UnitY],
            TextureCoordinates = [new(0.5f), new(0.5f), new(0.5f), new(0.5f)],
            Indices = [0, 1, 2, 0, 2, 3],
        };

    /// <summary>
    /// Both start colours have far more red than blue (0.68 and 0.35 more); the floor has just 0.05
    /// more.
    /// </summary>
    public override string? FindFault(Picture picture) =>
        picture.Share(colour => colour.R > colour.B + 0.2f) < 0.001f ? "No leaves fall" : null;
}
