/*
 * Stores cartels and their members in SQLite, in the tables cartels and cartel_members. The
 * queries start from the texts Cartels and Members, whose columns ReadCartel and ReadMember read
 * by position. A cartel's size and trophies aren't stored with it but worked out from its members'
 * rows at each reading. A membership is saved and removed by its player alone, which relies on a
 * player having only one.
 */
using Microsoft.Data.Sqlite;

namespace Vaskel.GameServer;

partial class Store
{
    /// <summary>
    /// The order of the columns has to match ReadCartel. TOTAL gives 0.0 for a cartel without
    /// members, where SUM would give null, and being a floating-point sum it can't fail by integer
    /// overflow.
    /// </summary>
    const string Cartels = """
        SELECT id, name, motto, icon, access, min_trophies,
            (SELECT COUNT(*) FROM cartel_members WHERE cartel = cartels.id),
            (SELECT TOTAL(trophies) FROM cartel_members WHERE cartel = cartels.id)
        FROM cartels
        """;

    /// <summary>
    /// Ends in WHERE, so each use has to add a condition. ReadMember relies on the order of the
    /// columns.
    /// </summary>
    const string Members = "SELECT player, cartel, rank, shown FROM cartel_members WHERE ";

    /// <summary>Null for a player who is in no cartel.</summary>
    public Membership? CartelOf(string playerId) => sql.First(ReadMember, Members + "player = $1", playerId);

    /// <summary>Null if the cartel doesn't exist, or no longer does.</summary>
    public MetaCartel? CartelWithId(string id) => sql.First(ReadCartel, Cartels + " WHERE id = $1", id);

    /// <summary>
    /// Draws the ids first, so that members are counted and summed only for the cartels chosen.
    /// </summary>
    public List<MetaCartel> AnyCartels(int most) =>
        sql.All(ReadCartel, Cartels + " WHERE id IN (SELECT id FROM cartels ORDER BY RANDOM() LIMIT $1)", most);

    /// <summary>The cartels whose name contains the text, whatever its case. An exact match comes first.</summary>
    public List<MetaCartel> CartelsNamed(string text, int most) =>
        sql.All(
            ReadCartel,
            Cartels + " WHERE INSTR(folded_name, $1) > 0 ORDER BY folded_name = $1 DESC, folded_name LIMIT $2",
            Names.Folded(text),
            most
        );

    /// <summary>False if another cartel has the name.</summary>
    public bool Add(MetaCartel cartel) =>
        sql.First(
            static _ => true,
            """
            INSERT OR IGNORE INTO cartels (id, name, folded_name, motto, icon, access, min_trophies)
                VALUES ($1, $2, $3, $4, $5, $6, $7) RETURNING 1
            """,
            cartel.InternalID!.ID,
            cartel.Name!.text,
            Names.Folded(cartel.Name),
            cartel.Motto!.text,
            cartel.Icon,
            (int)cartel.Access,
            cartel.MinTrophies
        );

    /// <summary>
    /// Leaves out the name, so a changed one would be lost. NumMembers and Trophies are missing
    /// because they come from the members' rows.
    /// </summary>
    public void Save(MetaCartel cartel) =>
        sql.Run(
            "UPDATE cartels SET motto = $2, icon = $3, access = $4, min_trophies = $5 WHERE id = $1",
            cartel.InternalID!.ID,
            cartel.Motto!.text,
            cartel.Icon,
            (int)cartel.Access,
            cartel.MinTrophies
        );

    /// <summary>The cartel has to be empty.</summary>
    public void RemoveCartel(string id) => sql.Run("DELETE FROM cartels WHERE id = $1", id);

    /// <summary>By rank, and among equals the longest-serving first.</summary>
    public List<Membership> MembersOf(string cartel) =>
        sql.All(ReadMember, Members + "cartel = $1 ORDER BY rank, rowid", cartel);

    public Membership? MembershipWithId(string id) => sql.First(ReadMember, Members + "id = $1", id);

    /// <summary>
    /// The values go in by the position of the table's columns. The trophies are written both
    /// inside the shown text and in a column of their own, which the sum in Cartels needs.
    /// </summary>
    public void Add(Membership member)
    {
        MoveShares(member.Player, member.Cartel, 1);
        sql.Run(
            "INSERT INTO cartel_members VALUES ($1, $2, $3, $4, $5, $6)",
            member.Player,
            member.Cartel,
            member.Id,
            (int)member.Rank,
            member.Shown.Trophies,
            Wire.Write(member.Shown)
        );
    }

    /// <summary>
    /// Updates the row in place, which keeps its rowid. MembersOf orders equals by it, and so
    /// Admission.Leave finds the longest-serving successor.
    /// </summary>
    public void Save(Membership member) =>
        sql.Run(
            "UPDATE cartel_members SET rank = $2, trophies = $3, shown = $4 WHERE player = $1",
            member.Player,
            (int)member.Rank,
            member.Shown.Trophies,
            Wire.Write(member.Shown)
        );

    public void Remove(Membership member)
    {
        // The counterpart of the call in Add with 1; the two have to stay paired.
        MoveShares(member.Player, member.Cartel, -1);
        sql.Run("DELETE FROM cartel_members WHERE player = $1", member.Player);
    }

    static MetaCartel ReadCartel(SqliteDataReader row) =>
        new()
        {
            InternalID = row.GetString(0),
            Name = new MetaUTF8String(row.GetString(1)),
            Motto = new MetaUTF8String(row.GetString(2)),
            Icon = row.GetInt32(3),
            Access = (MetaCartel.Accessibility)row.GetInt32(4),
            MinTrophies = row.GetInt32(5),
            NumMembers = row.GetInt32(6),
            Trophies = (int)Math.Min(row.GetDouble(7), int.MaxValue),
        };

    static Membership ReadMember(SqliteDataReader row)
    {
        var rank = (MetaCartelRank)row.GetInt32(2);
        var shown = Wire.ReadOwn<MetaCartelMember>(row.GetString(3));
        // The rank's column decides. The one in the shown text may be out of date, because
        // ChangeRank and Admission.Leave save a new Rank without touching Shown.
        shown.Rank = rank;
        return new Membership(row.GetString(0), row.GetString(1), rank, shown);
    }
}
