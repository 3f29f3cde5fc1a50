namespace Vaskel;

/// <summary>One thing to draw: a run of triangles with one material, in one pass of its shader.</summary>
struct Draw
{
    public Renderer? Renderer;
    public Material? Material;

    /// <summary>Null if the triangles are in this frame's fresh geometry.</summary>
    public Mesh? Mesh;
    public Matrix4x4 ToWorld;
    public int FirstVertex;
    public int FirstIndex;
    public int IndexCount;
    public int Pass;
    public bool Mirrored;
    public bool ReceivesShadows;

    /// <summary>The ambient light on it.</summary>
    public Vector4 Ambient;

    /// <summary>The light map on it, and its part of that; null for none.</summary>
    public Texture2D? LightMap;
    public Vector4 LightMapArea;

    /// <summary>No sharp shadow falls on it, so a simpler shader is enough.</summary>
    public bool Far;
}

/// <summary>Collects what a camera sees, and sorts it into drawing order.</summary>
public sealed partial class DrawList
{
    // Shadows are never finer than in a picture where a metre at a distance of one metre is this many pixels long.
    const float FinestShadows = 360;

    const int DistanceBits = 26;

    const ulong FarBit = 1ul << 47;

    readonly FreshGeometry fresh;
    Draw[] draws = new Draw[512];
    ulong[] keys = new ulong[512];
    int[] order = new int[512];
    Vector3 eye;
    Vector3 away;
    Colour ambient;
    LightProbes? measured; // null where the ambient light is the same everywhere
    bool byDistance;
    bool together;
    float metreAtOne;
    float texel;

    internal DrawList(FreshGeometry fresh) => this.fresh = fresh;

    /// <summary>The camera whose picture it is.</summary>
    public Camera Camera { get; private set; } = null!;

    /// <summary>Whether the list is only for casting shadows, so that only shapes matter.</summary>
    public bool ForShadows { get; private set; }

    internal int Count { get; private set; }

    /// <summary>Whether anything in the list is lit.</summary>
    internal bool IsLit { get; private set; }

    internal FreshGeometry Fresh => fresh;

    /// <summary>The lower, the sooner small parts are left out.</summary>
    internal float Detail { get; private set; } = 1;

    internal ReadOnlySpan<int> Order => order.AsSpan(0, Count);

    internal ref readonly Draw this[int index] => ref draws[index];

    /// <summary>Adds a mesh, with one part for each of its materials.</summary>
    public void Add(Renderer renderer, Mesh mesh)
    {
        if (!mesh.IsSound)
            mesh = Mesh.Block;
        if (mesh.Dynamic || together)
        {
            AddMoved(renderer, mesh);
            return;
        }
        var isMapped = !ForShadows && mesh.SecondTextureCoordinates.Length > 0;
        var draw = DrawOf(renderer, isMapped ? Surroundings.LightMapOf(renderer) : null);
        draw.Mesh = mesh;
        AddParts(ref draw, mesh, mesh.Indices.Length);
    }

    /// <summary>Makes room for triangles that are rewritten each frame.</summary>
    public GeometryRoom Add(Renderer renderer, Material? material, int vertexCount, int indexCount)
    {
        var part = fresh.Add(vertexCount, indexCount, out var room);
        var draw = new Draw
        {
            Renderer = renderer,
            ReceivesShadows = renderer.ReceiveShadows,
            Ambient = AmbientOn(renderer),
        };
        Place(ref draw, part);
        AddPasses(ref draw, material);
        return room;
    }

    /// <summary>Whether parts of this size, in metres, are smaller than a pixel there.</summary>
    /// <param name="detail">Below 1, larger ones count as too small as well.</param>
    internal bool IsTooSmall(float part, in Bounds place, float detail) =>
        part < texel || Vector3.Distance(place.Centre, eye) - place.Extents.Length() > metreAtOne * detail * part;

    /// <summary>Notes that a mesh is drawn in place of the one for a <see cref="Detail"/> of 1; null is none.</summary>
    internal static void NoteSpared(Mesh? whole, Mesh? drawn) =>
        Graphics.Device?.SparedTriangles += ((whole?.Indices.Length ?? 0) - (drawn?.Indices.Length ?? 0)) / 3;

    internal void AddFresh(Renderer renderer, Mesh mesh, in FreshPart part)
    {
        var draw = DrawOf(renderer);
        Place(ref draw, part);
        AddParts(ref draw, mesh, part.IndexCount);
    }

