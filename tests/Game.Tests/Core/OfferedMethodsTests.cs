/*
 * Finds public methods of the game's assembly that no source text seems to use, and compares them
 * with the list in Offered.txt. Reflection gives the declared methods, and a count of all words in
 * the sources tells how often each name is written. The check works in both directions: an unused
 * method has to be listed, and a listed one has to exist.
 */
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Vaskel.Tests.Core;

public partial class OfferedMethodsTests
{
    /// <summary>
    /// DeclaredOnly keeps an inherited method from being counted again for each derived class,
    /// which would raise the number of declarations above what is written.
    /// </summary>
    const BindingFlags Own =
        BindingFlags.DeclaredOnly
        | BindingFlags.Public
        | BindingFlags.NonPublic
        | BindingFlags.Instance
        | BindingFlags.Static;

    static readonly string[] foldersWithCode = ["src", "tests", "bench"];

    /// <summary>Those that are written somewhere. The compiler's own have names that nobody could write.</summary>
    static readonly List<MethodInfo> methods =
    [
        .. typeof(MetaCard)
            .Assembly.GetTypes()
            .Where(static type => !type.FullName!.Contains('<') && !type.IsSubclassOf(typeof(Delegate)))
            .SelectMany(static type => type.GetMethods(Own))
            .Where(static method => !method.IsSpecialName && !method.IsDefined(typeof(CompilerGeneratedAttribute))),
    ];

    [GeneratedRegex(@"\w+")]
    private static partial Regex Word { get; }

    /// <summary>Who wants to keep one that is named here adds it to the list. Otherwise it can be deleted.</summary>
    [Fact]
    public void Public_methods_that_nothing_names_are_listed_as_offered_and_those_on_the_list_exist()
    {
        // A line "Game.Door: Open Close" becomes the entries "Game.Door.Open" and
        // "Game.Door.Close".
        var listed = (
            from line in File.ReadLines($"{BuiltContent.Root}/src/Game/Offered.txt")
            let entry = line.Split(": ")
            from method in entry[1].Split(' ')
            select $"{entry[0]}.{method}"
        ).ToHashSet();
        var written = Sources()
            .SelectMany(static file => Word.Matches(File.ReadAllText(file)))
            .CountBy(static word => word.Value)
            .ToDictionary();
        var declared = methods.CountBy(static method => method.Name).ToDictionary();

        // Each declaration writes the name once itself, so two overloads and one call give 3
        // against 2 and count as named. Words in comments and strings count too.
        var unnamed = methods.Where(method =>
            written.GetValueOrDefault(method.Name) <= declared[method.Name] && IsCalledByName(method)
        );

        Assert.Empty(unnamed.Select(NameOf).Except(listed));
        Assert.Empty(listed.Except(methods.Select(NameOf)));
    }

    /// <summary>
    /// Offered.txt lies under src but has another extension, so being listed there doesn't count as
    /// being named.
    /// </summary>
    static IEnumerable<string> Sources() =>
        from folder in foldersWithCode
        from file in Directory.EnumerateFiles($"{BuiltContent.Root}/{folder}", "*", SearchOption.AllDirectories)
        where Path.GetExtension(file) is ".cs" or ".JSON"
        let path = file.Replace('\\', '/')
        where !path.Contains("/bin/") && !path.Contains("/obj/")
        select file;

    /// <summary>Others are called through what they implement, or by links between triggers.</summary>
    static bool IsCalledByName(MethodInfo method) =>
        method is { IsPublic: true, DeclaringType: { IsInterface: false } type }
        && method.GetBaseDefinition() == method
        && !method.IsDefined(typeof(TriggerFunctionAttribute))
        && !Array.Exists(type.GetInterfaces(), one => type.GetInterfaceMap(one).TargetMethods.Contains(method));

    /// <summary>
    /// Cuts a generic type's name at the backtick and writes nested types with a dot: "A.Box`1"
    /// gives "A.Box", "A.B+C" gives "A.B.C". Overloads share one name.
    /// </summary>
    static string NameOf(MethodInfo method) =>
        $"{method.DeclaringType!.FullName!.Split('`')[0].Replace('+', '.')}.{method.Name}";
}
