/// <summary>Remembers the time modifier for an object.</summary>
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

    /// <summary>Call when the object has a new parent.</summary>
    public void Reset() => timeModifier = null;
}
