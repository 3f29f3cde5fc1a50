namespace Ulvar;

/// <summary>Finds the types that stored graphs name: only harmless ones, as graphs also come from the server.</summary>
public static class GraphHelper
{
    static readonly Type[] plainValues =
    [
        typeof(float),
        typeof(int),
        typeof(bool),
        typeof(string),
        typeof(Vector2),
        typeof(Vector3),
        typeof(Vector4),
        typeof(Quaternion),
        typeof(Colour),
        typeof(GraphNodeConnector.EaseEvent),
    ];

    static readonly Dictionary<string, Type> nodeTypes = ByName(TypeNames.All.Where(IsNode));
    static readonly Dictionary<string, Type> valueTypes = ByName(plainValues.Concat(TypeNames.All.Where(IsValue)));

    // Nodes have other names for some types than the code does.
    static readonly Dictionary<Type, string> friendlyNames = new()
    {
        [typeof(float)] = "Float",
        [typeof(int)] = "Int",
        [typeof(bool)] = "Bool",
        [typeof(Colour)] = "Color",
        [typeof(SceneObject)] = "GameObject",
        [typeof(RigidBody)] = "Rigidbody",
    };

    /// <summary>All classes that a graph can be made of.</summary>
    public static IEnumerable<Type> NodeTypes => nodeTypes.Values.Distinct();

    /// <summary>Null if no node has that name.</summary>
    public static GraphNode? CreateNode(string? className) =>
        nodeTypes.GetValueOrDefault(className ?? "") is { } type ? (GraphNode)Activator.CreateInstance(type)! : null;

    /// <summary>Finds a plain type, enumeration, engine object or array of these, by its full or plain name.</summary>
    public static Type? ToType(string? typeName) =>
        typeName is [.. var element, '[', ']']
            ? valueTypes.GetValueOrDefault(element)?.MakeArrayType()
            : valueTypes.GetValueOrDefault(typeName ?? "");

    /// <summary>The name of a type's connectors if they have no better one.</summary>
    public static string FriendlyName(Type type) =>
        type.IsArray ? $"{FriendlyName(type.GetElementType()!)}[]" : friendlyNames.GetValueOrDefault(type, type.Name);

    /// <summary>Whether values of a type are stored as indices in a table of objects.</summary>
    public static bool IsReference(Type type) => type.IsInterface || type.IsAssignableTo(typeof(EngineObject));

    static bool IsNode(Type type) =>
        type.IsSubclassOf(typeof(GraphNode))
        && type is { IsAbstract: false, ContainsGenericParameters: false }
        && type.GetConstructor(Type.EmptyTypes) != null;

    static bool IsValue(Type type) => !type.ContainsGenericParameters && (type.IsEnum || IsReference(type));

    static Dictionary<string, Type> ByName(IEnumerable<Type> types)
    {
        var (all, byName) = (types.ToList(), new Dictionary<string, Type>());
        all.ForEach(type => byName.TryAdd(type.FullName!, type));
        all.ForEach(type => byName.TryAdd(type.Name, type));
        return byName;
    }
}
