/// <summary>Counts between two limits, and raises events when it reaches one of them.</summary>
public sealed class TriggerCounter : Trigger
{
    public int value;
    public int minimum;
    public int maximum = 10;

    public int GetValue() => value;

    [TriggerFunction]
    public void Increment()
    {
        UpdateValue(value + 1);
        Raise("OnIncrement");
    }

    [TriggerFunction]
    public void Decrement()
    {
        UpdateValue(value - 1);
        Raise("OnDecrement");
    }

    // Receivers of these events still read the old value.
    void UpdateValue(int newValue)
    {
        newValue = Math.Max(minimum, Math.Min(newValue, maximum));
        if (newValue == value)
            return;
        if (newValue == maximum)
            Raise("OnMaximum");
        if (newValue == minimum)
            Raise("OnMinimum");
        Raise("OnValueChanged(int)", newValue);
        value = newValue;
    }
}
