using System.Reflection;

namespace Vaskel.Content;

/// <summary>
/// Says that a builder needs what a component of the game does when it wakes. <see cref="CodeMarks"/> follows no other
/// callbacks.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
sealed class WakesAttribute(Type component) : Attribute
{
    public MethodInfo OnWake { get; } =
        component.GetMethod("OnWake", BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)!;
}
