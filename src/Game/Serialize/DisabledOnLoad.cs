namespace Ulvar;

/// <summary>Marks a root object that stays inactive when its scene is shown, until somebody asks for it.</summary>
public class DisabledOnLoad : ScriptComponent;
