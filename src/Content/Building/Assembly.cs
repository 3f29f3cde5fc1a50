namespace Vaskel.Content;

/// <summary>An object while it is put together: its shapes become one mesh, with a part for each material.</summary>
sealed class Assembly(SceneObject item)
{
    readonly List<(Material Material, List<Corner> Corners)> surfaces = [];
    readonly List<Corner> solid = [];

    public SceneObject Object => item;

    /// <summary>Whether bullets and bodies meet the object.</summary>
    public bool Solid { get; set; }

    public void Add(Shape shape, in Matrix4x4 place)
    {
        var material = shape.Material ?? Surfaces.Plain;
        var surface = surfaces.Find(entry => entry.Material == material).Corners;
        if (surface == null)
            surfaces.Add((material, surface = []));
        shape.CopyTo(surface, place);
    }

    public void AddSolid(Shape shape, in Matrix4x4 place) => shape.CopyTo(solid, place);

    public void Finish()
    {
        if (surfaces.Count > 0)
        {
            var mesh = Meshes.Make(item.Name, [.. surfaces.Select(surface => surface.Corners)]);
            item.Add<MeshHolder>().Mesh = mesh;
            item.Add<MeshRenderer>().SharedMaterials = [.. surfaces.Select(surface => surface.Material)];
        }
        if (Solid)
            item.Add<MeshCollider>().Mesh = SolidMesh();
    }

    Mesh? SolidMesh()
    {
        if (solid.Count > 0)
            return Meshes.Make($"{item.Name} solid", solid);
        var hard = surfaces.Where(surface => Surfaces.IsHard(surface.Material)).ToArray();
        return hard.Length == surfaces.Count
            ? item.Get<MeshHolder>()?.Mesh
            : Meshes.Make($"{item.Name} solid", [.. hard.Select(surface => surface.Corners)]);
    }
}
