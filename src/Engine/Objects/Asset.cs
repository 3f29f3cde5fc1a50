namespace Vaskel;

/// <summary>An engine object outside the scene that can be shared: a mesh, a material, a sound, a record.</summary>
public abstract class Asset : EngineObject
{
    protected Asset() => LoadedAssets.Add(this);

    public override string Name { get; set; } = "";

    internal override void Remove()
    {
        destroyed = true;
        LoadedAssets.Forget(this);
        OnReleased();
    }

    /// <summary>Frees what the asset holds outside managed memory.</summary>
    protected virtual void OnReleased() { }
}
