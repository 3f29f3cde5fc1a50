/// <summary>Loads one kind of game asset and makes copies of it. Each load is matched by an unload.</summary>
public interface IGameAssetFactory
{
    /// <summary>None while nothing is loaded.</summary>
    SceneObject? Prefab { get; }

    bool AssetExists { get; }

    /// <summary>Answers what to wait for.</summary>
    UlvarYieldInstruction Load();

    UlvarYieldInstruction Unload();

    /// <summary>A new copy; none if nothing is loaded.</summary>
    IGameAssetInstance? Instantiate();

    /// <summary>A new copy that is inactive from the start.</summary>
    IGameAssetInstance? InstantiateDisabled();

    /// <summary>Gives a copy the colours of a named set.</summary>
    void ApplyMaterialColours(IGameAssetInstance instance, string colourSet) { }

    /// <summary>What pools the copies; none if they aren't pooled.</summary>
    PoolObject? WarmUpPool() => null;

    /// <summary>Lets go of what it keeps for later.</summary>
    void Release() { }
}
