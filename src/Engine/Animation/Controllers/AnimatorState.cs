namespace Vaskel;

/// <summary>Something that a layer can be doing: the motion that it plays, and what may come next.</summary>
public sealed class AnimatorState
{
    public string name = "";
    public Motion motion = new();
    public float speed = 1;
    public string speedParameter = ""; // multiplies the speed
    public string startParameter = ""; // share of the motion to begin at, to fall in step with another layer
    public string tag = "";
    public string group = ""; // of states that belong together; behaviours are told when a state outside it begins
    public List<AnimatorTransition> transitions = [];
    public List<StateBehaviour> behaviours = [];

    internal int index; // in its layer
    internal int hash; // of "Layer.State"
    internal int nameHash; // of "State" alone
    internal int speedIndex, // of the parameters, -1 for none
        startIndex;
    internal ClipLinks[] clips = [];

    /// <summary>Whether the motion starts again at its end.</summary>
    internal bool Loops => clips.Length > 0 && clips[0].Clip.Loops;

    public AnimatorTransition To(AnimatorState next)
    {
        var transition = new AnimatorTransition { to = next.name };
        transitions.Add(transition);
        return transition;
    }

    public AnimatorState With(StateBehaviour behaviour)
    {
        behaviours.Add(behaviour);
        return this;
    }

    public AnimatorState AtSpeed(float times, string parameter = "")
    {
        speed = times;
        speedParameter = parameter;
        return this;
    }

    public AnimatorState StartingAt(string parameter)
    {
        startParameter = parameter;
        return this;
    }

    public AnimatorState Tagged(string text)
    {
        tag = text;
        return this;
    }

    public AnimatorState In(string groupName)
    {
        group = groupName;
        return this;
    }
}
