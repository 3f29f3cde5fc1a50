namespace Vaskel;

/// <summary>
/// Sets when the frame, late frame and fixed step callbacks of a class and its subclasses run: lower numbers first.
/// Classes without it have 0; those with the same number run in the order in which they were enabled.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class RunOrderAttribute(int order) : Attribute
{
    public int Order => order;
}
