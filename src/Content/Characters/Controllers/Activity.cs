namespace Vaskel.Content.Characters;

/// <summary>What somebody unarmed can be doing while he stands at ease. The numbers are those of the controllers' "jumpIdle".</summary>
public enum Activity
{
    Explain = 1,
    Listen,
    Sit,
    Lean,
}
