/// <summary>What an element draws with: its own mesh, a renderer on its object, and a material.</summary>
public sealed class UISurface(UIElement element)
{
    Mesh? mesh;
    MeshHolder? holder;
    MeshRenderer? renderer;
    Material? material;
    Look look;

    /// <summary>Null while the element shows nothing.</summary>
    public Material? Material => material.Alive() ? material : null;

    public bool CastShadows
    {
        get;
        set
        {
            field = value;
            renderer?.CastShadows = value;
        }
    }

    public bool ReceiveShadows
    {
        get;
        set
        {
            field = value;
            renderer?.ReceiveShadows = value;
        }
    }

    /// <summary>Whether anything of an element is visible, so that it needs a mesh and a material.</summary>
    public static bool IsSeen(UIElement element, UIClipper.ClipStatus clipStatus) =>
        clipStatus != UIClipper.ClipStatus.Total
        && element.SceneObject.ActiveInHierarchy
        && element.GetIsVisibleInHierarchy();

    /// <summary>Draws with a tinted copy of a material: shared in a group, or private in a negative group.</summary>
    /// <param name="texture">Replaces the material's main texture.</param>
    /// <param name="variant">Stands for whatever else the caller sets on the copy.</param>
    /// <returns>
    /// Whether anything has changed since the last call. If so, the caller has to set its other values again.
    /// </returns>
    public bool Use(Material source, Texture? texture, int batchingGroup, Colour tint, int variant = 0)
    {
        var wanted = new Look(source, texture, batchingGroup, tint, variant);
        if (wanted == look && material.Alive())
            return false;
        Hold(Obtain(wanted), wanted);
        if (texture != null)
            material!.MainTexture = texture;
        material!.SetColour(UIShaders.TintColour, UIShaders.Halved(tint));
        UIShaders.UseVertexColours(material);
        return true;
    }

    /// <summary>Draws with a material as it is. The caller remains its owner.</summary>
    public void Borrow(Material lent)
    {
        if (lent == material)
            return;
        ReleaseMaterial();
        Hold(lent, default);
    }

    /// <summary>Draws the mesh that was built.</summary>
    public void Show(UIMeshBuilder shape)
    {
        mesh ??= new Mesh { Name = element.Name, Dynamic = true };
        shape.WriteTo(mesh);
        if (!renderer.Alive() || !holder.Alive())
            ObtainComponents();
        holder!.Mesh = mesh;
    }

    /// <summary>Shows nothing, and releases the mesh and the material.</summary>
    public void Clear()
    {
        ReleaseMaterial();
        holder?.Mesh = null;
        mesh?.DestroyNow();
        mesh = null;
    }

    /// <summary>Clears it and returns its components, which stay for some frames for the element to reuse.</summary>
    public void Release(bool immediate = false)
    {
        Clear();
        UIManager.ReleaseMeshInfo(element, immediate);
        (holder, renderer) = (null, null);
    }

    Material Obtain(in Look wanted)
    {
        var shared = UIMaterialManager.ShouldBatch(wanted.Group);
        var extra = HashCode.Combine(wanted.Texture?.InstanceId, wanted.Variant);
        if (material.Alive() && wanted.Source == look.Source && wanted.Group == look.Group)
        {
            return shared
                ? UIMaterialManager.ModifySharedMaterial(material, wanted.Group, wanted.Tint, element, extra)
                : material;
        }
        ReleaseMaterial();
        return shared
            ? UIMaterialManager.RetainSharedMaterial(wanted.Source!, wanted.Group, wanted.Tint, element, extra)
            : new Material(wanted.Source!);
    }

    void Hold(Material held, in Look newLook)
    {
        (material, look) = (held, newLook);
        renderer?.SharedMaterial = held;
    }

    void ReleaseMaterial()
    {
        var isOurs = look.Source != null;
        if (material.Alive() && isOurs && !UIMaterialManager.ReleaseSharedMaterial(material, element))
            material.Destroy();
        (material, look) = (null, default);
        renderer?.SharedMaterial = null;
    }

    void ObtainComponents()
    {
        holder = UIManager.ObtainMeshFilter(element);
        renderer = UIManager.ObtainMeshRenderer(element);
        renderer.SharedMaterial = material;
        (renderer.CastShadows, renderer.ReceiveShadows) = (CastShadows, ReceiveShadows);
        renderer.LightProbes = renderer.ReflectionProbes = ProbeUsage.Off;
    }

    /// <param name="Source">Null for a borrowed material.</param>
    readonly record struct Look(Material? Source, Texture? Texture, int Group, Colour Tint, int Variant);
}
