using static RequestArguments;

namespace Vaskel.GameServer;

/// <summary>The people whom a player doesn't want to read. His game leaves their lines out.</summary>
static class MuteRequests
{
    const string MuteCard = "miscChatMute";

    public static void Update(Player player, Request request)
    {
        var card = player.CardNamed(MuteCard);
        var asked = request.Arguments<ChatUpdateMutes>();
        var ids = asked.Players;
        var added = ids.Take(Refusal.UnlessWithin(asked.Added, 0, ids.Length)).ToList();
        var muted = (card.GenericStringA ?? [])
            .Zip(card.GenericStringA2 ?? [])
            .Where(entry => !ids.Contains(entry.First))
            .ToList();
        foreach (var id in added.Distinct())
            if (id != player.Record.PublicId && request.Store.PlayerWithPublicId(id) is { } other)
                muted.Add((other.PublicId, other.Profile.Name.SendString()));
        if (added.Count > 0 && muted.Count > request.Consts.chatMaxMuteUsers)
            throw Refusal.Graceful("ChatMutesFull");
        card.GenericStringA = [.. muted.Select(static entry => entry.First)];
        card.GenericStringA2 = [.. muted.Select(static entry => entry.Second)];
        card.GenericI++; // the game looks at the lists only when this has changed
    }
}
