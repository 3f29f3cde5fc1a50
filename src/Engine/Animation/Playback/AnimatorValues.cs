namespace Vaskel;

/// <summary>
/// The parameters of one animator as they stand. One that the controller lacks is 0 and stays so; what is no finite
/// number changes none.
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
            usedTriggers.Remove(index); // set once more, it is for the next transition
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

    /// <summary>What a parameter is at the start.</summary>
    public float First(int index) => parameters[index].value;

    /// <summary>Marks a trigger as used. It stays set until all layers had a look at it.</summary>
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
