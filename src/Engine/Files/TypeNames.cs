using System.Reflection;

namespace Vaskel;

/// <summary>Finds the types of the engine and the game by the names that data uses for them.</summary>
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
    /// Finds a type by its plain name, its name with the namespace, or one that includes the assembly. Where several
    /// types share a plain name, one without a namespace wins, then the engine's.
    /// </summary>
    public static Type? Find(string name)
    {
        var comma = name.IndexOf(',');
        var known = byName ??= Collect();
        return known.GetValueOrDefault(comma < 0 ? name : name[..comma]) ?? FindElsewhere(name);
    }

    /// <summary>The shortest name by which <see cref="Find"/> finds the type.</summary>
    public static string Of(Type type) => Find(type.Name) == type ? type.Name : type.FullName!;

    static Type? FindElsewhere(string name)
    {
        try
        {
            return Type.GetType(name);
        }
        catch (Exception error) when (error is IOException or ArgumentException or TypeLoadException)
        {
            return null; // damaged data can contain anything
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
