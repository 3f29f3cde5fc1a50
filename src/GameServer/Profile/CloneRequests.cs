namespace Vaskel.GameServer;

/// <summary>Lets developers keep a player's progress under a name, and go back to it as often as they like.</summary>
static class CloneRequests
{
    const int LongestName = 64;

    public static void List(Player player, Request request) =>
        request.Reply.Result(
            Enum.GetValues<MetaProfileCloneScope>()
                .SelectMany(scope => request.Store.ClonesOf(OwnerIn(scope, player)).Select(clone => Peek(clone, scope)))
                .ToList()
        );

    /// <summary>Replaces an earlier copy of the same name.</summary>
    public static void Keep(Player player, Request request)
    {
        var name = request.Text(0, LongestName);
        Refusal.Unless(Names.CanBeSeen(name), "The copy needs a name");
        request.Store.SaveClone(OwnerIn(request.Number(0), player), name, player.Record.Write(), request.Now);
    }

    /// <summary>Finds the copy by its identifier or, without a valid one, by its name.</summary>
    public static void Apply(Player player, Request request)
    {
        var owner = OwnerIn(request.Number(0), player);
        var id = request.Id(0);
        var clone = request
            .Store.ClonesOf(owner)
            .Find(clone => id.Valid ? id == $"{clone.Number}" : clone.Name == request.Text(0));
        GoBackTo(clone ?? throw new Refusal("There is no such copy"), player, request);
    }

    public static void Delete(Player player, Request request) =>
        Refusal.Unless(
            request.Store.RemoveClone(OwnerIn(request.Number(0), player), request.Id(0)),
            "There is no such copy"
        );

    /// <summary>Changes nothing of who the player is, what he may do, and where he belongs.</summary>
    static void GoBackTo(Clone clone, Player player, Request request)
    {
        var (record, past) = (player.Record, clone.Open());
        var lost = record.Cards.FindAll(card => !past.Cards.Exists(kept => kept.IID == card.IID));
        lost.ForEach(player.Remove);
        record.Cards.Clear();
        record.Cards.AddRange(past.Cards);
        record.Missions.Clear();
        record.Missions.AddRange(past.Missions);
        record.Notes.CardsMade = Math.Max(record.Notes.CardsMade, past.Notes.CardsMade);
        record.Notes.BeyondTables = past.Notes.BeyondTables;
        record.Notes.NextLevelUpIsDoubled = past.Notes.NextLevelUpIsDoubled;
        record.Notes.StarRewards = past.Notes.StarRewards;
        request.Reply.AddJson(MetaMessageResponseID.ResponseCommand, "CAMSD"); // the game forgets its missions
        ProfileMend.Apply(player, request);
        player.TellEverything();
    }

    static string OwnerIn(int scope, Player player) =>
        OwnerIn((MetaProfileCloneScope)Refusal.UnlessWithin(scope, 0, (int)MetaProfileCloneScope.Everybody), player);

    static string OwnerIn(MetaProfileCloneScope scope, Player player) =>
        scope == MetaProfileCloneScope.Own ? player.Record.Id : "";

    static MetaProfileClonePeek Peek(Clone clone, MetaProfileCloneScope scope) =>
        new()
        {
            TimeStamp = new ServerTime(clone.Made),
            InternalID = $"{clone.Number}",
            Name = new(clone.Name),
            Version = clone.Version,
            Scope = (int)scope,
        };
}
