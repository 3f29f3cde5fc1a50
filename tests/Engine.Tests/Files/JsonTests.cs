/*
 * Pins down how Json turns objects into text and back. Nested types with many kinds of fields
 * serve as samples: one test compares the exact text, the others read texts that are incomplete,
 * partly wrong or broken. A wrong value inside an object costs a log line, which HeardLog catches,
 * while text that is no single object throws.
 */
using System.Text.Json;

namespace Vaskel.Tests;

public sealed class JsonTests : IDisposable
{
    readonly HeardLog log = new();

    public void Dispose() => log.Dispose();

    enum Grip
    {
        Loose,
        Firm = 5,
    }

    class Named
    {
        public string? id;
        public long serial = 7;
    }

    /// <summary>
    /// Fields of the base class are written first, then these in the order of declaration.
    /// </summary>
    sealed class Weapon : Named, IStored
    {
        public Grip grip;
        public float damage = 2.5f;
        public int? rounds;
        public Vector3 muzzle = Vector3.UnitZ;
        public Colour paint = Colour.White;
        public List<Part> parts = [];
        public string[]? tags;
        /// <summary>
        /// The weight differs from Part's own 1, so a test can tell whether reading fills this
        /// object or puts a new one in its place.
        /// </summary>
        public Part? scope = new() { weight = 3 };

        /// <summary>
        /// The attribute brings a private field into the text; readBack, counts and fixedValue stay
        /// out of it.
        /// </summary>
        [Authored]
        bool loaded;

        [NotAuthored]
        public string? readBack;
        public Dictionary<string, int> counts = [];
        public readonly int fixedValue = 1;

        public void Load() => loaded = true;

        /// <summary>
        /// Runs once the fields are filled, so the string records the id, the number of parts and
        /// the flag as they were read.
        /// </summary>
        public void OnAfterDeserialize() => readBack = $"{id} {parts.Count} {loaded}";
    }

    sealed class Part
    {
        public string? name;
        public double weight = 1;
        public List<Part>? inner;
    }

    [Fact]
    public void Exactly_the_authored_fields_are_written_in_order_and_read_back()
    {
        var weapon = new Weapon
        {
            id = "M1 \"é\"",
            serial = long.MaxValue,
            grip = Grip.Firm,
            rounds = 12,
            damage = float.PositiveInfinity,
            muzzle = new Vector3(0, 0.1f, -2e-7f),
            parts = [new Part { name = "barrel", inner = [new Part()] }],
            tags = ["a", ""],
        };
        weapon.Load();

        var text = Json.Write(weapon);
        var read = Json.Read<Weapon>(text);

        Assert.Equal(
            """
            {"id":"M1 \"é\"","serial":9223372036854775807,"grip":5,"damage":"Infinity","rounds":12,
            "muzzle":{"x":0,"y":0.1,"z":-2E-07},"paint":{"r":1,"g":1,"b":1,"a":1},
            "parts":[{"name":"barrel","weight":1,"inner":[{"name":null,"weight":1,"inner":null}]}],
            "tags":["a",""],"scope":{"name":null,"weight":3,"inner":null},"loaded":true}
            """.ReplaceLineEndings(""),
            text
        );
        // Writing the read object again compares every stored field at once, without an Equals on
        // the sample types.
        Assert.Equal(text, Json.Write(read));
        Assert.Equal("M1 \"é\" 1 True", read.readBack);
    }

    [Fact]
    public void What_a_text_leaves_out_stays_as_a_new_object_has_it()
    {
        var weapon = Json.Read<Weapon>(
            """
            // tables are written by hand
            { "unknown": { "deep": [1, 2] }, "grip": "Firm", "scope": { "name": "x4" }, "parts": null, "id": null,
              "serial": 5.0, "damage": "3", "rounds": 30, }
            """
        );

        // An enum may come by name, a number as a string, and 5.0 counts as a whole number; none
        // of them is logged.
        Assert.Equal((Grip.Firm, 3f, 5, 30), (weapon.grip, weapon.damage, weapon.serial, weapon.rounds));
        // The text names only the scope, so the weight stays at the 3 from Weapon's initialiser.
        Assert.Equal(("x4", 3), (weapon.scope!.name, weapon.scope.weight));
        // A null for the list leaves an empty list, whereas a null for the id is taken as it is.
        Assert.Empty(weapon.parts);
        Assert.Null(weapon.id);
        Assert.Empty(log);
    }

    /// <summary>
    /// Each second argument must occur in the log line. Column 13 counts from one and is the
    /// opening bracket of the list that stands where a number belongs.
    /// </summary>
    [Theory]
    [InlineData("""{ "damage": [1], "id": "kept" }""", "line 1, column 13")]
    [InlineData("""{ "parts": "none", "id": "kept" }""", "a list")]
    [InlineData("""{ "scope": 3, "id": "kept" }""", "Part")]
    [InlineData("""{ "serial": 1.5, "id": "kept" }""", "Int64")]
    [InlineData("""{ "grip": "Slack", "id": "kept" }""", "Loose, Firm")]
    public void A_value_of_the_wrong_kind_costs_one_log_line_and_nothing_else(string text, string named)
    {
        var weapon = Json.Read<Weapon>(text);

        // The id follows the bad value in each text, so reading must have gone on after it.
        Assert.Equal("kept", weapon.id);
        Assert.Equal((2.5f, 7, Grip.Loose), (weapon.damage, weapon.serial, weapon.grip));
        Assert.Contains(named, Assert.Single(log));
    }

    /// <summary>
    /// ThrowsAny also accepts exceptions derived from JsonException, which the parser throws for
    /// malformed text. The fourth text has a whole object, but a brace too many after it.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("[]")]
    [InlineData("{")]
    [InlineData("""{ "id": "a" } }""")]
    [InlineData("""{ "id": "a """)]
    public void Text_that_is_no_object_is_an_error_for_the_caller(string text) =>
        Assert.ThrowsAny<JsonException>(() => Json.Read<Weapon>(text));
}
