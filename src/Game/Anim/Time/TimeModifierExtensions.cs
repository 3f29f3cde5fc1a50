namespace Ulvar;

/// <summary>Gets the time modifier for an object or one of its components.</summary>
public static class TimeModifierExtensions
{
    public static ITimeModifier TimeModifier(this SceneObject go) => global::TimeModifier.GetTimeModifier(go);

    public static ITimeModifier TimeModifier(this Component component) => component.SceneObject.TimeModifier();

    /// <param name="known">Saves the search after the first call.</param>
    public static ITimeModifier TimeModifier(this SceneObject go, TimeModifierRef known) => known.GetTimeModifier(go);

    public static ITimeModifier TimeModifier(this Component component, TimeModifierRef known) =>
        known.GetTimeModifier(component);
}
