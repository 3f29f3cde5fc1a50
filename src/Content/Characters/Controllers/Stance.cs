namespace Vaskel.Content.Characters;

/// <summary>How people stand while they speak to the player between missions. None of them holds a weapon.</summary>
public enum Stance
{
    HoldsStraps,
    FistsOnHips,
    JoinsFingertips,
    ClaspsHands,
    FoldsArms,
    HandsBehindBack,
}
