using System.Collections;
using System.Reflection;

namespace Vaskel.Content.Tests;

/// <summary>No screen, dialog or widget has an empty reference, unless its field says that it may.</summary>
sealed class ScreensAreBound : ContentRule
{
    public override IEnumerable<string> Check(ShippedContent content) =>
        from found in content.All<Component>()
        where IsOfAScreen(found.Component)
        from gap in GapsIn(found.Component, found.Component.GetType().Name)
        select $"{found.Place}: {gap} is empty";

    /// <summary>The game's own components on or above an element. Those of elements and timelines know their own defaults.</summary>
    internal static bool IsOfAScreen(Component component) =>
        component is not (UIElement or UICamera or UIControlStateModifier)
        && component.GetType() is { Namespace: null } type
        && type.Assembly == typeof(UIElement).Assembly
        && component.SceneObject.GetBelow<UIElement>(includeInactive: true) != null;

    static IEnumerable<string> GapsIn(object owner, string path) =>
        AuthoredType
            .Of(owner.GetType())
            .Members.Where(member => !member.Member.IsDefined(typeof(MayBeEmptyAttribute)))
            .SelectMany(member => GapsIn(member.Get(owner), member.Type, $"{path}.{member.Name}"));

    static IEnumerable<string> GapsIn(object? value, Type type, string path) =>
        value switch
        {
            null => type.IsAssignableTo(typeof(EngineObject)) ? [path] : [],
            IList list => list.Cast<object?>()
                .SelectMany((item, i) => GapsIn(item, AuthoredType.ElementType(type)!, $"{path}[{i}]")),
            _ when !type.IsValueType && AuthoredType.IsRecord(type) => GapsIn(value, path),
            _ => [],
        };
}
