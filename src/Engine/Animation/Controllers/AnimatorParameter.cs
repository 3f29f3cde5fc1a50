namespace Vaskel;

public enum ParameterKind
{
    Float,
    Int,
    Bool,

    /// <summary>Set once, and used up by the transition that it starts.</summary>
    Trigger,
}

/// <summary>A value that the game and the states of a controller share.</summary>
public sealed class AnimatorParameter
{
    public string name = "";
    public ParameterKind kind;
    public float value; // at the start; 1 stands for true

    /// <summary>The game's key for the parameter.</summary>
    public int Hash => Animator.Hash(name);
}