    /// <summary>Lets a renderer add what it draws. A failure doesn't affect the others.</summary>
    internal void Ask(Renderer renderer)
    {
        try
        {
            renderer.Draw(this);
        }
        catch (Exception error)
        {
            Log.Exception(error, renderer);
        }
    }

    /// <param name="shadowTexel">The side of a texel in the target shadow map, in metres.</param>
    /// <param name="together">
    /// Writes each mesh in world space, so that all share a call. Worthwhile for what is drawn once and then kept.
    /// </param>
    internal void Begin(Camera camera, bool forShadows, float shadowTexel = 0, bool together = false)
    {
        this.together = together;
        texel = shadowTexel;
        Camera = camera;
        ForShadows = forShadows;
        Count = 0;
        IsLit = false;
        eye = camera.Transform.Position;
        var lens = camera.ProjectionMatrix;
        metreAtOne = lens.M34 == 0 ? float.PositiveInfinity : camera.DrawnArea.Height / 2 * lens.M22;
        metreAtOne *= Graphics.Device is { Fine: true } ? Quality.DetailBias : MathF.Min(Quality.DetailBias, 1);
        if (forShadows)
            metreAtOne = MathF.Min(metreAtOne, FinestShadows);
        Detail = together ? 1 : Graphics.Device?.Detail ?? 1; // what is kept until something changes is drawn whole
        ambient = Surroundings.Ambient;
        measured = !forShadows && Surroundings.Probes is { probes.Count: > 0 } probes && probes.Alive() ? probes : null;
        var sort = camera.TransparencySort;
        byDistance = sort == TransparencySort.Distance || (sort == TransparencySort.Default && !camera.Orthographic);
        away = sort == TransparencySort.Axis ? camera.TransparencySortAxis : camera.Transform.Forward;
    }

    internal void Sort()
    {
        Array.Sort(keys, order, 0, Count);
        if (ForShadows)
            return;
        SettleTies();
        if (Camera.Orthographic)
            GatherAlike();
    }

    /// <summary>Separates what lies within the region of sharp shadows from the rest.</summary>
    internal void Split(in ShadowFocus focus)
    {
        var sharp = new Bounds(focus.Centre, new Vector3(focus.Radius));
        for (var i = 0; i < Count; i++)
        {
            if (draws[i].Renderer is not { } renderer || renderer.seen.Intersects(sharp))
                continue;
            draws[i].Far = true;
            if (keys[i] >> 48 <= Shader.LastOpaqueQueue)
                keys[i] |= FarBit;
        }
    }

    /// <summary>Clears the list, so that it keeps no objects alive.</summary>
    internal void End()
    {
        Array.Clear(draws, 0, Count);
        Count = 0;
    }

    Colour AmbientOn(Renderer renderer) =>
        measured == null || renderer.LightProbes == ProbeUsage.Off
            ? ambient
            : measured.At(renderer.ProbeAnchor.Alive() ? renderer.ProbeAnchor.Position : renderer.seen.Centre);

    Draw DrawOf(Renderer renderer, Texture2D? lightMap = null)
    {
        var toWorld = renderer.Transform.LocalToWorld;
        return new Draw
        {
            Renderer = renderer,
            ToWorld = toWorld,
            Mirrored = toWorld.GetDeterminant() < 0,
            ReceivesShadows = renderer.ReceiveShadows,
            Ambient = lightMap == null ? AmbientOn(renderer) : ambient,
            LightMap = lightMap,
            LightMapArea = renderer.LightMapArea,
        };
    }

    void AddMoved(Renderer renderer, Mesh mesh)
    {
        var part = fresh.Add(mesh.Vertices.Length, mesh.Indices.Length, out var room);
        MeshPacking.Write(mesh, renderer.Transform.LocalToWorld, room.Vertices);
        mesh.Indices.CopyTo(room.Indices);
        AddFresh(renderer, mesh, part);
    }

    static void Place(ref Draw draw, in FreshPart part)
    {
        draw.FirstVertex = part.FirstVertex;
        draw.FirstIndex = part.FirstIndex;
        draw.IndexCount = part.IndexCount;
    }

    void AddParts(ref Draw draw, Mesh mesh, int indexCount)
    {
        var materials = draw.Renderer!.MaterialSlots;
        var start = draw.FirstIndex;
        if (mesh.SubMeshes.Length == 0 || (ForShadows && AllOpaque(materials)))
        {
            draw.IndexCount = indexCount;
            AddPasses(ref draw, materials.IsEmpty ? null : materials[0]);
            return;
        }
        for (var i = 0; i < mesh.SubMeshes.Length; i++)
        {
            draw.FirstIndex = start + mesh.SubMeshes[i].FirstIndex;
            draw.IndexCount = mesh.SubMeshes[i].IndexCount;
            AddPasses(ref draw, i < materials.Length ? materials[i] : null);
        }
    }

