/// <summary>The shared handle of one asset path; a routine can wait for its load.</summary>
public sealed class AssetRef : UlvarYieldInstruction
{
    int references;

    /// <summary>None while nothing is loaded, or when the load failed.</summary>
    public EngineObject? Asset { get; private set; }

    /// <summary>Gives back one use of the asset; the last one lets go of it.</summary>
    /// <returns>False when nobody used it.</returns>
    public bool UnloadAsset()
    {
        if (references == 0)
            return false;
        if (--references == 0)
            Asset = null;
        return true;
    }

    internal void Load(string path)
    {
        references++;
        Asset ??= Resources.Load(path, typeof(EngineObject));
    }
}
