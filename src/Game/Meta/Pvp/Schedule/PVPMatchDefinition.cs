/// <summary>One kind of duel. Its modes are Standard, Headshot, Armour, Thermal and BestOf3.</summary>
public sealed class PVPMatchDefinition : MatchDefinition
{
    public const int NumTeams = 2;
    public const int NumTeamMembers = 1;
    public const int NumPlayers = NumTeams * NumTeamMembers;

    public bool IsStandard => Has("Standard");

    public bool IsHeadshot => Has("Headshot");

    public bool IsArmour => Has("Armour");

    public bool IsThermal => Has("Thermal");

    public bool IsBestOf3 => Has("BestOf3");

    /// <summary>With the map, all that the server knows of a duel; players meet if both numbers match.</summary>
    public byte MatchModes => (byte)((IsArmour ? 1 : 0) | (IsHeadshot ? 2 : 0) | (IsThermal ? 4 : 0));

    public byte MatchMap => MapOf(MissionManager.Instance.RegionIDs().IndexOf(missionRegion));

    public float AutoTagDuration => autoTagTime;

    public float MaxRoundDuration => roundTime;

    public string AnalyticsCycleType =>
        (IsHeadshot ? "Headshot" : "") + (IsArmour ? "Armour" : "") + (IsBestOf3 ? " Best Of 3" : "");

    /// <summary>The duel's name for developers.</summary>
    public string DebugTitle =>
        missionRegion.Replace("Region", "")
        + (IsHeadshot ? " HS" : "")
        + (IsArmour ? " A" : "")
        + (IsThermal ? " T" : "")
        + (IsBestOf3 ? " B3" : "");

    public string ResolvedModeName() =>
        string.Join(
            " · ",
            new[]
            {
                (IsStandard, "TX_PVP_ModeStandard"),
                (IsHeadshot, "TX_PVP_ModeHeadShots"),
                (IsArmour, "TX_PVP_ModeArmour"),
                (IsThermal, "TX_PVP_ModeThermal"),
                (IsBestOf3, "TX_PVP_ModeBestOf3"),
            }
                .Where(static mode => mode.Item1)
                .Select(static mode => TextManager.Msg(mode.Item2))
        );

    /// <param name="region">The region's index in the campaign.</param>
    public static byte MapOf(int region)
    {
        const int mapsInARegion = 8;
        return unchecked((byte)(region * mapsInARegion));
    }

    bool Has(string mode) => matchModes.Contains(mode, StringComparison.Ordinal);
}
