/// <summary>Loads one kind of game asset and makes copies of it. Each load is matched by an unload.</summary>
public interface IGameAssetFactory
{
    /// <summary>Null while nothing is loaded.</summary>
    SceneObject? Prefab { get; }

    bool AssetExists { get; }

    /// <summary>Returns what to wait for.</summary>
    UlvarYieldInstruction Load();

    UlvarYieldInstruction Unload();

    /// <summary>A new copy; null if nothing is loaded.</summary>
    IGameAssetInstance? Instantiate();

    /// <summary>A new copy that is inactive from the start.</summary>
    IGameAssetInstance? InstantiateDisabled();

    /// <summary>Gives a copy the colours of a named set.</summary>
    void ApplyMaterialColours(IGameAssetInstance instance, string colourSet) { }

    /// <summary>The pool for the copies; null if they aren't pooled.</summary>
    PoolObject? WarmUpPool() => null;

    /// <summary>Releases what the factory keeps for later.</summary>
    void Release() { }
}
