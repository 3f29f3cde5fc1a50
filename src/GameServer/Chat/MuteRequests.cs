using static RequestArguments;

namespace Vaskel.GameServer;

/// <summary>The people whom a player doesn't want to read.</summary>
static class MuteRequests
{
    const string MuteCard = "miscChatMute";

    /// <summary>Mutes some players, and hears others again.</summary>
    public static void Update(Player player, Request request)
    {
        var asked = request.Arguments<ChatUpdateMutes>();
        var ids = asked.Players;
        var added = ids.Take(Refusal.UnlessWithin(asked.Added, 0, ids.Length)).Distinct().ToList();
        var most = request.Consts.chatMaxMuteUsers;
        if (added.Count > most) // before anybody has to wait until all are looked up
            throw Refusal.Graceful("ChatMutesFull");
        var card = player.CardNamed(MuteCard);
        List<(string Id, string Name)> muted =
        [
            .. (card.GenericStringA ?? [])
                .Zip(card.GenericStringA2 ?? []) // the encoded names
                .Where(entry => !ids.Contains(entry.First)),
        ];
        var before = muted.Count;
        foreach (var id in added)
            if (id != player.Record.PublicId && request.Store.PlayerWithPublicId(id) is { } other)
                muted.Add((other.PublicId, other.Profile.Name.SendString()));
        if (muted.Count > before && muted.Count > most)
            throw Refusal.Graceful("ChatMutesFull");
        card.GenericStringA = [.. muted.Select(static entry => entry.Id)];
        card.GenericStringA2 = [.. muted.Select(static entry => entry.Name)];
        card.GenericI++; // the game looks at the lists only when this has changed
    }

    public static bool HasMuted(PlayerRecord player, string other) => MutedBy(player).Contains(other);

    public static string[] MutedBy(PlayerRecord player) => player.Card(MuteCard)?.GenericStringA ?? [];
}
