/// <summary>The shared handle of one asset path; a routine can wait for its load.</summary>
public sealed class AssetRef : UlvarYieldInstruction
{
    /// <summary>None while nothing is loaded, or when the load failed.</summary>
    public EngineObject? Asset { get; private set; }
}
