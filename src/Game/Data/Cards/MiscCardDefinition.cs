/// <summary>A card that holds something for the player or the game: a chest, a loadout, the league.</summary>
public sealed class MiscCardDefinition : CardDefinition
{
    public int levelUpTime; // seconds
}
