namespace Ulvar.PrefabLinkInternals;

/// <summary>
/// Points at a component inside the instance of a link, or of a link within it. Names and types are stored as the hashes
/// of their texts.
/// </summary>
public class PrefabReferenceInfo
{
    public int prefabLinkHash; // of the link whose instance has the target
    public int prefabGuid; // the name of the target's object, if it has no file id
    public int fileID; // of the target in that instance; 0 to find it by name
}
