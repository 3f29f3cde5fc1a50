/// <summary>What somebody can be doing who stands still. The numbers are those of the animators' "animActionType".</summary>
public enum Activity
{
    None = -1,
    LookRound,
    Explain,
    Listen,
    Sweep,
    Sit,
    Lean,
    Aim,
    TakeHit,
}
