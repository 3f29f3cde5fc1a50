/*
 * Picks a random starting place and direction for a particle, around the origin and with z as the
 * axis. Pick chooses a helper by shape type, then folds hemispheres and bends the direction away
 * from the centre. The helpers draw from the same ParticleChance by reference, so the number and
 * order of draws decide what a seed gives. A type without a case of its own gives the origin,
 * facing along z.
 */
namespace Vaskel;

/// <summary>Where particles appear, and in which direction they move from there. Shapes open along z.</summary>
public sealed class ParticleShape : ParticleModule
{
    public ParticleShapeType shapeType = ParticleShapeType.Cone;
    public float radius = 1;
    public float angle = 25; // between a cone's axis and its side, in degrees
    public float length = 5; // of a filled cone
    public float arc = 360; // degrees of a circle or a cone's base
    public Vector3 box = Vector3.One;
    public Mesh? mesh;
    public MeshRenderer? meshRenderer;
    public SkinnedRenderer? skinnedMeshRenderer;
    public bool alignToDirection; // turns particles in the direction of their movement
    public float sphericalDirectionAmount; // share by which they move away from the shape's centre instead

    public ParticleShape() => enabled = true;

    internal (Vector3 Position, Vector3 Direction) Pick(ref ParticleChance chance)
    {
        // Roots spread particles evenly. Share r of a ball's radius encloses r cubed of its
        // volume, so a draw of 0.125 gives a reach of 0.5; on a disc it is r squared, so 0.25
        // gives 0.5. Shells and edges pass a reach of 1.
        var (position, direction) = shapeType switch
        {
            ParticleShapeType.Sphere or ParticleShapeType.Hemisphere => Ball(ref chance, MathF.Cbrt(chance.Next())),
            ParticleShapeType.SphereShell or ParticleShapeType.HemisphereShell => Ball(ref chance, 1),
            ParticleShapeType.Cone => Cone(ref chance, MathF.Sqrt(chance.Next()), 0),
            ParticleShapeType.ConeShell => Cone(ref chance, 1, 0),
            ParticleShapeType.ConeVolume => Cone(ref chance, MathF.Sqrt(chance.Next()), chance.Next()),
            ParticleShapeType.ConeVolumeShell => Cone(ref chance, 1, chance.Next()),
            ParticleShapeType.Circle => Circle(ref chance, MathF.Sqrt(chance.Next())),
            ParticleShapeType.CircleEdge => Circle(ref chance, 1),
            ParticleShapeType.SingleSidedEdge => (new Vector3(radius * chance.Between(-1f, 1f), 0, 0), Vector3.UnitY),
            ParticleShapeType.Box => Box(ref chance, 0),
            ParticleShapeType.BoxShell => Box(ref chance, 1),
            ParticleShapeType.BoxEdge => Box(ref chance, 2),
            ParticleShapeType.Mesh => Surface(ref chance, mesh),
            ParticleShapeType.MeshRenderer => Surface(ref chance, meshRenderer?.Mesh),
            _ => (Vector3.Zero, Vector3.UnitZ),
        };
        // Folding the lower half upwards keeps the spread even without drawing again. Place and
        // direction are folded together so that they still agree.
        if (shapeType is ParticleShapeType.Hemisphere or ParticleShapeType.HemisphereShell)
            (position.Z, direction.Z) = (MathF.Abs(position.Z), MathF.Abs(direction.Z));
        if (sphericalDirectionAmount > 0)
            direction = Blend.Linear(direction, position.Normalised(), sphericalDirectionAmount).Normalised();
        return (position, direction);
    }

    (Vector3, Vector3) Ball(ref ParticleChance chance, float reach)
    {
        var direction = chance.Direction();
        return (direction * radius * reach, direction);
    }

    (Vector3, Vector3) Circle(ref ParticleChance chance, float reach)
    {
        // An arc of 90 covers the quarter from x to y. The direction has length 1 even for a reach
        // of 0, where the place alone would give none.
        var (sine, cosine) = MathF.SinCos(chance.Next() * arc * MathF.PI / 180);
        var direction = new Vector3(cosine, sine, 0);
        return (direction * radius * reach, direction);
    }

    (Vector3, Vector3) Cone(ref ParticleChance chance, float reach, float along)
    {
        var (foot, side) = Circle(ref chance, reach);
        // The lean grows from the axis outwards: with an angle of 25, a particle halfway out leans
        // by 12.5 degrees, one at the rim by 25.
        var (sine, cosine) = MathF.SinCos(angle * reach * MathF.PI / 180);
        var direction = side * sine + Vector3.UnitZ * cosine;
        // The length is measured along the leaning direction, so a filled cone ends in a curved
        // cap, not a flat one.
        return (foot + direction * length * along, direction);
    }

    /// <param name="flat">How many axes end at a face: 0 inside, 1 on a face, 2 on an edge.</param>
    (Vector3, Vector3) Box(ref ParticleChance chance, int flat)
    {
        var place = new Vector3(chance.Next(), chance.Next(), chance.Next()) - new Vector3(0.5f);
        var axis = chance.Between(0, 2);
        // Starts at a random axis and wraps round: axis 2 with two flat axes sets z, then x, each
        // to either end.
        for (var i = 0; i < flat; i++)
            place[(axis + i) % 3] = chance.Next() < 0.5f ? -0.5f : 0.5f;
        return (place * box, Vector3.UnitZ);
    }

    static (Vector3, Vector3) Surface(ref ParticleChance chance, Mesh? surface)
    {
        if (!surface.Alive() || surface.Vertices.Length == 0)
            return (Vector3.Zero, Vector3.UnitZ);
        // Between includes its upper end, hence the 1 taken off. Only vertices are chosen, not
        // points between them.
        var vertex = chance.Between(0, surface.Vertices.Length - 1);
        return (surface.Vertices[vertex], vertex < surface.Normals.Length ? surface.Normals[vertex] : Vector3.UnitZ);
    }
}

public enum ParticleShapeType
{
    Sphere = 0,
    SphereShell = 1,
    Hemisphere = 2,
    HemisphereShell = 3,
    Cone = 4,
    Box = 5,
    Mesh = 6,
    ConeShell = 7,
    ConeVolume = 8,
    ConeVolumeShell = 9,
    Circle = 10,
    CircleEdge = 11,
    SingleSidedEdge = 12,
    MeshRenderer = 13,

    /// <summary>Stored only: particles appear at the object's own place.</summary>
    SkinnedMeshRenderer = 14,
    BoxShell = 15,
    BoxEdge = 16,
}
