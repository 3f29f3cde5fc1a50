namespace Vaskel.Content.Characters;

/// <summary>
/// What people can do while they stand at ease; with a rifle in their hands, only smoke. The numbers are those of "jumpIdle".
/// </summary>
public enum Activity
{
    Explain = 1,
    Listen,
    Sit,
    Lean,
    Smoke,
}
