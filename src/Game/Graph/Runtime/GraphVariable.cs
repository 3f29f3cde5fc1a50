namespace Ulvar;

/// <summary>A named value that all nodes of a graph share.</summary>
public abstract class GraphVariable
{
    public abstract Type VariableType { get; }

    public abstract object? GetValue();

    /// <summary>A value of another type is ignored.</summary>
    public abstract void SetValue(object? value);
}

public sealed class GraphVariable<T> : GraphVariable
{
    public T Value { get; set; } = default!;

    public override Type VariableType => typeof(T);

    public override object? GetValue() => Value;

    public override void SetValue(object? value) => Value = value is T typed ? typed : Value;
}
