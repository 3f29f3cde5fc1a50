/// <summary>
/// Implemented by singletons that take part in the boot. The shell waits for what they return. Most only need a few of
/// these moments.
/// </summary>
public interface IGameFlow
{
    UlvarYieldInstruction? OnBootStart(int bootCount) => null;

    /// <summary>Called when the boot has failed and starts again.</summary>
    UlvarYieldInstruction? OnBootRetry(int attempt) => null;

    void OnBootComplete(int bootCount) { }

    UlvarYieldInstruction? OnHotTweakReload() => null;

    UlvarYieldInstruction? OnProfileReady(int bootCount) => null;

    UlvarYieldInstruction? OnEarlyTweakLoaded() => null;

    void OnNetworkErrorRestart() { }
}
