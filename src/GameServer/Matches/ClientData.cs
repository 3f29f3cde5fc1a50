using System.Diagnostics.CodeAnalysis;

namespace Vaskel.GameServer;

/// <summary>
/// Checks what a game says of its player before another player's game builds a figure from it. Impossible values are
/// replaced; an honest game never notices.
/// </summary>
static class ClientData
{
    static readonly TimeSpan LongestLoading = TimeSpan.FromMinutes(15);

    public static bool IsRifle([NotNullWhen(true)] CardDefinition? card) =>
        card is WeaponCardDefinition { weaponType: MissionManager.rifleMissionType };

    /// <summary>How a player looks and what he shoots with.</summary>
    public static PVPClientData OfPlayer(Player player, Tables tables, string sent)
    {
        var claimed = PVPClientData.FromJson(sent) ?? new PVPClientData();
        var rifles = player.Cards.Select(static card => card.FID!).Where(name => IsRifle(tables.Card(name))).ToList();
        Refusal.Unless(rifles.Count > 0, "A duel takes a rifle");
        return new PVPClientData(
            botID: 0,
            player.Profile.Name,
            player.Profile.InviteID ?? "",
            player.Profile.CartelUID ?? "",
            KnownSkinParts(claimed, tables),
            rifles.Contains(claimed.w) ? claimed.w : rifles[0],
            new DuelBuffs(player, tables).Bounded(claimed.b)
        );
    }

    /// <summary>The same for a bot that the player's own game plays, and that nobody else meets.</summary>
    public static PVPClientData OfBot(Tables tables, string sent) =>
        PVPClientData.FromJson(sent) is { } claimed && claimed.BotID() > 0 && IsRifle(tables.Card(claimed.w))
            ? new PVPClientData(
                claimed.BotID(),
                new MetaUTF8String(claimed.ClientName()),
                "BOT",
                "",
                KnownSkinParts(claimed, tables),
                claimed.w,
                new PVPSessionBuffs()
            )
            : throw Refusal.Graceful("NoBot");

    /// <summary>What the player does at the moment; null if the text makes no sense.</summary>
    public static PVPClientData2? OfMoment(string sent, DateTime now)
    {
        var data = PVPClientData2.FromJson(sent);
        // The other player's game waits for the moment at which this one was ready, so that moment can't lie ahead.
        if (
            data?.MatchSync(out var loaded) != true
            || loaded > now + Player.ClockAllowance
            || loaded < now - LongestLoading
        )
            data?.st = "";
        return data;
    }

    static List<string> KnownSkinParts(PVPClientData data, Tables tables)
    {
        var known = tables.Cards.OfType<GearCardDefinition>().Select(static gear => gear.skinPart).ToHashSet();
        return [.. data.a.Where(known.Contains).Distinct()];
    }
}
