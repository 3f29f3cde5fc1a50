/// <summary>A factory that callers can wait for while it loads or unloads.</summary>
public abstract class AssetFactoryBase(string id) : UlvarYieldInstruction($"AssetFactoryBase : {id}");
