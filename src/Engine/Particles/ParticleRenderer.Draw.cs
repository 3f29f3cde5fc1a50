/*
 * Turns live particles into camera-facing squares or copies of a mesh. Draw decides what is
 * visible, asks the list for as much room as RoomNeeded tells, and has Write fill it. Write puts
 * the particles in drawing order and prepares their looks, then hands both to WritePictures or
 * WriteMeshes. Each particle owns a fixed block of vertices and indices, found from its place in
 * the drawing order.
 */
using System.Runtime.CompilerServices;

namespace Vaskel;

// Particles are turned into triangles afresh for each frame and each camera, since pictures turn towards the camera.
public sealed partial class ParticleRenderer
{
    static readonly uint up = Vertex.Pack(Vector3.UnitY);

    /// <summary>
    /// Scratch space for Sort, kept between draws to avoid allocating. Both only grow, so they can
    /// be longer than the number of live particles.
    /// </summary>
    float[] distances = [];
    int[] order = [];

    protected internal override void Draw(DrawList list)
    {
        // Trails come before the checks below, so they are drawn even when no particle is alive or
        // the particles themselves are hidden.
        if (!list.ForShadows && TrailRoomNeeded is (> 0, _) and var (corners, ends))
            WriteTrails(list.Add(this, trailMaterial, corners, ends), list.Camera);
        if (System is not { Particles.IsEmpty: false } || renderMode == ParticleLook.None)
            return;
        // Only meshes are drawn for shadows, since pictures have no fixed direction.
        if (list.ForShadows && renderMode != ParticleLook.Mesh)
            return;
        // A missing mesh needs no room, so this check also keeps WriteMeshes from running without
        // one.
        var (vertices, indices) = RoomNeeded;
        if (vertices > 0)
            Write(list.Add(this, SharedMaterial, vertices, indices), list.Camera);
    }

    /// <summary>How many vertices and indices the particles need now.</summary>
    public (int Vertices, int Indices) RoomNeeded
    {
        get
        {
            var count = System?.Particles.Length ?? 0;
            return renderMode != ParticleLook.Mesh ? (count * 4, count * 6)
                : mesh.Alive() ? (count * mesh.Vertices.Length, count * mesh.Indices.Length)
                : default;
        }
    }

    /// <summary>Writes the particles in world space, as a camera sees them.</summary>
    public void Write(in GeometryRoom room, Camera camera)
    {
        // Callers must have made sure that there is a system, and in mesh mode a mesh, as Draw
        // does.
        var shown = System!;
        var frame = shown.Frame;
        // The looks can point into this stack memory, so they must not outlive this call.
        var looks = new ParticleLooks(shown, stackalloc ParticleLooks.AtAge[ParticleLooks.Steps]);
        var sorted = Sort(shown.Particles, frame, camera.Transform.Position);
        if (renderMode == ParticleLook.Mesh)
            WriteMeshes(room, shown, frame.ToWorld, looks, sorted);
        else
            WritePictures(room, shown, frame.ToWorld, looks, new ParticleView(this, frame, camera), sorted);
    }

    void WritePictures(
        in GeometryRoom room,
        ParticleSystem shown,
        in Matrix4x4 toWorld,
        in ParticleLooks looks,
        in ParticleView view,
        ReadOnlySpan<int> sorted
    )
    {
        var live = shown.Particles;
        var vertices = room.Vertices;
        var indices = room.Indices;
        for (var i = 0; i < live.Length; i++)
        {
            ref readonly var particle = ref live[sorted.IsEmpty ? i : sorted[i]];
            // This comes first, because a call further down would push the values known by then out of the registers.
            var turn = MathF.SinCos(-particle.Rotation.Z * (MathF.PI / 180));
            looks.Find(particle, out var tint, out var size);
            var colour = Vertex.Pack(tint);
            var centre = Vector3.Transform(particle.Position, toWorld);
            view.Spread(particle, turn, size, centre, out var across, out var along);
            // Across and along are half the picture's sides, hence the 2: a pivot of 0.5 moves the
            // picture by half its width or height.
            centre += 2 * (across * pivot.X + along * pivot.Y);
            var (rising, falling) = (across + along, across - along); // half the picture's diagonals
            var tile = shown.textureSheetAnimation.enabled
                ? shown.textureSheetAnimation.TileOf(particle)
                : new Rect(0, 0, 1, 1);

            var corners = vertices.Slice(i * 4, 4);
            // The corners go round the picture from the tile's lowest coordinates; WriteSquare
            // relies on this order.
            corners[0] = new Vertex(centre - rising, up, colour, new(tile.XMin, tile.YMin), default);
            corners[1] = new Vertex(centre - falling, up, colour, new(tile.XMin, tile.YMax), default);
            corners[2] = new Vertex(centre + rising, up, colour, new(tile.XMax, tile.YMax), default);
            corners[3] = new Vertex(centre + falling, up, colour, new(tile.XMax, tile.YMin), default);
            WriteSquare(indices.Slice(i * 6, 6), i * 4);
        }
    }

