/*
 * Compares two sets of names in both directions: the events of the sound banks, and the names that
 * compiled methods, data files, scenario messages and surface impacts hold. NamedByCode reads the
 * methods and marks whether each one posts at all; PostedByContent gathers the rest. Check then
 * reports posted names without a sound, and sounds that nothing accounts for, not even a name's
 * beginning or an ending that the game adds.
 */
using System.Reflection;
using System.Text.RegularExpressions;
using Vaskel.Content.Sounds;

namespace Vaskel.Content.Tests;

/// <summary>Whatever is posted can be heard, and whatever can be heard is posted somewhere.</summary>
sealed partial class SoundsFindTheirMoment : ContentRule
{
    // What the game hangs on the name of a loop that it ends.
    static readonly string[] endings = ["_Release", "_Single"];

    public override IEnumerable<string> Check(ShippedContent content)
    {
        var sounds = content
            .Stored.SelectMany(things => things)
            .OfType<SoundBank>()
            .SelectMany(bank => bank.events)
            .Select(sound => sound.name)
            .ToHashSet();
        // Names under true come from methods that post something, those under false from methods
        // that post nothing. Only the first must exist as sounds, but both keep a sound from being
        // called unposted.
        var named = NamedByCode().ToLookup(one => one.Posts, one => one.Name);
        var posted = named[true].Concat(PostedByContent(content)).ToHashSet();
        var known = posted.Concat(named[false]).ToHashSet(); // a field may hold the name until another method posts it
        var beginnings = known.Where(name => name.EndsWith('_')).ToList(); // of names that the game puts together
        return posted
            .Except(beginnings)
            .Except(sounds)
            .Select(name => $"\"{name}\" is posted and is no sound")
            .Concat(sounds.Where(name => !IsPosted(name)).Select(name => $"\"{name}\" is a sound and never posted"));

        // The last case takes an ending off and asks again: "Wpn/Gun_Release" passes when
        // "Wpn/Gun" is known. The name gets shorter with each call, so the recursion ends.
        bool IsPosted(string name) =>
            known.Contains(name)
            || beginnings.Exists(name.StartsWith)
            || Array.Exists(endings, ending => name.EndsWith(ending) && IsPosted(name[..^ending.Length]));
    }

    /// <summary>The sounds that methods name, and whether they post any.</summary>
    static IEnumerable<(string Name, bool Posts)> NamedByCode() =>
        from assembly in new[] { typeof(UIElement).Assembly, typeof(SoundCatalogue).Assembly }
        from type in assembly.GetTypes()
        where type.Namespace != typeof(SoundCatalogue).Namespace
        from method in MethodsOf(type)
        let code = MethodCode.Of(method)
        let changed = code.Literals.ToLookup(literal => literal.Text, literal => OnlyChanges(literal.For))
        from name in NamesIn(code.Text)
        where !changed.Contains(name) || changed[name].Contains(false)
        select (name, code.Uses.Exists(Posts));

    /// <summary>
    /// An impact's sound is taken as it stands, not through the pattern, and OfType drops the null
    /// that a missing substance or sound leaves.
    /// </summary>
    static IEnumerable<string> PostedByContent(ShippedContent content) =>
        content
            .FileNames.Where(file => file.EndsWith(".JSON", StringComparison.OrdinalIgnoreCase))
            .Select(content.Text)
            .Concat(ShippedContent.Scenarios.SelectMany(data => data.messages).Select(message => message.messageParams))
            .SelectMany(NamesIn)
            .Concat(
                content
                    .All<SurfaceImpact>()
                    .SelectMany(found => found.Component.substances.Append(found.Component.water))
                    .Select(substance => substance?.sound)
                    .OfType<string>()
            );

    static bool Posts(MemberInfo member) =>
        member.DeclaringType == typeof(Audio) && member.Name is (nameof(Audio.Post) or nameof(Audio.PostAt));

    /// <summary>Stops a sound, say, or sets its volume.</summary>
    static bool OnlyChanges(MemberInfo member) => member.DeclaringType == typeof(Audio) && !Posts(member);

    /// <summary>
    /// DeclaredOnly leaves inherited methods to the type that declares them. Nested types aren't
    /// entered, since Assembly.GetTypes already lists them for NamedByCode.
    /// </summary>
    internal static IEnumerable<MethodBase> MethodsOf(Type type)
    {
        const BindingFlags own =
            BindingFlags.DeclaredOnly
            | BindingFlags.Public
            | BindingFlags.NonPublic
            | BindingFlags.Instance
            | BindingFlags.Static;
        return [.. type.GetMethods(own), .. type.GetConstructors(own)];
    }

    static IEnumerable<string> NamesIn(string text) => Names().Matches(text).Select(match => match.Value);

    /// <summary>
    /// The lookbehind refuses a match that starts within a longer word or path: "Old/Wpn/Gun" gives
    /// nothing, "Wpn/Gun" gives itself. A new first folder has to be added here, or its names in
    /// code and files aren't seen.
    /// </summary>
    [GeneratedRegex(@"(?<![\w/])(Amb|Explosion|Foley|Hit|Hud|Music|NSV|Veh|VO|Wpn)/[\w/]+")]
    private static partial Regex Names();
}
