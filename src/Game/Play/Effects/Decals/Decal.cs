/// <summary>A picture that is laid on whatever lies in its object's box, which spans one unit and looks along z.</summary>
public sealed class Decal : ScriptComponent
{
    public int devCapsPerfLevel; // slower devices do without it
    public Material? material;
    public Sprite? sprite;
    public float maxAngle = 180; // degrees; surfaces that are turned farther away from it stay bare
    public float pushDistance = 0.009f; // off the surface, in the box's own measure

    /// <summary>Cuts the picture out of the level's surfaces where the box is now.</summary>
    /// <param name="batched">Adds it to the marks of the level for good; otherwise its own object shows it.</param>
    public void BuildDecal(bool batched)
    {
        if (DeviceSettings.DeviceCapsPerfLevel < devCapsPerfLevel)
            return;
        if (!batched)
            BuildOwnMesh();
        else if (material.Alive() && sprite.Alive())
            DecalManager.Instance.Add(this);
    }

    /// <summary>The box in the world that holds its own.</summary>
    public Bounds GetBounds() => new Bounds(Vector3.Zero, new Vector3(0.5f)).Transformed(Transform.LocalToWorld);

    protected override void OnDestroyed() => Get<MeshHolder>()?.Mesh?.Destroy();

    void BuildOwnMesh()
    {
        var holder = SceneObject.GetOrAdd<MeshHolder>();
        SceneObject.GetOrAdd<MeshRenderer>().SharedMaterial = material;
        if (!material.Alive() || !sprite.Alive())
        {
            holder.Mesh = null;
            return;
        }
        var builder = new DecalBuilder();
        foreach (var surface in DecalManager.Instance.GetAffectedObjects(GetBounds()))
            builder.BuildDecalForObject(this, surface, Matrix4x4.Identity);
        if (builder.IsEmpty)
            return;
        holder.Mesh?.Destroy();
        holder.Mesh = builder.CreateMesh();
    }
}
