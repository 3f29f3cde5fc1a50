using Ulvar;

/// <summary>A part of a scene that missions show or hide by its object's name.</summary>
public sealed class SceneSection : DisabledOnLoad;
