namespace Vaskel.GameServer;

/// <summary>A player as rankings show him.</summary>
/// <param name="HeadPack">The codex of his portrait.</param>
sealed record Face(string PublicId, MetaUTF8String Name, int League, long HeadPack, string Weapon)
{
    public static Face Of(PlayerRecord player, Tables tables) =>
        new(
            player.PublicId,
            player.Profile.Name,
            (int)(player.Card(LeagueManager.LeagueCard)?.Value ?? 0),
            Appearance.PortraitOf(player, tables),
            Appearance.WeaponOf(player, tables)
        );
}

partial class Store
{
    // A ranking shows a hundred players, and reading a player's whole record takes a hundred times as long as this.
    readonly Dictionary<string, Face> faces = [];

    /// <summary>Null if there is no such player.</summary>
    public Face? FaceOf(string playerId, Tables tables)
    {
        if (!faces.TryGetValue(playerId, out var face) && PlayerWithId(playerId) is { } player)
            faces[playerId] = face = Face.Of(player, tables);
        return face;
    }
}
