namespace Ulvar;

/// <summary>Says which link has made the copy that its object belongs to. Editors write it.</summary>
public sealed class PrefabInstanceID : ScriptComponent
{
    public PrefabLink? prefabLink;
}
