/// <summary>One level of the player's career.</summary>
public sealed class HeroCardDefinition : CardDefinition
{
    public int rank;
    public int level;
    public string[] levelUpReward2 = []; // for watching an advert; if empty, twice the normal reward
    public string levelColour = ""; // red, green and blue, two hexadecimal digits each
    public string baseID = "";

    public string[] RewardForAdvert =>
        levelUpReward2.Length > 0 ? levelUpReward2 : [.. levelUpReward, .. levelUpReward];

    public Colour GetColour() => MenuMode_Helpers.ConvertHexToColour(levelColour, new Colour(1, 0, 1));
}
