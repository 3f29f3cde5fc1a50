namespace Vaskel;

/// <summary>A way from one state to another, open while all its conditions hold.</summary>
public sealed class AnimatorTransition
{
    public string to = "";
    public List<AnimatorCondition> conditions = [];
    public float? exitTime; // also waits until the state has been played this many times, such as 0.9
    public float fade = 0.15f; // seconds

    internal AnimatorState? target;

    public AnimatorTransition When(string parameter) => If(parameter, ParameterTest.Set);

    public AnimatorTransition Unless(string parameter) => If(parameter, ParameterTest.NotSet);

    public AnimatorTransition WhenAbove(string parameter, float value) => If(parameter, ParameterTest.Above, value);

    public AnimatorTransition WhenBelow(string parameter, float value) => If(parameter, ParameterTest.Below, value);

    public AnimatorTransition WhenEqual(string parameter, float value) => If(parameter, ParameterTest.Equal, value);

    public AnimatorTransition If(string parameter, ParameterTest test, float value = 0)
    {
        conditions.Add(
            new AnimatorCondition
            {
                parameter = parameter,
                test = test,
                value = value,
            }
        );
        return this;
    }

    /// <summary>Waits until the state has been played this many times.</summary>
    public AnimatorTransition After(float times = 1)
    {
        exitTime = times;
        return this;
    }

    public AnimatorTransition Fading(float seconds)
    {
        fade = seconds;
        return this;
    }
}
