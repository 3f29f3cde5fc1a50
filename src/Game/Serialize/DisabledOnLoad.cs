namespace Ulvar;

/// <summary>Marks a root object that stays inactive when its scene is shown, until it is needed.</summary>
public class DisabledOnLoad : ScriptComponent;
