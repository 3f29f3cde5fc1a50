/*
 * Walks the calls that start from the methods and constructors declared in the server's assembly,
 * and fails if one reaches a getter that IsManager recognises. Follow queues a method the first
 * time it is met, the loop takes it out and goes through what its code uses, and cameFrom keeps
 * who led there, so that Way can print the path. Methods outside the two followed assemblies are
 * tested but not entered.
 */
using System.Reflection;
using Vaskel.Content;

namespace Vaskel.GameServer.Tests;

/// <summary>The compiler sees only what the server itself calls. What the game's code does then is looked up here.</summary>
public class BorderTests
{
    static readonly Assembly[] followed = [typeof(Handlers).Assembly, typeof(MetaCard).Assembly];

    [Fact]
    public void No_request_can_lead_to_a_manager_of_the_running_game()
    {
        var cameFrom = new Dictionary<MethodBase, MethodBase?>();
        var waiting = new Queue<MethodBase>();
        foreach (var method in typeof(Handlers).Assembly.GetTypes().SelectMany(Methods))
            Follow(method, from: null);
        List<string> found = [];
        while (waiting.TryDequeue(out var method))
        {
            foreach (var used in MethodCode.Of(method).Uses.OfType<MethodBase>())
            {
                if (IsManager(used))
                    found.Add($"{Way(method)} > {used.DeclaringType}");
                else if (followed.Contains(used.Module.Assembly))
                    Follow(used, method);
            }
        }

        Assert.True(found.Count == 0, string.Join("\n", found));

        void Follow(MethodBase method, MethodBase? from)
        {
            // Calls with different type arguments thus count as one method, so each body is read
            // once and the walk comes to an end.
            method = method.Module.ResolveMethod(method.MetadataToken)!; // without its type arguments
            if (!cameFrom.TryAdd(method, from))
                return;
            waiting.Enqueue(method);
            // A call through a base type or an interface doesn't name the override that runs. So
            // once a constructor is reached, the virtual methods its type declares count as called
            // too.
            if (method is not ConstructorInfo { DeclaringType: { } made })
                return;
            foreach (var answer in Methods(made).Where(static one => one.IsVirtual)) // such as the steps of an iterator
                Follow(answer, method);
        }

        string Way(MethodBase method) =>
            (cameFrom[method] is { } before ? Way(before) + " > " : "") + $"{method.DeclaringType?.Name}.{method.Name}";
    }

    static bool IsManager(MethodBase method) =>
        method.Name == "get_Instance"
        && method.DeclaringType!.Name.StartsWith("MonoSingleton", StringComparison.Ordinal);

    static IEnumerable<MethodBase> Methods(Type type)
    {
        const BindingFlags all =
            BindingFlags.DeclaredOnly
            | BindingFlags.Public
            | BindingFlags.NonPublic
            | BindingFlags.Instance
            | BindingFlags.Static;
        return [.. type.GetMethods(all), .. type.GetConstructors(all)];
    }
}
