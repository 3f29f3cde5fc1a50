using System.Globalization;

namespace Vaskel.GameServer;

/// <summary>A player's progress as it once was.</summary>
/// <param name="Version">How often a copy of that name has been made.</param>
sealed record Clone(long Number, string Name, int Version, DateTime Made, PlayerTexts Texts)
{
    public PlayerRecord Open() => new(id: "", publicId: "", Texts);
}

partial class Store
{
    /// <param name="owner">A player; empty for the copies that everybody can use. The same below.</param>
    public List<Clone> ClonesOf(string owner) =>
        sql.All(
            static row => new Clone(
                row.GetInt64(0),
                row.GetString(1),
                row.GetInt32(2),
                DateTime.Parse(row.GetString(3), CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind),
                new PlayerTexts("{}", Lines(row, 4), Lines(row, 5), row.GetString(6))
            ),
            "SELECT number, name, version, made, cards, missions, notes FROM profile_clones WHERE owner = $1 ORDER BY name",
            owner
        );

    /// <summary>Replaces an earlier copy of the same name.</summary>
    public void SaveClone(string owner, string name, PlayerTexts texts, DateTime now) =>
        sql.Run(
            """
            INSERT INTO profile_clones (owner, name, version, made, cards, missions, notes) VALUES ($1, $2, 1, $3, $4, $5, $6)
                ON CONFLICT DO UPDATE SET version = version + 1, made = excluded.made, cards = excluded.cards,
                    missions = excluded.missions, notes = excluded.notes
            """,
            owner,
            name,
            now.ToString("O", CultureInfo.InvariantCulture),
            string.Join('\n', texts.Cards),
            string.Join('\n', texts.Missions),
            texts.Notes
        );

    /// <summary>False if the owner has no such copy.</summary>
    public bool RemoveClone(string owner, MetaID id) =>
        sql.First(
            static _ => true,
            "DELETE FROM profile_clones WHERE owner = $1 AND number = $2 RETURNING 1",
            owner,
            NumberIn(id)
        );
}
