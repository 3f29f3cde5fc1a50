namespace Vaskel.Content.Characters;

/// <summary>What an unarmed person can do while standing at ease. The numbers are those of "jumpIdle".</summary>
public enum Activity
{
    Explain = 1,
    Listen,
    Sit,
    Lean,
}
