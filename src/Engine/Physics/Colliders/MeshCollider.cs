/*
 * Lets bodies and casts meet a mesh, either triangle by triangle or through its convex hull. Place
 * comes first: it caches both matrices, the smallest scale, the mirror flag and the shared
 * triangle tree, which the other methods read. Overlaps and Touches ask that tree for candidates
 * in the mesh's own space and then test each triangle exactly. Touches keeps the nearest one, and
 * Describe fills in its normal, shares and texture coordinate.
 */
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Vaskel;

/// <summary>
/// The triangles of a mesh, each solid from its visible side. A falling body uses their convex hull instead.
/// </summary>
public sealed class MeshCollider : Collider
{
    /// <summary>
    /// Null until Place has found a mesh and an invertible matrix; the methods that use it rely on
    /// that having succeeded.
    /// </summary>
    MeshTriangles? triangles;
    Matrix4x4 toWorld,
        toLocal;
    bool mirrored;
    float smallestScale;

    [Authored("mesh")]
    public Mesh? Mesh
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Whether bodies collide with the mesh's hull, not its triangles. Casts always find triangles.</summary>
    [Authored("convex")]
    public bool Convex
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>
    /// Leaves out the scale, which is built into the shape through BuildSize.
    /// </summary>
    internal override Placement Middle => new(Transform.Position, Transform.Rotation);

    /// <summary>
    /// Keeps its signs, so a mirrored object gets a mirrored hull, and Solid can tell that it must
    /// turn the triangles round.
    /// </summary>
    internal override Vector3 BuildSize => Transform.WorldScale;

    private protected override RigidBodyShape MakeShape() => triangles!.Hull(BuildSize);

    /// <summary>Whether only the triangles are solid, not the space between them.</summary>
    internal bool IsHollow => !Convex && !IsTrigger;

    internal override bool Overlaps(Collider other)
    {
        if (!IsHollow)
            return base.Overlaps(other);
        // Two bare surfaces have no inside, so they don't count as overlapping.
        if (other is MeshCollider { IsHollow: true })
            return false;
        // The tree holds unscaled mesh coordinates, so the other collider's box is brought there.
        // Boxes only narrow the choice; the exact test follows in the world, where Corners already
        // places the triangle, hence its identity rotation and zero position.
        var near = triangles!.Tree.Within(other.Extent.Transformed(toLocal));
        var place = other.Middle;
        while (near.Next(out var item))
        {
            var (a, b, c) = Corners(triangles[item]);
            if (
                NarrowPhase.Overlap(
                    other.Shape,
                    new Triangle(a, b, c),
                    place.Rotation,
                    Quaternion.Identity,
                    place.Position,
                    Vector3.Zero
                )
            )
                return true;
        }
        return false;
    }

    /// <summary>One shape for each triangle.</summary>
    internal IEnumerable<RigidBodyShape> MakeTriangles() => TriangleShape.CreateAllShapes(triangles!.Solid(BuildSize));

    /// <summary>
    /// Fails without a mesh, without a usable triangle, or if the matrix can't be inverted: a scale
    /// of (1, 0, 1) has determinant 0.
    /// </summary>
    private protected override bool Place()
    {
        toWorld = Transform.LocalToWorld;
        if (!Mesh.Alive() || !Matrix4x4.Invert(toWorld, out toLocal))
            return false;
        triangles = MeshTriangles.Of(Mesh);
        var scale = Vector3.Abs(Transform.WorldScale);
        smallestScale = MathF.Min(scale.X, MathF.Min(scale.Y, scale.Z));
        // An odd number of negative axes reverses the winding: (-1, 1, 1) has determinant -1, but
        // (-1, -1, 1) has 1 and needs no swap in Corners.
        mirrored = toWorld.GetDeterminant() < 0;
        Extent = triangles.Tree.Bounds.Transformed(toWorld);
        return triangles.Count > 0;
    }

