namespace Ulvar.PrefabLinkInternals;

/// <summary>
/// Refers to a component inside the instance of a link or of a nested link. Names and types are stored as hashes.
/// </summary>
public class PrefabReferenceInfo
{
    public int prefabLinkHash; // of the link whose instance contains the target
    public int prefabGuid; // the name of the target's object, if it has no file id
    public int fileID; // of the target in that instance; 0 to find it by name
}
