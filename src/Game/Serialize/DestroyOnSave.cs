namespace Ulvar;

/// <summary>Marks an object that exists only while the game runs, and is left out when a scene is stored.</summary>
public sealed class DestroyOnSave : ScriptComponent;
