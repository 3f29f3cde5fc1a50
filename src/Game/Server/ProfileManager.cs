/// <summary>Holds the player's profile: who it is and what it owns.</summary>
public sealed class ProfileManager : MonoSingletonAuto<ProfileManager>
{
    public const string GearCardType = "gear";
    public const string PerkCardType = "perk";

    readonly MetaID profileID = new("");
    readonly List<MetaCard> cards = [];
    DateTime serverTime;
    DateTime localTime;

    /// <summary>An empty text until the player has logged in.</summary>
    public MetaID GetUID() => profileID;

    public List<MetaCard> GetCards() => cards;

    public MetaCard[] Cards(string type) => [.. cards.Where(card => card.Type == type)];

    public MetaCard? FindCard(string friendlyID) => cards.Find(card => card.FID == friendlyID);

    public MetaCard? FindCard(MetaID internalID) => cards.Find(card => card.IID == internalID);

    public long Commodity(string friendlyID) => FindCard(friendlyID)?.Value ?? 0;

    public long MaxUnlockedRegion() => Commodity("commodityVaskelRgn");

    public DateTime GetServerTime() => serverTime + (WallClock.UtcNow - localTime);

    public void SetServerTime(DateTime time)
    {
        serverTime = time;
        localTime = WallClock.UtcNow;
    }

    /// <summary>Attaches these cards, and no others, to a card that holds a loadout.</summary>
    public RequestHandle RequestAttachIIDs(
        MetaID internalID,
        IEnumerable<MetaID> internalIDs,
        Action<RequestHandle>? del = null
    )
    {
        var handle = new RequestHandle(del);
        ServerDataManager.Instance.AddMessage(
            "AssignIIDs",
            new CardMessageMulti(internalID, internalIDs),
            handle.ResponseHandler
        );
        return handle;
    }
}
