using Ulvar;

/// <summary>On a part: names pieces of it that other parts may hide, and pieces of others that it hides, as a helmet does hair.</summary>
public sealed class CharacterPartCompatibility : Component
{
    public List<PartMarker> markedParts = [];
    public List<string> excludeParts = [];

    /// <summary>Shows every piece of a character that none of his other parts excludes.</summary>
    public static void UpdateCompatibleParts(SceneObject root)
    {
        var parts = root.GetAllBelow<CharacterPartCompatibility>(includeInactive: true);
        foreach (var part in parts)
        {
            foreach (var marker in part.markedParts)
                marker.Show(!parts.Exists(other => other != part && other.excludeParts.Contains(marker.partID)));
        }
    }
}

/// <summary>A piece of a part that has a name.</summary>
public sealed class PartMarker
{
    public string partID = "";
    public PrefabLink? partPrefabLink; // what is on its object and below is the piece

    public void Show(bool show)
    {
        foreach (var renderer in partPrefabLink?.SceneObject.GetAllBelow<Renderer>(includeInactive: true) ?? [])
        {
            renderer.Enabled = show;
            renderer.Get<DRCM>()?.Enabled = show;
        }
    }
}
