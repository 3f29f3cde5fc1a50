/// <summary>
/// Implemented by singletons that take part when the game boots. The shell waits for what they return; most have
/// something to do at a few of these moments only.
/// </summary>
public interface IGameFlow
{
    UlvarYieldInstruction? OnBootStart(int bootCount) => null;

    /// <summary>The boot failed and begins again.</summary>
    UlvarYieldInstruction? OnBootRetry(int attempt) => null;

    void OnBootComplete(int bootCount) { }

    UlvarYieldInstruction? OnHotTweakReload() => null;

    UlvarYieldInstruction? OnProfileReady(int bootCount) => null;

    UlvarYieldInstruction? OnEarlyTweakLoaded() => null;

    void OnNetworkErrorRestart() { }
}
