/*
 * Supplies links with texts that they store only as hashes, and with delegates that reach
 * component properties. PrefabLink joins the three arrays with the project's own list into one
 * dictionary keyed by hash, and reading the arrays triggers the static constructor. The
 * constructor hands DelegateSupport two kinds of setter adapters: one for a pair of class and
 * value type, which receives the setter at each call, and one for a named property, which has its
 * setter built in. Both take plain objects and cast them, so a wrong type fails when a property is
 * set, not at registration.
 */
namespace Ulvar;

/// <summary>What links often need: common texts, and direct calls for the properties that they set.</summary>
static class PrefabLinkGlobals
{
    /// <summary>
    /// PrefabLink.FindOrAdd turns a stored type hash back into one of these component type names.
    /// TextOf looks here before it reads a link's own stringPool.
    /// </summary>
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

    /// <summary>
    /// Texts are found by the hash of their content, so their order is free, but an edited text no
    /// longer answers to the hash in stored links. A text may occur only once across all the pooled
    /// arrays: PrefabLink uses ToDictionary, which throws on a repeated key and would break every
    /// text look-up.
    /// </summary>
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

    /// <summary>The texts for old links.</summary>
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

    // Runs when a link first looks up a text, and so before any link sets a property.
    static PrefabLinkGlobals()
    {
        // One pair can serve several properties: Transform with Vector3 fits both LocalPosition
        // and LocalScale.
        RegisterSetters<Transform, Vector3>();
        RegisterSetters<Transform, Quaternion>();
        RegisterSetters<Renderer, bool>();
        RegisterSetters<ParticleSystem, bool>();
        RegisterSetters<Collider, bool>();
        RegisterSetters<Collider, float>();
        RegisterSetters<MeshCollider, bool>();
        // Mesh is a class, so a null value passes the cast and reaches the setter; for the value
        // types here, null throws.
        RegisterSetters<MeshCollider, Mesh>();
        RegisterSetters<UIElement, Vector2>();
        RegisterSetters<UIElement, Vector3>();

        // The key comes from nameof, so renaming a property also changes the name it is registered
        // under.
        Register<Transform, Vector3>(nameof(Transform.LocalPosition), (item, value) => item.LocalPosition = value);
        Register<Transform, Quaternion>(nameof(Transform.LocalRotation), (item, value) => item.LocalRotation = value);
        Register<Transform, Vector3>(nameof(Transform.LocalScale), (item, value) => item.LocalScale = value);
        Register<Renderer, bool>(nameof(Renderer.ReceiveShadows), (item, value) => item.ReceiveShadows = value);
        Register<Renderer, ShadowCasting>(nameof(Renderer.ShadowCasting), (item, value) => item.ShadowCasting = value);
        Register<Renderer, bool>(nameof(Renderer.CastShadows), (item, value) => item.CastShadows = value);
        Register<Component, bool>(nameof(Component.Enabled), (item, value) => item.Enabled = value);
        Register<Collider, bool>(nameof(Collider.IsTrigger), (item, value) => item.IsTrigger = value);
        Register<BoxCollider, Vector3>(nameof(BoxCollider.Size), (item, value) => item.Size = value);
        Register<BoxCollider, Vector3>(nameof(BoxCollider.Centre), (item, value) => item.Centre = value);
        Register<UIImage, Colour>(nameof(UIImage.TintColour), (item, value) => item.TintColour = value);
        Register<UIBorder, Colour>(nameof(UIBorder.Colour), (item, value) => item.Colour = value);
        Register<UITextBlock, Colour>(nameof(UITextBlock.FontColour), (item, value) => item.FontColour = value);
        // The value must be a boxed float, since unboxing doesn't convert an int or a double.
        // PrefabLink.ValueOf gives that for a float member: the word 1056964608 becomes 0.5.
        Register<Light, float>(nameof(Light.Intensity), (item, value) => item.Intensity = value);

        // The getters ignore their arguments and return the value as an object.
        DelegateSupport.RegisterGetMethod<UIImage>(nameof(UIImage.TintColour), (item, _) => ((UIImage)item).TintColour);
        DelegateSupport.RegisterGetMethod<UIBorder>(nameof(UIBorder.Colour), (item, _) => ((UIBorder)item).Colour);
        DelegateSupport.RegisterGetMethod<UITextBlock>(
            nameof(UITextBlock.FontColour),
            (item, _) => ((UITextBlock)item).FontColour
        );
        DelegateSupport.RegisterGetMethod<Light>(nameof(Light.Intensity), (item, _) => ((Light)item).Intensity);
    }

    /// <summary>Registers all setters that a class declares for one type of value.</summary>
    static void RegisterSetters<T, TValue>() =>
        DelegateSupport.RegisterActionType<T, TValue>(
            static (target, arguments, setter) =>
            {
                ((Action<T, TValue>)setter)((T)target, (TValue)arguments[0]!);
                // The setter is an Action without a result, but the adapter must return something.
                return null;
            }
        );

    /// <summary>Registers the setter of one property.</summary>
    static void Register<T, TValue>(string property, Action<T, TValue> set) =>
        DelegateSupport.RegisterSetMethod<T>(
            property,
            (target, arguments) =>
            {
                set((T)target, (TValue)arguments[0]!);
                return null;
            }
        );
}
