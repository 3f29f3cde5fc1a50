/*
 * Checks the text helpers: splitting command lines, measuring text elements, cleaning and
 * formatting strings, reading a file by lines, looking up enumerations and pooling equal strings.
 * The tests call static helpers directly and share no fields. The file test writes and deletes a
 * temporary file, and the pooling test runs an engine of its own and compares objects before and
 * after pooling is switched on.
 */
using System.Text;
using static Ulvar.Utils;

namespace Vaskel.Tests.Core;

public sealed class TextTests
{
    /// <summary>
    /// Outer quotes are stripped and protect blanks, but doubled quotes inside stay doubled. A
    /// quote that is never closed keeps its mark and takes the rest of the line as one argument.
    /// </summary>
    [Theory]
    [InlineData("a b,c", new[] { "a", "b", "c" })]
    [InlineData("\"x y\" z", new[] { "x y", "z" })]
    [InlineData("5\" tall", new[] { "5\"", "tall" })] // a mark inside a word is part of it
    [InlineData("\"say \"\"hi\"\" now\" b", new[] { "say \"\"hi\"\" now", "b" })]
    [InlineData("a \"left open b", new[] { "a", "\"left open b" })]
    [InlineData("\"\" x", new[] { "x" })]
    public void A_command_line_splits_into_its_arguments(string line, string[] expected) =>
        Assert.Equal(expected, SplitArgString(line));

    [Fact]
    public void Empty_arguments_and_other_delimiters_count_when_asked_for()
    {
        // The kept empty argument comes back as its two quote marks, not as an empty string.
        Assert.Equal(["\"\"", "x"], SplitArgString("\"\" x", preserveEmptyStrings: true));
        Assert.Equal(["a", "b c"], SplitArgString("a;\"b c\";", [';']));
    }

    /// <summary>
    /// The last number has one bit for each UnicodeCategory met, such as 1 for a lowercase letter
    /// and 5 for a non-spacing mark. In "a1" the digit ends the element and still sets bit 8.
    /// </summary>
    [Theory]
    [InlineData("e\u0301\u0302x", 0, 3, (1 << 1) | (1 << 5))] // a letter with two marks, and the letter that ends it
    [InlineData("e\u0301", 1, 1, 1 << 5)]
    [InlineData("\uD83D\uDE00\u0301", 0, 2, 1 << 16)]
    [InlineData("a1", 0, 1, (1 << 1) | (1 << 8))]
    public void A_text_element_is_a_character_with_its_marks(string text, int index, int length, int categories)
    {
        Assert.Equal(length, GetNextTextElementLength(text, index, out var met));
        Assert.Equal(categories, met);
    }

    [Fact]
    public void Texts_are_checked_cleaned_and_formatted()
    {
        Assert.Equal("a\uD83D\uDE00b", StripInvalidUnicodeCharacters("\uDE00a\uD83D\uDE00b\uD83D"));
        Assert.Equal([true, true, false, false], new[] { "_a1", "", "1abc", "a b" }.Select(IsValidIdentifier));
        Assert.Equal(("1.50", "33.33"), (SizeAsMb(1572864), AsPercent(1, 3)));
        Assert.False(IsValidString("a/b"));
    }

    [Fact]
    public void A_file_error_names_the_line()
    {
        var file = Path.GetTempFileName();
        using (var writer = new TrovStreamWriter(file))
        {
            writer.WriteLine("{0}", "first");
            writer.WriteLine("{0}", "second");
        }
        using (var reader = new TrovStreamReader(file))
        {
            Assert.Equal(["first", "second", null], [reader.ReadLine(), reader.ReadLine(), reader.ReadLine()]);
            var error = Assert.Throws<UlvarException>(() => reader.Error("Wrong"));
            Assert.Equal($"File: {file}\nLine: 3\n\nWrong", error.Text);
        }
        File.Delete(file);
    }

    enum Fruit
    {
        Pear = 2,
        Apple = 0,
        Rotten = -1,
    }

    [Fact]
    public void Enumerations_are_known_by_name_and_value()
    {
        // The order is by value with the sign bit read as the highest, so -1 comes after 2.
        Assert.Equal(["Apple", "Pear", "Rotten"], EnumHelper.EnumNames(typeof(Fruit)));
        Assert.Equal([0, 2, -1], EnumHelper.EnumIntValues(typeof(Fruit)));
        Assert.Equal(
            ("Rotten", 2),
            (EnumHelper.EnumName(typeof(Fruit), -1), EnumHelper.EnumIntValue(typeof(Fruit), "Pear"))
        );
        Assert.Equal(7, EnumHelper.EnumIntValue(typeof(Fruit), "pear", 7));
        Assert.False(EnumHelper.Contains<Fruit>("pear"));
        Assert.Throws<KeyNotFoundException>(() => EnumHelper.EnumIntValue(typeof(Fruit), "Plum"));
        Assert.Equal(
            "Type is not an enum type",
            Assert.Throws<ArgumentException>(() => EnumHelper.EnumNames(typeof(int))).Message
        );
    }

    [Fact]
    public void Equal_texts_share_a_string_only_while_pooling_is_on()
    {
        using var engine = new Engine();
        // Copy makes a new object each time, because two equal literals would be one object
        // already.
        Assert.NotSame(GlobalStringCache.String(Copy("rifle")), GlobalStringCache.String(Copy("rifle")));

        GlobalStringCache.Enable();
        string[] names = [Copy("rifle"), "Aa", "BB"]; // the last two have the same hash
        GlobalStringCache.Strings(names);
        Assert.Same(names[0], GlobalStringCache.String(Copy("rifle")));
        Assert.Same(names[0], GlobalStringCache.String(new StringBuilder("rifle")));
        Assert.Equal(["rifle", "Aa", "BB"], names);
        Assert.Equal("BB", GlobalStringCache.String(new StringBuilder("BB")));

        static string Copy(string text) => new(text.AsSpan());
    }
}