    static bool AllOpaque(ReadOnlySpan<Material?> materials)
    {
        foreach (var material in materials)
        {
            if (!material.Alive() || material.RenderQueue > Shader.LastOpaqueQueue)
                return false;
        }
        return true;
    }

    void AddPasses(ref Draw draw, Material? material)
    {
        if (draw.IndexCount == 0)
            return;
        if (!material.Alive() || material.Shader is not { } shader)
            return; // an empty slot draws nothing
        if (ForShadows)
        {
            if (material.RenderQueue <= Shader.LastOpaqueQueue)
                Add(draw, (uint)(draw.Mesh?.InstanceId ?? 0));
            return;
        }
        draw.Material = material;
        IsLit |= shader.IsLit;
        var passes = shader.Passes;
        for (draw.Pass = 0; draw.Pass < passes.Count; draw.Pass++)
            Add(draw, KeyOf(draw, material, material.RenderQueue + passes[draw.Pass].Queue));
    }

    /// <summary>Adds the background: drawn after everything that hides it, before anything blends with it.</summary>
    internal void AddBackground(Material material, Mesh mesh)
    {
        var draw = new Draw
        {
            Material = material,
            Mesh = mesh,
            IndexCount = mesh.Indices.Length,
        };
        IsLit |= material.Shader!.IsLit;
        Add(draw, ((ulong)Shader.LastOpaqueQueue << 48) | (ulong.MaxValue >> 16));
    }

    void Add(in Draw draw, ulong key)
    {
        if (Count == draws.Length)
        {
            Array.Resize(ref draws, Count * 2);
            Array.Resize(ref keys, Count * 2);
            Array.Resize(ref order, Count * 2);
        }
        draws[Count] = draw;
        keys[Count] = key;
        order[Count] = Count;
        Count++;
    }

    // By queue first. Then blended things go from back to front, and opaque ones by what costs most to change.
    ulong KeyOf(in Draw draw, Material material, int queue)
    {
        var key = (ulong)Math.Clamp(queue, 0, ushort.MaxValue) << 48;
        if (queue > Shader.LastOpaqueQueue)
            return key | Rank(draw.Renderer!) << DistanceBits | ~Ordered(Distance(draw.Renderer!)) >> 32 - DistanceBits;
        return key
            | ((ulong)(material.Shader!.InstanceId & 0x7f) << 40)
            | ((ulong)(material.InstanceId & 0xffff) << 24)
            | (uint)((draw.Mesh?.InstanceId ?? 0) & 0xffffff);
    }

    /// <summary>Six bits for its sorting layer, and sixteen for its order within the layer.</summary>
    static ulong Rank(Renderer renderer)
    {
        var layer = Math.Clamp(renderer.SortingLayer, -32, 31) + 32;
        var place = Math.Clamp(renderer.SortingOrder, short.MinValue, short.MaxValue) - short.MinValue;
        return (uint)(layer << 16 | place);
    }

    float Distance(Renderer renderer)
    {
        var place = renderer.seen.Centre - eye;
        return (byDistance ? place.Length() : Vector3.Dot(place, away)) + renderer.SortingDistance;
    }

    /// <summary>Bits that sort like the number. The last ones are cleared, as they only hold rounding errors.</summary>
    static uint Ordered(float value)
    {
        var bits = BitConverter.SingleToUInt32Bits(value);
        bits = (bits & 0x80000000) != 0 ? ~bits : bits | 0x80000000;
        return (bits + 0x20) & ~0x3fu;
    }

    /// <summary>Sorts things at equal distances: parents first, then children in order.</summary>
    void SettleTies()
    {
        for (var i = 0; i < Count; i++)
        {
            if (keys[i] >> 48 <= Shader.LastOpaqueQueue)
                continue;
            var end = i + 1;
            while (end < Count && keys[end] == keys[i])
                end++;
            if (end - i > 1)
                SortByPlaceInScene(i, end);
            i = end - 1;
        }
    }

    void SortByPlaceInScene(int start, int end)
    {
        SceneOrder.Refresh();
        for (var i = start; i < end; i++)
            keys[i] = ((ulong)draws[order[i]].Renderer!.Transform.sceneOrder << 32) | (uint)order[i];
        Array.Sort(keys, order, start, end - start);
    }
}
