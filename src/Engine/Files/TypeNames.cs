using System.Reflection;

namespace Vaskel;

/// <summary>Finds the types of the engine and the game by the names that data has for them.</summary>
public static class TypeNames
{
    static readonly Assembly engine = typeof(TypeNames).Assembly;
    static Dictionary<string, Type>? byName;

    static TypeNames() =>
        AppDomain.CurrentDomain.AssemblyLoad += (_, loaded) =>
            byName = BuildsOnEngine(loaded.LoadedAssembly) ? null : byName;

    /// <summary>Every type of the engine and of the loaded assemblies that build on it.</summary>
    public static IEnumerable<Type> All =>
        AppDomain
            .CurrentDomain.GetAssemblies()
            .Where(assembly => assembly == engine || BuildsOnEngine(assembly))
            .OrderBy(assembly => assembly != engine)
            .ThenBy(assembly => assembly.FullName, StringComparer.Ordinal)
            .SelectMany(assembly => assembly.GetTypes());

    /// <summary>
    /// The type of a plain name, a name with its namespace, or one that names its assembly as well. Where several types
    /// share a plain name, one that has no namespace goes first, then the engine's.
    /// </summary>
    public static Type? Find(string name)
    {
        var comma = name.IndexOf(',');
        var known = byName ??= Collect();
        return known.GetValueOrDefault(comma < 0 ? name : name[..comma]) ?? FindElsewhere(name);
    }

    /// <summary>The shortest name that leads back to the type.</summary>
    public static string Of(Type type) => Find(type.Name) == type ? type.Name : type.FullName!;

    static Type? FindElsewhere(string name)
    {
        try
        {
            return Type.GetType(name);
        }
        catch (Exception error) when (error is IOException or ArgumentException or TypeLoadException)
        {
            return null; // damaged data can say anything
        }
    }

    static Dictionary<string, Type> Collect()
    {
        var names = new Dictionary<string, Type>();
        var types = All.Where(type => type.FullName != null).ToList();
        foreach (var type in types)
            names.TryAdd(type.FullName!, type);
        foreach (var type in types)
            names.TryAdd(type.Name, type);
        return names;
    }

    static bool BuildsOnEngine(Assembly assembly) =>
        !assembly.IsDynamic
        && Array.Exists(assembly.GetReferencedAssemblies(), reference => reference.Name == engine.GetName().Name);
}
