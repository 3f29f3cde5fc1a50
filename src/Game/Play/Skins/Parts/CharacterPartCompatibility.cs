using Ulvar;

/// <summary>On a part: names the pieces that other parts may hide, and those that it hides itself.</summary>
public sealed class CharacterPartCompatibility : Component
{
    public List<PartMarker> markedParts = [];
    public List<string> excludeParts = [];

    /// <summary>Shows every piece of a character that no other part excludes.</summary>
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

/// <summary>A named piece of a part.</summary>
public sealed class PartMarker
{
    public string partID = "";
    public PrefabLink? partPrefabLink; // its object and everything below it make up the piece

    public void Show(bool show)
    {
        foreach (var renderer in partPrefabLink?.SceneObject.GetAllBelow<Renderer>(includeInactive: true) ?? [])
        {
            renderer.Enabled = show;
            renderer.Get<DRCM>()?.Enabled = show;
        }
    }
}
