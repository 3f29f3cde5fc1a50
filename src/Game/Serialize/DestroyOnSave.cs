namespace Ulvar;

/// <summary>Marks an object that exists only while the game runs: whoever stores a scene leaves it out.</summary>
public sealed class DestroyOnSave : ScriptComponent;
