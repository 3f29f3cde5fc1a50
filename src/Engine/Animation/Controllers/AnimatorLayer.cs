namespace Vaskel;

/// <summary>A state machine whose pose lies over those of the layers before it.</summary>
public sealed class AnimatorLayer
{
    public string name = "";
    public float weight = 1;
    public List<string> mask = []; // names of bones that it moves, with all below them; none for the whole body
    public bool ikPass; // components hear when the pose stands, to correct it
    public List<AnimatorState> states = []; // it begins with the first one
    public List<AnimatorTransition> fromAny = []; // looked at before those of the state that plays

    internal int[] rotations = [],
        positions = []; // the channels of the pose that it moves

    public AnimatorState State(string stateName, Motion? motion = null)
    {
        var state = new AnimatorState { name = stateName, motion = motion ?? new Motion() };
        states.Add(state);
        return state;
    }

    /// <summary>A way to the state from all others.</summary>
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
