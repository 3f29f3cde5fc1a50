/// <summary>
/// One row of the card table: what all cards of one kind, rank and level have in common. Nobody changes it once the
/// table is loaded.
/// </summary>
public class CardDefinition
{
    public string friendlyID = "";
    public string levelUpID = ""; // the next card of the family; empty at its end
    public string[] levelUpCost = [];
    public string[] levelUpReward = [];
    public string produceFID = ""; // the commodity that the card makes as time passes
    public float produceRate; // a day
    public int produceCap;
    public string cardType = "";

    /// <summary>Makes a new card one of this kind. Kinds that are never shown as a card leave it blank.</summary>
    /// <param name="initialiser">The text that asked for the card.</param>
    public virtual void CardInstanceDelegate(MetaCard card, string initialiser) { }

    /// <summary>Lets tables that mention the same cards again and again keep each of these texts once.</summary>
    public void PoolBaseStrings()
    {
        friendlyID = GlobalStringCache.String(friendlyID);
        levelUpID = GlobalStringCache.String(levelUpID);
        cardType = GlobalStringCache.String(cardType);
        GlobalStringCache.Strings(levelUpCost);
        GlobalStringCache.Strings(levelUpReward);
    }
}
