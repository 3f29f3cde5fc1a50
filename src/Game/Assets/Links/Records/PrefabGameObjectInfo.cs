namespace Ulvar.PrefabLinkInternals;

/// <summary>An object that a link adds to its instance, below the object of the component that the reference finds.</summary>
public sealed class PrefabGameObjectInfo : PrefabReferenceInfo
{
    public SceneObject? gameObject;
}
