using System.Reflection;
using Ulvar;
using Vaskel.Content.Screens;

namespace Vaskel.Content.Tests;

/// <summary>
/// Every name, timeline range, sprite, text and sound that is spelled out in the code of a screen, dialog or widget exists,
/// once that has content. Names that the code puts together are beyond this rule.
/// </summary>
sealed class ScreensFindWhatTheyAskFor : ContentRule
{
    const BindingFlags Own =
        BindingFlags.DeclaredOnly
        | BindingFlags.Public
        | BindingFlags.NonPublic
        | BindingFlags.Instance
        | BindingFlags.Static;

    static readonly Type[] gameTypes = typeof(UIElement).Assembly.GetTypes();

    public override IEnumerable<string> Check(ShippedContent content)
    {
        var names = content.All<Transform>().Select(found => found.Component.Name).ToHashSet();
        var ranges = content
            .All<TimelineRange>()
            .ToLookup(found => found.Component.identifier, found => AssetOf(found.Place));
        var homes = Homes(content).ToLookup(home => home.Type, home => home.Asset);
        var screens = homes.SelectMany(assets => assets).ToHashSet();
        var sprites = AtlasSprite.All.Select(sprite => sprite.Name).ToHashSet();
        var sounds = content
            .Stored.SelectMany(things => things)
            .OfType<SoundBank>()
            .SelectMany(bank => bank.events)
            .Select(sound => sound.name)
            .ToHashSet();
        return from asked in AskedFor(content)
            where !IsThere(asked.By, asked.Kind, asked.Name)
            select $"{asked.By.Name}: there is no {asked.Kind} \"{asked.Name}\"";

        bool IsThere(Type by, string kind, string name) =>
            kind switch
            {
                "object" => names.Contains(name),
                "timeline range" => ranges[name].Any(asset => IsWithin(by, asset)),
                "sprite" => sprites.Contains(name),
                "sound" => sounds.Contains(name),
                _ => content.Texts.ContainsKey(name),
            };

        // A screen reaches its own asset and the models that it loads; one without an asset may feed any screen.
        bool IsWithin(Type type, string asset) =>
            homes[type].Contains(asset) || !homes.Contains(type) || !screens.Contains(asset);
    }

    /// <summary>What the code of all screens that have content asks for.</summary>
    public static IEnumerable<(Type By, string Kind, string Name)> AskedFor(ShippedContent content) =>
        from type in ShippedTypes(content)
        from literal in MethodsOf(type).SelectMany(method => MethodCode.Of(method).Literals)
        let kind = KindOf(literal.Text, literal.For)
        where kind != null
        select (type, kind, literal.Text);

    static string? KindOf(string text, MemberInfo use) =>
        use.Name switch
        {
            _ when text == "" => null,
            nameof(string.Concat) or "AppendLiteral" or nameof(string.StartsWith) => null,
            nameof(Helper.FindInChildren) or nameof(Transform.FindBelow) => "object",
            nameof(TimelineController.PlayRange) => "timeline range",
            $"set_{nameof(UIImage.AtlasSprite)}" => "sprite",
            nameof(Audio.Post) => "sound",
            _ => text is ['T', 'X', '_', .., not '_'] ? "text" : null,
        };

    static IEnumerable<Type> ShippedTypes(ShippedContent content)
    {
        Type[] feeders = [typeof(GameHUDManager), typeof(HitInfo)]; // what they say is shown on the display
        return Homes(content).Select(home => home.Type).Concat(feeders).Distinct();
    }

    /// <summary>
    /// The components of all screens with their bases, and the modes whose elements are among them, each with the assets
    /// that it is in.
    /// </summary>
    static IEnumerable<(Type Type, string Asset)> Homes(ShippedContent content)
    {
        var homes = (
            from found in content.All<Component>()
            where ScreensAreBound.IsOfAScreen(found.Component)
            from type in WithBases(found.Component.GetType())
            select (Type: type, Asset: AssetOf(found.Place))
        ).ToHashSet();
        var collections = homes
            .SelectMany(home => home.Type.GenericTypeArguments.Select(type => (type, home.Asset)))
            .ToLookup(home => home.type, home => home.Asset);
        var modes =
            from mode in gameTypes
            where mode.IsSubclassOf(typeof(MenuMode))
            from elements in mode.BaseType!.GenericTypeArguments
            from asset in collections[elements]
            select (Type: mode, Asset: asset);
        return homes.Concat(modes).Where(home => !home.Type.IsGenericType);
    }

    static string AssetOf(string place) => place[..place.IndexOf(':')];

    static IEnumerable<Type> WithBases(Type type) =>
        type.Assembly == typeof(UIElement).Assembly ? [type, .. WithBases(type.BaseType!)] : [];

    /// <summary>Routines and lambdas are compiled into nested types.</summary>
    static IEnumerable<MethodBase> MethodsOf(Type type) =>
        [.. type.GetMethods(Own), .. type.GetConstructors(Own), .. type.GetNestedTypes(Own).SelectMany(MethodsOf)];
}
