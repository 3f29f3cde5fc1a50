namespace Vaskel;

/// <summary>Shows the particles of the <see cref="ParticleSystem"/> on the same object, all in one draw.</summary>
public sealed partial class ParticleRenderer : Renderer
{
    public ParticleLook renderMode;
    public ParticleAlignment alignment;
    public float lengthScale = 2; // length of stretched particles, in sizes
    public float velocityScale; // seconds of movement added to that length
    public float cameraVelocityScale; // stored only
    public float minParticleSize; // as a share of the picture's height
    public float maxParticleSize = 0.5f;
    public float normalDirection = 1; // stored only: particles have no normals of their own
    public float sortingFudge; // metres added to the distance of all particles when blended things are sorted
    public Vector3 pivot; // in sizes, from the middle
    public ParticleOrder sortMode;
    public Mesh? mesh; // for particles drawn as meshes
    public Material? trailMaterial; // without one, particles draw no trails

    ParticleSystem? system;
    Bounds box; // around the particles, in their own space
    int boxVersion = -1;

    public override Bounds Bounds
    {
        get
        {
            if (System is not { IsPlaying: true } shown)
                return new Bounds(Transform.Position, Vector3.Zero);
            if (shown.Particles.IsEmpty)
                return AroundTrails(shown) ?? new Bounds(Transform.Position, Vector3.Zero);
            if (boxVersion != shown.Version)
                box = BoxAround(shown);
            boxVersion = shown.Version;
            var particles = box.Transformed(shown.Frame.ToWorld);
            return AroundTrails(shown) is { } trails ? particles.Including(trails) : particles;
        }
    }

    internal override float SortingDistance => sortingFudge;

    ParticleSystem? System => system.Alive() ? system : system = Get<ParticleSystem>();

    Bounds BoxAround(ParticleSystem shown)
    {
        var min = new Vector3(float.PositiveInfinity);
        var max = new Vector3(float.NegativeInfinity);
        var reach = 0f;
        foreach (ref readonly var particle in shown.Particles)
        {
            min = Vector3.Min(min, particle.Position);
            max = Vector3.Max(max, particle.Position);
            var size = shown.SizeOf(particle).Length();
            if (renderMode == ParticleLook.Stretch)
                size = size * lengthScale + particle.Velocity.Length() * velocityScale;
            reach = MathF.Max(reach, size);
        }
        var places = Bounds.FromMinMax(min, max);
        return places with { Extents = places.Extents + new Vector3(reach * ReachOfShape) };
    }

    /// <summary>How far the shape drawn extends from a particle's place, in particle sizes.</summary>
    float ReachOfShape =>
        renderMode == ParticleLook.Mesh && mesh.Alive()
            ? mesh.Bounds.Centre.Length() + mesh.Bounds.Extents.Length()
            : 0.5f + pivot.Length();
}

/// <summary>What a particle looks like.</summary>
public enum ParticleLook
{
    /// <summary>A picture that faces the camera.</summary>
    Billboard = 0,

    /// <summary>A picture stretched along the particle's movement, longer when it is fast.</summary>
    Stretch = 1,
    HorizontalBillboard = 2,
    VerticalBillboard = 3,
    Mesh = 4,
    None = 5,
}

/// <summary>What pictures are aligned with. Meshes are aligned with the space that the particles live in.</summary>
public enum ParticleAlignment
{
    View = 0,
    World = 1,
    Local = 2,
    Facing = 3,
}

/// <summary>Which particles are drawn over the others.</summary>
public enum ParticleOrder
{
    None = 0,

    /// <summary>The nearer ones.</summary>
    Distance = 1,
    OldestInFront = 2,
    YoungestInFront = 3,
}
