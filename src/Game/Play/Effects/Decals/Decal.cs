/// <summary>A picture projected onto whatever lies in its object's box, which is one unit wide and faces z.</summary>
public sealed class Decal : ScriptComponent
{
    public int devCapsPerfLevel; // slower devices don't show it
    public Material? material;
    public Sprite? sprite;
    public float maxAngle = 180; // degrees; surfaces turned farther away from the decal stay bare
    public float pushDistance = 0.009f; // distance from the surface, in units of the box

    /// <summary>Cuts the picture out of the level's surfaces at the box's present place.</summary>
    /// <param name="batched">Adds it to the level's marks for good; otherwise its own object shows it.</param>
    public void BuildDecal(bool batched)
    {
        if (DeviceSettings.DeviceCapsPerfLevel < devCapsPerfLevel)
            return;
        if (!batched)
            BuildOwnMesh();
        else if (material.Alive() && sprite.Alive())
            DecalManager.Instance.Add(this);
    }

    /// <summary>The world-aligned box around the decal's own box.</summary>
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
