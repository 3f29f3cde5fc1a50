namespace Ulvar;

/// <summary>Texts that links mention so often that they needn't bring them.</summary>
static class PrefabLinkGlobals
{
    public static readonly string[] PrefabLinkGlobalAssemblies =
    [
        "Animator",
        "Camera",
        "Light",
        "RigidBody",
        "Transform",
        "MeshRenderer",
        "MeshHolder",
        "MeshCollider",
        "BoxCollider",
        "CapsuleCollider",
        "SkinnedRenderer",
    ];

    public static readonly string[] PrefabLinkGlobalStrings =
    [
        "enabled",
        "EditorOnly",
        "localPosition",
        "localRotation",
        "localScale",
        "castShadows",
        "shadowCastingMode",
        "lightmapIndex",
        "lightmapTilingOffset",
        "lightmapScaleOffset",
        "receiveShadows",
        "useLightProbes",
        "m_ScaleInLightmap",
        "materials[0]",
        "convex",
        "isTrigger",
        "material",
        "mesh",
        "smoothSphereCollisions",
        "size",
        "center",
        "radius",
        "height",
        "direction",
    ];

    /// <summary>As old links have them.</summary>
    public static readonly string[] PrefabLinkGlobalStrings_Legacy =
    [
        "Enabled",
        "LocalPosition",
        "LocalRotation",
        "LocalScale",
        "CastShadows",
        "LightmapIndex",
        "LightmapTilingOffset",
        "ReceiveShadows",
        "UseLightProbes",
        "Convex",
        "IsTrigger",
        "Material",
        "Mesh",
        "SmoothSphereCollisions",
    ];
}
