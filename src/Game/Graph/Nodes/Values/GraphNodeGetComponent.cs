namespace Ulvar;

/// <summary>Looks for the components of a named class on an object, and perhaps below it.</summary>
public abstract class GraphNodeGetComponentBase<T> : GraphNodeMath<T?>
{
    readonly GraphNodeInputConnector<SceneObject?> source;
    readonly GraphNodeInputConnector<string?> className;
    readonly GraphNodeInputConnector<bool> inChildren,
        inactiveToo;

    protected GraphNodeGetComponentBase()
    {
        (source, className) = (AddInput<SceneObject?>("INA"), AddSetting<string?>("INB"));
        (inChildren, inactiveToo) = (AddSetting<bool>("INC"), AddSetting<bool>("IND"));
    }

    /// <summary>None without an object, or for a name that is no component's.</summary>
    protected IEnumerable<Component>? Search()
    {
        if (
            source.Value is not { } owner
            || !owner.Alive()
            || GraphHelper.ToType(className.Value) is not { } type
            || !type.IsAssignableTo(typeof(Component))
        )
            return null;
        return (inChildren.Value ? owner.GetAllBelow<Component>(inactiveToo.Value) : owner.GetAll<Component>()).Where(
            type.IsInstanceOfType
        );
    }
}

public sealed class GraphNodeGetComponent : GraphNodeGetComponentBase<Component>
{
    protected override Component? Calculate() => Search()?.FirstOrDefault();
}

public sealed class GraphNodeGetComponents : GraphNodeGetComponentBase<Component[]>
{
    protected override Component[]? Calculate() => Search()?.ToArray();
}
