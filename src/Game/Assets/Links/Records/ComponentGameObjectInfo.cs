namespace Ulvar.PrefabLinkInternals;

/// <summary>Settings that a link applies to an object of its instance.</summary>
public sealed class ComponentGameObjectInfo : PrefabReferenceInfo
{
    public ComponentGameObjectFlags componentGameObjectFlags;
    public int layer;
    public int tagStringReference;
    public int staticEditorFlags; // this field and the next are for editors
    public int navMeshLayer;
}

/// <summary>The object settings that a link changes.</summary>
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
