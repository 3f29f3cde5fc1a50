using static RequestArguments;

namespace Vaskel.GameServer;

/// <summary>The people whom a player doesn't want to read.</summary>
static class MuteRequests
{
    const string MuteCard = "miscChatMute";

    public static void Update(Player player, Request request)
    {
        var asked = request.Arguments<ChatUpdateMutes>();
        var ids = asked.Players;
        var added = ids.Take(Refusal.UnlessWithin(asked.Added, 0, ids.Length)).ToList();
        var card = player.CardNamed(MuteCard);
        var kept = (card.GenericStringA ?? [])
            .Zip(card.GenericStringA2 ?? [])
            .Where(entry => !ids.Contains(entry.First));
        Keep(card, [.. kept], added, player, request);
    }

    /// <summary>Replaces the whole list.</summary>
    public static void Set(Player player, Request request) =>
        Keep(player.CardNamed(MuteCard), muted: [], added: request.Ids, player, request);

    public static bool HasMuted(PlayerRecord player, string other) => MutedBy(player).Contains(other);

    public static string[] MutedBy(PlayerRecord player) => player.Card(MuteCard)?.GenericStringA ?? [];

    /// <param name="muted">Identifiers and encoded names.</param>
    static void Keep(
        MetaCard card,
        List<(string Id, string Name)> muted,
        IEnumerable<MetaID> added,
        Player player,
        Request request
    )
    {
        var before = muted.Count;
        var ids = added.Distinct().ToList();
        if (ids.Count > request.Consts.chatMaxMuteUsers) // before anybody has to wait until all are looked up
            throw Refusal.Graceful("ChatMutesFull");
        foreach (var id in ids)
            if (id != player.Record.PublicId && request.Store.PlayerWithPublicId(id) is { } other)
                muted.Add((other.PublicId, other.Profile.Name.SendString()));
        if (muted.Count > before && muted.Count > request.Consts.chatMaxMuteUsers)
            throw Refusal.Graceful("ChatMutesFull");
        card.GenericStringA = [.. muted.Select(static entry => entry.Id)];
        card.GenericStringA2 = [.. muted.Select(static entry => entry.Name)];
        card.GenericI++; // the game looks at the lists only when this has changed
    }
}
