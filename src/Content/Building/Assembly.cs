namespace Vaskel.Content;

/// <summary>
/// An object while it is being put together. Its shapes become one mesh with a part for each material, and a second
/// mesh for the view from afar if some of them belong to only one of the two.
/// </summary>
sealed class Assembly(SceneObject item)
{
    readonly List<Surface> surfaces = [];
    readonly List<Corner> solid = [];
    bool differsFromAfar;

    public SceneObject Object => item;

    /// <summary>Whether bullets and bodies meet the object.</summary>
    public bool Solid { get; set; }

    /// <summary>The size in metres of parts that don't show from afar; null for the usual size.</summary>
    public float? SmallPart { get; set; }

    public ShadowCasting ShadowCasting { get; set; } = ShadowCasting.On;

    /// <summary>From where the shapes that are added next can be seen.</summary>
    public Sight Sight { get; set; } = Sight.Any;

    public void Add(Shape shape, in Matrix4x4 place)
    {
        var near = shape.Material ?? Surfaces.Plain;
        var far = Surfaces.FromAfar(near);
        if (Sight != Sight.Afar)
            shape.CopyTo(SurfaceOf(near).Near, place);
        if (Sight != Sight.Near)
            shape.CopyTo(SurfaceOf(far).Far, place);
        differsFromAfar |= Sight != Sight.Any || far != near;
    }

    public void AddSolid(Shape shape, in Matrix4x4 place) => shape.CopyTo(solid, place);

    public void Finish()
    {
        if (surfaces.Count > 0)
        {
            var holder = item.Add<MeshHolder>();
            holder.Mesh = Meshes.Make(item.Name, [.. surfaces.Select(surface => surface.Near)]);
            if (differsFromAfar)
                holder.FarMesh = Meshes.Make($"{item.Name} from afar", [.. surfaces.Select(surface => surface.Far)]);
            else if (SmallPart is { } size)
                holder.FarMesh = Meshes.Coarse(holder.Mesh, size);
            holder.SmallPart = SmallPart ?? holder.SmallPart;
            var renderer = item.Add<MeshRenderer>();
            renderer.SharedMaterials = [.. surfaces.Select(surface => surface.Material)];
            renderer.ShadowCasting = ShadowCasting;
        }
        if (Solid)
            item.Add<MeshCollider>().Mesh = SolidMesh();
    }

    Surface SurfaceOf(Material material)
    {
        var surface = surfaces.Find(entry => entry.Material == material);
        if (surface == null)
            surfaces.Add(surface = new Surface(material));
        return surface;
    }

    Mesh? SolidMesh()
    {
        if (solid.Count > 0)
            return Meshes.Make($"{item.Name} solid", solid);
        var hard = surfaces.FindAll(surface => Surfaces.IsHard(surface.Material));
        return hard.Count == surfaces.Count
            ? item.Get<MeshHolder>()?.Mesh
            : Meshes.Make($"{item.Name} solid", [.. hard.Select(surface => surface.Near)]);
    }

    sealed record Surface(Material Material)
    {
        public List<Corner> Near { get; } = [];

        public List<Corner> Far { get; } = [];
    }
}

/// <summary>From where something can be seen.</summary>
enum Sight
{
    Any,
    Near,
    Afar,
}
