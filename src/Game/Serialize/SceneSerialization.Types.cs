namespace Ulvar;

// The types that documents hold, and their names there.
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

    static readonly Dictionary<string, Type> typesByName = NameTypes();

    static readonly Dictionary<Type, ISceneSerializationType> handlers = ownTypes
        .Where(static type => type.IsSealed && type.IsAssignableTo(typeof(ISceneSerializationType)))
        .Select(static type => (ISceneSerializationType)Activator.CreateInstance(type)!)
        .ToDictionary(static handler => handler.HandledType);

    /// <summary>Finds the game's types, the engine's and the plain values, and never any other.</summary>
    public static Type? TypeFromTypeName(string? name) => typesByName.GetValueOrDefault(name ?? "");

    public static string? TypeNameFromType(Type? type) =>
        type == null ? null
        : TypeFromTypeName(type.Name) == type ? type.Name
        : TypeFromTypeName(type.FullName) == type ? type.FullName
        : null;

    /// <summary>Whether a document may make one: a second manager would take the place of the game's own.</summary>
    internal static bool MayBeMade(Type type) =>
        type.IsSubclassOf(typeof(Component))
        && !type.IsSubclassOf(typeof(MonoSingletonBase))
        && type is { IsAbstract: false, ContainsGenericParameters: false }
        && type.GetConstructor(Type.EmptyTypes) != null;

    /// <param name="belongsToUI">An element places and draws its object by itself.</param>
    internal static bool ExcludeComponent(Component component, bool belongsToUI) =>
        !component.Alive()
        || Array.Exists(neverWritten, kind => kind.IsInstanceOfType(component))
        || (belongsToUI && component is Transform or Renderer or MeshHolder);

    /// <summary>For what a component holds; none for one that is written field by field.</summary>
    internal static ISceneSerializationType? HandlerOf(Component component) =>
        handlers.GetValueOrDefault(component.GetType());

    /// <summary>For a value of a type; none if documents can't hold it.</summary>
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
