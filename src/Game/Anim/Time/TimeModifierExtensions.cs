namespace Ulvar;

/// <summary>Asks an object, or one of its components, for the time that it runs by.</summary>
public static class TimeModifierExtensions
{
    public static ITimeModifier TimeModifier(this SceneObject go) => global::TimeModifier.GetTimeModifier(go);

    public static ITimeModifier TimeModifier(this Component component) => component.SceneObject.TimeModifier();

    /// <param name="known">Saves the search from the second time on.</param>
    public static ITimeModifier TimeModifier(this SceneObject go, TimeModifierRef known) => known.GetTimeModifier(go);

    public static ITimeModifier TimeModifier(this Component component, TimeModifierRef known) =>
        known.GetTimeModifier(component);
}
