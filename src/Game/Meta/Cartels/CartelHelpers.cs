// UNFINISHED: only whether the player is in one.
/// <summary>What screens ask about cartels.</summary>
public static class CartelHelpers
{
    public static bool GetIsPlayerCartelValid() => ProfileManager.Instance.GetProfile().CartelUID?.Valid == true;
}
