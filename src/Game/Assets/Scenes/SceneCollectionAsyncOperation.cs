/// <summary>Waits for the scenes of a collection to load or unload.</summary>
public sealed class SceneCollectionAsyncOperation(string groupID) : UlvarYieldInstruction($"SceneCollection {groupID}");
