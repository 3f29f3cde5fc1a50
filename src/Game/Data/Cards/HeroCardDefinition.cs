/// <summary>One level of the player's own career.</summary>
public sealed class HeroCardDefinition : CardDefinition
{
    public int rank;
    public int level;
    public string[] levelUpReward2 = []; // for those who watch an advert
    public string levelColour = ""; // red, green and blue, two hexadecimal digits each
    public string baseID = "";

    public Colour GetColour() => MenuMode_Helpers.ConvertHexToColour(levelColour, new Colour(1, 0, 1));
}
