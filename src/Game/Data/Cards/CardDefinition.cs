/// <summary>
/// One row of the card table: what all cards of one kind, rank and level have in common. It doesn't change once the
/// table is loaded.
/// </summary>
public class CardDefinition
{
    public string friendlyID = "";
    public string levelUpID = ""; // the next card of the family; empty for the last
    public string[] levelUpCost = [];
    public string[] levelUpReward = [];
    public string produceFID = ""; // the commodity that the card produces over time
    public float produceRate; // a day
    public int produceCap;
    public string cardType = "";

    /// <summary>Turns a new card into one of this kind. Kinds that are never shown as a card leave it blank.</summary>
    /// <param name="initialiser">The text that asked for the card.</param>
    public virtual void CardInstanceDelegate(MetaCard card, string initialiser) { }

    /// <summary>Shares equal texts, since tables mention the same cards again and again.</summary>
    public void PoolBaseStrings()
    {
        friendlyID = GlobalStringCache.String(friendlyID);
        levelUpID = GlobalStringCache.String(levelUpID);
        cardType = GlobalStringCache.String(cardType);
        GlobalStringCache.Strings(levelUpCost);
        GlobalStringCache.Strings(levelUpReward);
    }
}
