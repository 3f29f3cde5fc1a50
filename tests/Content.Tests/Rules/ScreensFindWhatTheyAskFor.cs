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
        var ranges = content.All<TimelineRange>().Select(found => found.Component.identifier).ToHashSet();
        var sprites = AtlasSprite.All.Select(sprite => sprite.Name).ToHashSet();
        var sounds = content
            .Stored.SelectMany(things => things)
            .OfType<SoundBank>()
            .SelectMany(bank => bank.events)
            .Select(sound => sound.name)
            .ToHashSet();
        return from asked in AskedFor(content)
            where !IsThere(asked.Kind, asked.Name)
            select $"{asked.By.Name}: there is no {asked.Kind} \"{asked.Name}\"";

        bool IsThere(string kind, string name) =>
            kind switch
            {
                "object" => names.Contains(name),
                "timeline range" => ranges.Contains(name),
                "sprite" => sprites.Contains(name),
                "sound" => sounds.Contains(name),
                _ => content.Texts.ContainsKey(name),
            };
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

    /// <summary>The components of all screens with their bases, and the modes whose elements are among them.</summary>
    static IEnumerable<Type> ShippedTypes(ShippedContent content)
    {
        var components = content.All<Component>().Select(found => found.Component).Where(ScreensAreBound.IsOfAScreen);
        var types = components.SelectMany(component => WithBases(component.GetType())).ToHashSet();
        var collections = types.SelectMany(type => type.GenericTypeArguments).ToHashSet();
        var modes = gameTypes.Where(type =>
            type.IsSubclassOf(typeof(MenuMode)) && collections.Overlaps(type.BaseType!.GenericTypeArguments)
        );
        Type[] feeders = [typeof(GameHUDManager), typeof(HitInfo)]; // what they say is shown on the display
        return types.Concat(modes).Concat(feeders).Where(type => !type.IsGenericType);
    }

    static IEnumerable<Type> WithBases(Type type) =>
        type.Assembly == typeof(UIElement).Assembly ? [type, .. WithBases(type.BaseType!)] : [];

    /// <summary>Routines and lambdas are compiled into nested types.</summary>
    static IEnumerable<MethodBase> MethodsOf(Type type) =>
        [.. type.GetMethods(Own), .. type.GetConstructors(Own), .. type.GetNestedTypes(Own).SelectMany(MethodsOf)];
}
