namespace Ulvar.PrefabLinkInternals;

/// <summary>A value that a link sets on a member of a component.</summary>
public abstract class ComponentValueInfo
{
    public int componentIndex; // the index among the components that the link changes
    public int propertyPathReference; // from the component to the member, such as "localPosition.x" or "materials[0]"
    public int valueData; // the value, or its position in the link's data
}

/// <inheritdoc/>
public sealed class ComponentFieldInfo : ComponentValueInfo;

/// <inheritdoc/>
public sealed class ComponentPropertyInfo : ComponentValueInfo;

/// <summary>An author's change as the editor saw it. The game doesn't read it.</summary>
public sealed class ComponentPropertyModificationInfo : ComponentValueInfo;
