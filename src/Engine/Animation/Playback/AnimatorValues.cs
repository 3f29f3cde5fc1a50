namespace Vaskel;

/// <summary>
/// The current parameters of one animator. A parameter that the controller lacks is always 0. Setting a value that
/// isn't finite does nothing.
/// </summary>
sealed class AnimatorValues(AnimatorController controller)
{
    readonly ControllerPlan plan = controller.Plan;
    readonly List<AnimatorParameter> parameters = controller.parameters;

    // Doubles hold both kinds of number without loss.
    readonly double[] values = [.. controller.parameters.Select(parameter => (double)parameter.value)];

    readonly List<int> usedTriggers = [];

    public double this[int index]
    {
        get => index < 0 ? 0 : values[index];
        set
        {
            if (index < 0 || !double.IsFinite(value))
                return;
            usedTriggers.Remove(index); // a trigger that is set again is for the next transition
            values[index] = parameters[index].kind switch
            {
                ParameterKind.Float => (float)value,
                ParameterKind.Int => Math.Round(value),
                _ => Math.Abs(value) >= 0.5 ? 1 : 0,
            };
        }
    }

    public double Get(int hash) => this[plan.ParameterWith(hash)];

    public void Set(int hash, double value) => this[plan.ParameterWith(hash)] = value;

    /// <summary>The parameter's value at the start.</summary>
    public float First(int index) => parameters[index].value;

    /// <summary>Marks a trigger as used. It stays set until all layers have checked it.</summary>
    public void UseTrigger(int index)
    {
        if (index >= 0 && parameters[index].kind == ParameterKind.Trigger)
            usedTriggers.Add(index);
    }

    public void ResetUsedTriggers()
    {
        foreach (var index in usedTriggers)
            values[index] = 0;
        usedTriggers.Clear();
    }
}