    private protected override bool Touches(in Cast cast, out RayHit hit)
    {
        // A ray can be cast in the mesh's own space, where a sphere might not stay round.
        var local = new Cast(
            Vector3.Transform(cast.Origin, toLocal),
            Vector3.TransformNormal(cast.Direction, toLocal),
            cast.Length,
            0
        );
        var round = cast.Radius > 0;
        // The direction isn't normalised again, so distances stay in world units: at scale 2 it
        // has length 0.5, and 6 along it covers 3 in the mesh. The radius is widened for the worst
        // axis: 0.1 at a smallest scale of 0.5 searches 0.2.
        var path = triangles!.Tree.Along(local.Origin, local.Direction, cast.Length, cast.Radius / smallestScale);
        var nearest = -1;
        var normal = Vector3.Zero;
        while (path.Next(out var item))
        {
            var (a, b, c) = round ? Corners(triangles[item]) : triangles.Corners(triangles[item]);
            if (!(round ? cast : local).MeetsTriangle(a, b, c, out var distance, out var side))
                continue;
            // The first hit is taken at any distance; later ones must be strictly nearer, so a tie
            // keeps the earlier triangle.
            if (nearest >= 0 && distance >= path.Distance)
                continue;
            path.Distance = distance;
            nearest = triangles[item];
            normal = side;
        }
        // A ray's normal was found in mesh space, where uneven scale would tilt it, so Describe
        // takes one from the world corners instead.
        hit = nearest < 0 ? default : Describe(cast, path.Distance, nearest, round ? normal : null);
        return nearest >= 0;
    }

    RayHit Describe(in Cast cast, float distance, int triangle, Vector3? normal)
    {
        var (a, b, c) = Corners(triangle);
        var face = Vector3.Cross(b - a, c - a);
        var hit = Hit(cast, distance, normal ?? face / face.Length());
        var (indices, texture) = (Mesh!.Indices, Mesh.TextureCoordinates);
        (a, b, c) = triangles!.Corners(triangle);
        // These corners are in the mesh's own order, without the swap for mirroring, so the shares
        // match the three indices below. Scaling and turning don't alter shares.
        var shares = Barycentric(Vector3.Transform(hit.Point, toLocal), a, b, c);
        return hit with
        {
            Triangle = triangle,
            Barycentric = shares,
            TextureCoordinate =
                texture.Length == 0
                    ? default
                    : texture[indices[triangle * 3]] * shares.X
                        + texture[indices[triangle * 3 + 1]] * shares.Y
                        + texture[indices[triangle * 3 + 2]] * shares.Z,
        };
    }

    /// <summary>The corners in the world, clockwise as seen from the solid side.</summary>
    (Vector3 A, Vector3 B, Vector3 C) Corners(int triangle)
    {
        var (a, b, c) = triangles!.Corners(triangle);
        (a, b, c) = (Vector3.Transform(a, toWorld), Vector3.Transform(b, toWorld), Vector3.Transform(c, toWorld));
        return mirrored ? (a, c, b) : (a, b, c);
    }

    readonly struct Triangle(JVector a, JVector b, JVector c) : ISupportMappable
    {
        public void SupportMap(in JVector direction, out JVector result)
        {
            // The support point is the corner farthest along the direction: for (1, 0, 0) and
            // corners at x = 0, 2 and 1, it is b.
            result = JVector.Dot(a, direction) > JVector.Dot(b, direction) ? a : b;
            if (JVector.Dot(c, direction) > JVector.Dot(result, direction))
                result = c;
        }

        public void GetCenter(out JVector point) => point = (a + b + c) * (1 / 3f);
    }

    /// <summary>
    /// Each share is the area opposite its corner over the whole, so the triangle needs an area.
    /// With a = (0, 0, 0), b = (1, 0, 0), c = (0, 1, 0) and the point (0.25, 0.5, 0), the result is
    /// (0.25, 0.25, 0.5).
    /// </summary>
    static Vector3 Barycentric(Vector3 point, Vector3 a, Vector3 b, Vector3 c)
    {
        var normal = Vector3.Cross(b - a, c - a);
        var whole = normal.LengthSquared();
        var atB = Vector3.Dot(Vector3.Cross(point - a, c - a), normal) / whole;
        var atC = Vector3.Dot(Vector3.Cross(b - a, point - a), normal) / whole;
        return new Vector3(1 - atB - atC, atB, atC);
    }
}
