namespace Ulvar.PrefabLinkInternals;

/// <summary>Settings that a link gives to an object of its instance.</summary>
public sealed class ComponentGameObjectInfo : PrefabReferenceInfo
{
    public ComponentGameObjectFlags componentGameObjectFlags;
    public int layer;
    public int tagStringReference;
    public int staticEditorFlags; // this one and the next are for editors
    public int navMeshLayer;
}

/// <summary>Which settings of an object a link changes.</summary>
[Flags]
public enum ComponentGameObjectFlags
{
    hasActiveEnabled = 1,
    hasActiveDisabled = 2,
    hasLayer = 4,
    hasTag = 8,
    hasStaticEditorFlags = 16,
    hasNavMeshLayer = 32,
}
