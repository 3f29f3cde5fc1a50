/// <summary>A card that stores something for the player or the game: a chest, a loadout, the league.</summary>
public sealed class MiscCardDefinition : CardDefinition
{
    public int levelUpTime; // seconds
}
