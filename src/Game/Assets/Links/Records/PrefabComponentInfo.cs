namespace Ulvar.PrefabLinkInternals;

/// <summary>A component that a link changes, or adds.</summary>
public sealed class PrefabComponentInfo : PrefabReferenceInfo
{
    public int typeReference;
    public bool create; // on the object of the component that the reference finds
}
