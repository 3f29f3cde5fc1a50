/*
 * Decides whether a transition may start by comparing a parameter's current value with a fixed
 * one.
 */
namespace Vaskel;

public enum ParameterTest
{
    /// <summary>True, or not 0.</summary>
    Set,
    NotSet,
    Above,
    Below,
    Equal,
    NotEqual,
}

/// <summary>What a parameter must be for a transition to start.</summary>
public sealed class AnimatorCondition
{
    public string parameter = "";
    public ParameterTest test;
    public float value;

    /// <summary>
    /// Place of the parameter in AnimatorValues. A negative index reads as 0, so NotSet holds and
    /// Set doesn't.
    /// </summary>
    internal int index;

    internal bool Holds(AnimatorValues values)
    {
        var now = values[index];
        return test switch
        {
            ParameterTest.Set => now != 0,
            ParameterTest.NotSet => now == 0,
            ParameterTest.Above => now > value,
            ParameterTest.Below => now < value,
            ParameterTest.Equal => now == value,
            _ => now != value,
        };
    }
}
