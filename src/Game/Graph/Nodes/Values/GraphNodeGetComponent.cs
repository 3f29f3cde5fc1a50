/*
 * Searches an object, and on request the objects below it, for components of a class given by
 * name. The base class builds a lazy sequence in Search, and the two nodes decide how much of it
 * to use: the first match or all of them.
 */
namespace Ulvar;

/// <summary>Finds the components of a named class on an object, and optionally below it.</summary>
public abstract class GraphNodeGetComponentBase<T> : GraphNodeMath<T?>
{
    readonly GraphNodeInputConnector<SceneObject?> source;
    readonly GraphNodeInputConnector<string?> className;
    readonly GraphNodeInputConnector<bool> inChildren,
        inactiveToo;

    protected GraphNodeGetComponentBase(string displayName, string toolTip)
        : base("OUTA", displayName, toolTip)
    {
        (source, className) = (
            AddInput<SceneObject?>("INA", "GameObject", "Game Object"),
            AddSetting<string?>("INB", "Component")
        );
        (inChildren, inactiveToo) = (
            AddSetting<bool>("INC", "In Children", "Include children in search"),
            AddSetting<bool>("IND", "Inactive", "Include inactive children in search")
        );
    }

    /// <summary>Null if there is no object, or no component class of that name.</summary>
    protected IEnumerable<Component>? Search()
    {
        // The last condition rejects names of classes that aren't components, before anything is
        // searched.
        if (
            source.Value is not { } owner
            || !owner.Alive()
            || GraphHelper.ToType(className.Value) is not { } type
            || !type.IsAssignableTo(typeof(Component))
        )
            return null;
        // Subclasses of the named class match too. The "Inactive" setting has an effect only
        // together with "In Children".
        return (inChildren.Value ? SearchBelow(owner, inactiveToo.Value) : owner.GetAll<Component>()).Where(
            type.IsInstanceOfType
        );
    }
}

[GraphNode("Get/Component")]
public sealed class GraphNodeGetComponent() : GraphNodeGetComponentBase<Component>("Component", "Component")
{
    /// <summary>
    /// Stops at the first match; null means either no match or a failed search.
    /// </summary>
    protected override Component? Calculate() => Search()?.FirstOrDefault();
}

[GraphNode("Get/Components")]
public sealed class GraphNodeGetComponents() : GraphNodeGetComponentBase<Component[]>("Component[]", "Component Array")
{
    /// <summary>
    /// Here the two cases differ: no match gives an empty array, a failed search gives null.
    /// </summary>
    protected override Component[]? Calculate() => Search()?.ToArray();
}
