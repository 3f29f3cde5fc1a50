using Ulvar;

/// <summary>A part of a scene that missions show or hide by the name of its object.</summary>
public sealed class SceneSection : DisabledOnLoad;
