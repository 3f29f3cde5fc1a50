namespace Ulvar;

// The types that documents can contain, and their names there.
public static partial class SceneSerialization
{
    static readonly Type[] ownTypes =
    [
        .. typeof(SceneSerialization).Assembly.GetTypes(),
        .. typeof(Component).Assembly.GetTypes(),
    ];

    static readonly Type[] neverWritten =
    [
        typeof(SceneSerializer),
        typeof(SceneSerializerHint),
        typeof(UICollisionPlane),
        typeof(PrefabRoot),
        typeof(PrefabInstanceID),
    ];

    // Includes all derived classes. The game's other components start it up, replace its own, or need a mission.
    static readonly Type[] partsOfLayouts =
    [
        typeof(Transform),
        typeof(Camera),
        typeof(Light),
        typeof(MeshHolder),
        typeof(MeshRenderer),
        typeof(ParticleSystem),
        typeof(ParticleRenderer),
        typeof(UIElement),
        typeof(UIBinding),
        typeof(UIButtonFeedback),
        typeof(UIControlStateModifier),
        typeof(EaseScaleIn),
        typeof(UI3DScaler),
        typeof(UI3DUniformScaler),
        typeof(UIButtonFadeIn),
        typeof(UIFader),
        typeof(UIOpacity),
        typeof(UIRandomOffset),
        typeof(UIRotate3D),
        typeof(UIScaler),
        typeof(UITextBlockMorpher),
        typeof(UITextBlockNumberGen),
        typeof(UITextBlockTime),
        typeof(UITextTyper),
        typeof(UIRenderqueue),
        typeof(UIForceRenderqueue),
        typeof(UIMaterialReplace),
        typeof(UISetMaterialUIScale),
        typeof(XUIBuffedIcon),
        typeof(XUIButtonHelper),
        typeof(XUIPurchaseButton),
        typeof(OfferController),
        typeof(XUIProgressBar),
        typeof(XUINotifyIcon),
        typeof(SetChildrenActiveFromParentUIElementVisibility),
        typeof(OffsetXInClippedViewport),
        typeof(RatioFix),
        typeof(UICamera),
        typeof(UICopyCameraSettingsFromParent),
        typeof(UICommodityCameraPositioner),
        typeof(WorldToUISpace),
        typeof(ParticleUnscaledTime),
        typeof(SoundOnAppearing),
        typeof(CardMotionSway),
        typeof(ModelStage),
        typeof(GraphController),
        typeof(TimelineController),
        typeof(TimelineThread),
        typeof(TimelineEvent),
        typeof(TimelineRange),
        typeof(TimelineJump),
        typeof(TimelineEventData),
        typeof(TimelineEventSound),
        typeof(TimelineEventBroadcastMessage),
        typeof(TimelineEventHandlerGeneric),
        typeof(TimelineTransformProxy),
        typeof(TimeModifier),
        typeof(PrefabLink),
        typeof(PrefabRoot),
        typeof(PrefabInstanceID),
    ];

    static readonly Dictionary<string, Type> typesByName = NameTypes();

    static readonly Dictionary<Type, ISceneSerializationType> handlers = ownTypes
        .Where(static type => type.IsSealed && type.IsAssignableTo(typeof(ISceneSerializationType)))
        .Select(static type => (ISceneSerializationType)Activator.CreateInstance(type)!)
        .ToDictionary(static handler => handler.HandledType);

    /// <summary>Finds the game's types, the engine's and plain values, but no others.</summary>
    public static Type? TypeFromTypeName(string? name) => typesByName.GetValueOrDefault(name ?? "");

    public static string? TypeNameFromType(Type? type) =>
        type == null ? null
        : TypeFromTypeName(type.Name) == type ? type.Name
        : TypeFromTypeName(type.FullName) == type ? type.FullName
        : null;

    /// <summary>Rejects the current document unless layouts may contain the type.</summary>
    internal static void DemandPartOfLayouts(Type type)
    {
        if (!IsPartOfLayouts(type))
            throw new InvalidDataException($"A layout may not hold a {type.Name}");
    }

    internal static bool IsPartOfLayouts(Type type) =>
        !type.IsAbstract && Array.Exists(partsOfLayouts, type.IsAssignableTo);

    /// <param name="belongsToUI">Whether the object has an element, which places and draws it.</param>
    internal static bool ExcludeComponent(Component component, bool belongsToUI) =>
        !component.Alive()
        || Array.Exists(neverWritten, kind => kind.IsInstanceOfType(component))
        || (belongsToUI && component is Transform or Renderer or MeshHolder);

    /// <summary>The handler of a component's contents; null if it is written field by field.</summary>
    internal static ISceneSerializationType? HandlerOf(Component component) =>
        handlers.GetValueOrDefault(component.GetType());

    /// <summary>The handler of a type's values; null if documents can't contain them.</summary>
    internal static ISceneSerializationType? HandlerOf(Type type) =>
        handlers.GetValueOrDefault(
            type.IsEnum ? typeof(Enum)
            : type == typeof(SceneObject) || type.IsAssignableTo(typeof(Component)) ? typeof(Component)
            : type
        );

    static Dictionary<string, Type> NameTypes()
    {
        Type[] plain = [typeof(bool), typeof(int), typeof(long), typeof(float), typeof(double), typeof(string)];
        var names = new Dictionary<string, Type>();
        foreach (var type in ownTypes.Concat(plain))
            names.TryAdd(type.FullName!, type);
        foreach (var type in plain.Concat(typeof(Component).Assembly.GetExportedTypes()))
            names.TryAdd(type.Name, type);
        return names;
    }
}
