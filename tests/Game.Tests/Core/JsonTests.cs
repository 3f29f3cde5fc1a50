/*
 * Checks that the JSON choices of UlvarJson read and write objects, dictionaries and lists as
 * stored data needs. Card has a public field, a private one and one marked as not serialized,
 * which is how the tests tell the choices apart. CardTable is the wrapper from whose data field a
 * table is read.
 */
using System.Text.Json;
using static UlvarJson;

namespace Vaskel.Tests.Core;

public class JsonTests
{
    public class Card
    {
        public string? name;
        public int level = 1;
        public float[]? odds;
        int secret = 5;

        [NonSerialized]
        public int cached = 9;

        public int Secret => secret;

        public void Keep(int value) => secret = value;
    }

    public class CardTable
    {
        public List<Card>? data;
    }

    [Theory]
    [InlineData(JsonLib.MapperJson)]
    [InlineData(JsonLib.ReflectJson)]
    [InlineData(JsonLib.EngineJson)]
    public void A_data_table_is_read_by_field_name_and_what_it_lacks_keeps_its_default(JsonLib lib)
    {
        // The unknown member is skipped. The first card lacks a level and keeps the initialiser's
        // 1.
        const string text = """{ "other": [1], "data": [ { "name": "Élan", "odds": [0.5, 2] }, { "level": 3 } ] }""";
        var table = ToObject<List<Card>, CardTable>(text, lib)!;

        Assert.Equal(("Élan", 1), (table[0].name, table[0].level));
        Assert.Equal([0.5f, 2f], table[0].odds!);
        Assert.Equal(3, table[1].level);
        Assert.Empty(ToObject<List<Card>, CardTable>("""{"data":[]}""", lib)!);
    }

    /// <summary>
    /// MapperJson writes the public fields, even the one marked NonSerialized. ReflectJson leaves
    /// that one out and writes the private secret instead.
    /// </summary>
    [Theory]
    [InlineData(JsonLib.MapperJson, """{"name":"A\"b","level":1,"odds":null,"cached":9}""")]
    [InlineData(JsonLib.ReflectJson, """{"name":"A\"b","level":1,"odds":null,"secret":7}""")]
    public void Each_choice_writes_the_members_that_it_stands_for(JsonLib lib, string expected)
    {
        var card = new Card { name = "A\"b" };
        card.Keep(7);

        var text = ToJson(card, lib);
        Assert.Equal(expected, text);
        // The 7 comes back only where secret was written; otherwise the new card keeps its initial
        // 5.
        Assert.Equal(lib == JsonLib.ReflectJson ? 7 : 5, ToObject<Card>(text, lib)!.Secret);
    }

    [Theory]
    [InlineData(JsonLib.MapperJson)]
    [InlineData(JsonLib.ReflectJson)]
    [InlineData(JsonLib.EngineJson)]
    public void Numbers_that_JSON_can_not_express_are_kept(JsonLib lib)
    {
        float[] odds = [float.NaN, float.NegativeInfinity, 1];
        // Assert.Equal treats NaN as equal to NaN, unlike the == operator, so the arrays can be
        // compared directly.
        Assert.Equal(odds, ToObject<Card>(ToJson(new Card { odds = odds }, lib), lib)!.odds!);
    }

    [Fact]
    public void Text_becomes_dictionaries_and_lists_and_these_become_text()
    {
        // 9007199254740993 is 2^53 + 1, which a double can't hold, so whole numbers must be read
        // as long. The text must return unchanged, with its key order and without escapes for <
        // and é.
        const string text = """{"a":[1,2.5,9007199254740993,null],"b":{"c":"<é>","d":true}}""";
        var read = ToObject<Dictionary<string, object?>>(text, JsonLib.DictJson)!;

        Assert.Equal(new object?[] { 1L, 2.5, 9007199254740993L, null }, (List<object?>)read["a"]!);
        Assert.Equal(text, ToJson(read, JsonLib.DictJson));
        Assert.Equal(
            """["<1, 2, 3>","Monday"]""",
            ToJson(new object[] { new Vector3(1, 2, 3), DayOfWeek.Monday }, JsonLib.DictJson)
        );
        // Valid text of another shape, here an object where a list is asked for, gives null and no
        // exception.
        Assert.Null(ToObject<List<object>>(text, JsonLib.DictJson));
    }

    [Fact]
    public void Numbers_that_JSON_can_not_express_stand_in_a_list_as_their_texts() =>
        Assert.Equal(
            """["NaN","-Infinity",1E+30]""",
            ToJson(new object[] { float.NaN, double.NegativeInfinity, 1e30f }, JsonLib.DictJson)
        );

    [Theory]
    [InlineData("")]
    [InlineData("""{"name": """)]
    [InlineData("""{"name":"a"} and more""")]
    [InlineData("""{"name":"\uD800"}""")] // half of a character
    public void Broken_text_is_the_same_error_with_every_choice(string text)
    {
        // This includes DictJson, though Card is no type it builds: the broken text must be
        // reported first.
        foreach (var lib in Enum.GetValues<JsonLib>())
            Assert.ThrowsAny<JsonException>(() => ToObject<Card>(text, lib));
    }

    /// <summary>
    /// Attribute arguments are stored as UTF-8, which can't hold a lone surrogate, so this text is
    /// passed from code.
    /// </summary>
    [Fact]
    public void Half_a_character_that_is_not_even_escaped_is_that_error_too() =>
        Broken_text_is_the_same_error_with_every_choice("{\"name\":\"\uD800\"}");

    [Fact]
    public void An_unknown_choice_gives_nothing()
    {
        Assert.Equal("", ToJson(new Card(), (JsonLib)4));
        // The text isn't even parsed, or this would throw.
        Assert.Null(ToObject<Card>("no JSON", (JsonLib)4));
    }
}
