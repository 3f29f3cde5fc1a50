/*
 * Times the engine's JSON reader on a table of 20,000 weapons against System.Text.Json. Make fills
 * the records, the serializer turns them into one text, and both sides parse that text into the
 * same classes.
 */
using System.Text.Json;

namespace Vaskel.Bench;

public static class Tables
{
    public sealed class Table
    {
        public List<Weapon>? data;
    }

    /// <summary>
    /// Mixes texts, numbers, a flag, lists and a nested object, so that the readers meet each of
    /// these in every record.
    /// </summary>
    public sealed class Weapon
    {
        public string? friendlyID;
        public string? name;
        public int level;
        public float damage;
        public float range;
        public bool silenced;
        public List<string>? modifyStats;
        public Recoil? recoil;
        public int[]? price;
    }

    public sealed class Recoil
    {
        public float up;
        public float side;
        public int pattern;
    }

    public static Result Read_a_data_table_of_5_MB()
    {
        // The classes have fields and no properties. Without this option the serializer would skip
        // them and write an empty object.
        var options = new JsonSerializerOptions { IncludeFields = true };
        var text = JsonSerializer.Serialize(
            new Table { data = [.. Enumerable.Range(0, 20_000).Select(Make)] },
            options
        );
        // Our side returns the list from within the table, the baseline the table that holds it.
        return Measures.Compare(
            () => UlvarJson.ToObject<List<Weapon>, Table>(text, UlvarJson.JsonLib.EngineJson),
            () => JsonSerializer.Deserialize<Table>(text, options),
            limit: 1.5,
            runs: 60,
            repeats: 1
        );
    }

    /// <summary>
    /// Values depend on the index alone, so each run has the same text. Weapon 7 has level 7,
    /// damage 19.5, range 401 and the prices 7, 14 and 21; most others have a range with a long
    /// fraction to parse.
    /// </summary>
    static Weapon Make(int i) =>
        new()
        {
            friendlyID = $"WEAPON_{i}",
            name = $"Rifle of the {i}th regiment",
            level = i % 50,
            damage = 12.5f + i,
            range = 400 + i / 7f,
            silenced = i % 3 == 0,
            modifyStats = ["damage:+10", "reload:-0.2"],
            recoil = new Recoil
            {
                up = 0.4f,
                side = i / 9f,
                pattern = i % 7,
            },
            price = [i, i * 2, i * 3],
        };
}
