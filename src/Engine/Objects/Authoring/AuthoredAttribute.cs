namespace Vaskel;

/// <summary>
/// Marks a private field or a property as set by content. Public fields are authored without it, unless they have
/// <see cref="NotAuthoredAttribute"/>. On an abstract class, it makes fields of that type authored too, and data names
/// the class of each value.
/// </summary>
/// <param name="name">The name in data, if it differs from the member's own name.</param>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Class, Inherited = false)]
public sealed class AuthoredAttribute(string? name = null) : Attribute
{
    public string? Name { get; } = name;
}

/// <summary>Marks a public field that only the running game sets.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotAuthoredAttribute : Attribute;

/// <summary>Marks a class whose instances never change once they are in use: copies of their owner share them.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class SharedValueAttribute : Attribute;
