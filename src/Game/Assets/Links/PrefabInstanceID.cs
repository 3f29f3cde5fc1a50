namespace Ulvar;

/// <summary>Identifies the link that created the copy to which its object belongs. Written by editors.</summary>
public sealed class PrefabInstanceID : ScriptComponent
{
    public PrefabLink? prefabLink;
}
