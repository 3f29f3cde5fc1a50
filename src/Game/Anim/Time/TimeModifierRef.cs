/// <summary>Remembers which time modifier governs an object.</summary>
public sealed class TimeModifierRef
{
    TimeModifier? timeModifier;

    public ITimeModifier GetTimeModifier(Component component) => GetTimeModifier(component.SceneObject);

    public ITimeModifier GetTimeModifier(SceneObject go)
    {
        if (!timeModifier.Alive())
            timeModifier = TimeModifier.FindFor(go);
        return timeModifier ?? (ITimeModifier)new TimeModifierRoot();
    }

    /// <summary>For an object that has moved below another.</summary>
    public void Reset() => timeModifier = null;
}
