namespace Vaskel;

/// <summary>
/// What an animator can do, as data: parameters, and layers of states with their transitions. It doesn't change once an
/// animator has it.
/// </summary>
public sealed class AnimatorController : Asset
{
    public List<AnimatorParameter> parameters = [];
    public List<AnimatorLayer> layers = [];

    ControllerPlan? plan;

    public AnimatorController() { }

    public AnimatorController(string name) => Name = name;

    /// <summary>All clips that its states play, each once.</summary>
    public IReadOnlyList<AnimationClip> Clips => Plan.Clips;

    internal ControllerPlan Plan => plan ??= new ControllerPlan(this);

    public AnimatorController Float(string name, float value = 0) => With(name, ParameterKind.Float, value);

    public AnimatorController Int(string name, int value = 0) => With(name, ParameterKind.Int, value);

    public AnimatorController Bool(string name, bool value = false) => With(name, ParameterKind.Bool, value ? 1 : 0);

    public AnimatorController Trigger(string name) => With(name, ParameterKind.Trigger, 0);

    /// <param name="mask">Names of bones that the layer moves, with all below them; empty for the whole body.</param>
    public AnimatorLayer Layer(string name, params string[] mask)
    {
        var layer = new AnimatorLayer { name = name, mask = [.. mask] };
        layers.Add(layer);
        return layer;
    }

    AnimatorController With(string name, ParameterKind kind, float value)
    {
        parameters.Add(
            new AnimatorParameter
            {
                name = name,
                kind = kind,
                value = value,
            }
        );
        return this;
    }
}
