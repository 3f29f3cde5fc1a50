namespace Ulvar;

/// <summary>Stands on the root of a template, and knows its components by numbers that never change.</summary>
public sealed class PrefabRoot : ScriptComponent
{
    public int[] fileIDs = [];
    public Component?[] fileComponents = []; // at the same places as their numbers
    public int prefabGuid; // of the template itself

    public Component? FindComponent(int fileID)
    {
        var index = Array.IndexOf(fileIDs, fileID);
        return index < 0 ? null : fileComponents[index];
    }

    /// <summary>0 for a component that has no number.</summary>
    public int FindFileID(Component component)
    {
        var index = Array.IndexOf(fileComponents, component);
        return index < 0 ? 0 : fileIDs[index];
    }
}
