namespace Ulvar;

/// <summary>Marks the root of a template, and identifies its components by numbers that never change.</summary>
public sealed class PrefabRoot : ScriptComponent
{
    public int[] fileIDs = [];
    public Component?[] fileComponents = []; // each at the index that is its number
    public int prefabGuid; // of the template itself

    public Component? FindComponent(int fileID)
    {
        var index = Array.IndexOf(fileIDs, fileID);
        return index < 0 ? null : fileComponents[index];
    }

    /// <summary>The component's number; 0 if it has none.</summary>
    public int FindFileID(Component component)
    {
        var index = Array.IndexOf(fileComponents, component);
        return index < 0 ? 0 : fileIDs[index];
    }
}
