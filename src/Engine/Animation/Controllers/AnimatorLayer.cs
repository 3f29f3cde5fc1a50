namespace Vaskel;

/// <summary>A state machine whose pose is laid over those of the layers before it.</summary>
public sealed class AnimatorLayer
{
    public string name = "";
    public float weight = 1;
    public List<string> mask = []; // names of bones that it moves, with all below them; empty for the whole body
    public bool ikPass; // components are called when the pose is set, to correct it
    public List<AnimatorState> states = []; // the layer begins with the first one
    public List<AnimatorTransition> fromAny = []; // checked before those of the current state

    internal int[] rotations = [],
        positions = []; // the channels of the pose that the layer moves

    public AnimatorState State(string stateName, Motion? motion = null)
    {
        var state = new AnimatorState { name = stateName, motion = motion ?? new Motion() };
        states.Add(state);
        return state;
    }

    /// <summary>Adds a transition to the state from all others.</summary>
    public AnimatorTransition FromAny(AnimatorState next)
    {
        var transition = new AnimatorTransition { to = next.name };
        fromAny.Add(transition);
        return transition;
    }

    public AnimatorLayer WithIk()
    {
        ikPass = true;
        return this;
    }

    internal bool Covers(string bone)
    {
        if (mask.Count == 0)
            return true;
        foreach (var part in bone.AsSpan().Split('/'))
        {
            foreach (var root in mask)
            {
                if (bone.AsSpan(part).SequenceEqual(root))
                    return true;
            }
        }
        return false;
    }
}