    /// <summary>
    /// Two triangles share the diagonal from the first corner to the third: for the fourth
    /// particle, first is 12, giving 12, 13, 14 and 12, 14, 15.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static void WriteSquare(Span<int> indices, int first)
    {
        indices[0] = first;
        indices[1] = first + 1;
        indices[2] = first + 2;
        indices[3] = first;
        indices[4] = first + 2;
        indices[5] = first + 3;
    }

    void WriteMeshes(
        in GeometryRoom room,
        ParticleSystem shown,
        in Matrix4x4 toWorld,
        in ParticleLooks looks,
        ReadOnlySpan<int> sorted
    )
    {
        var live = shown.Particles;
        var source = mesh!;
        for (var i = 0; i < live.Length; i++)
        {
            ref readonly var particle = ref live[sorted.IsEmpty ? i : sorted[i]];
            looks.Find(particle, out var tint, out var size);
            // The left matrix applies first: size, rotation and position within the simulation
            // space, then that space's place in the world.
            var place = Rotation.Matrix(particle.Position, Rotation.FromEulerAngles(particle.Rotation), size) * toWorld;
            var shade = Unsafe.BitCast<Vector4, Colour>(tint);
            var first = i * source.Vertices.Length;
            for (var j = 0; j < source.Vertices.Length; j++)
            {
                // Meshes may have fewer colours, normals or texture coordinates than vertices; the
                // rest get white, up and zero.
                var own = j < source.Colours.Length ? source.Colours[j] : Colour.White;
                var normal = j < source.Normals.Length ? source.Normals[j] : Vector3.UnitY;
                room.Vertices[first + j] = new Vertex(
                    Vector3.Transform(source.Vertices[j], place),
                    Vector3.TransformNormal(normal, place).Normalised(),
                    own * shade,
                    j < source.TextureCoordinates.Length ? source.TextureCoordinates[j] : default
                );
            }
            var indices = room.Indices.Slice(i * source.Indices.Length, source.Indices.Length);
            // The mesh counts its vertices from 0, so each copy is shifted to its own block: with
            // 24 vertices, the third copy adds 48.
            for (var j = 0; j < indices.Length; j++)
                indices[j] = source.Indices[j] + first;
        }
    }

    /// <summary>The particles' indices in drawing order, front ones last. Empty if they are already in order.</summary>
    ReadOnlySpan<int> Sort(ReadOnlySpan<Particle> live, in ParticleFrame frame, Vector3 eye)
    {
        if (sortMode is ParticleOrder.None or ParticleOrder.YoungestInFront)
            return [];
        if (order.Length < live.Length)
        {
            order = new int[live.Length * 2];
            distances = new float[live.Length * 2];
        }
        // Moving the eye into the particles' space once saves moving every particle into the
        // world.
        var from = frame.PointFromWorld(eye);
        for (var i = 0; i < live.Length; i++)
        {
            order[i] = i;
            // Keys are sorted upwards, so the minus puts far particles first: at 3 and 5 metres
            // the keys are -9 and -25, and the farther one is drawn first. Otherwise the live
            // order is reversed: keys 0, -1, -2 give 2, 1, 0.
            distances[i] = sortMode == ParticleOrder.Distance ? -Vector3.DistanceSquared(live[i].Position, from) : -i;
        }
        // Only the used part is sorted, as old entries may follow it. The result is a view of the
        // shared array, valid until the next sort.
        Array.Sort(distances, order, 0, live.Length);
        return order.AsSpan(0, live.Length);
    }
}
