/*
 * Checks that Spelling.Composed brings different ways to type a letter to one form, and that
 * Spelling.Order sorts names by their letters, whatever their accents and capitals.
 */
namespace Vaskel.Tests.Rendering;

public class SpellingTests
{
    /// <summary>
    /// Where no single character exists, as for x with an acute, the text stays as typed.
    /// </summary>
    [Theory]
    [InlineData("Cafe\u0301", "Caf\u00E9")]
    [InlineData("u\u0323\u0308", "\u1EE5\u0308")] // a dot below and two above, in either order
    [InlineData("u\u0308\u0323", "\u1EE5\u0308")]
    [InlineData("\u212B", "\u00C5")] // the unit is the letter
    [InlineData("\u1112\u1161\u11AB", "\uD55C")]
    [InlineData("x\u0301 \U0001F600", "x\u0301 \U0001F600")]
    public void Texts_that_look_the_same_become_the_same(string typed, string composed) =>
        Assert.Equal(composed, Spelling.Composed(typed));

    [Fact]
    public void Names_are_sorted_as_in_a_dictionary() =>
        Assert.Equal(
            ["anna", "Bert", "\u00C9mile", "Emma", "Zoe"],
            new[] { "Zoe", "Emma", "Bert", "anna", "\u00C9mile" }.Order(Spelling.Order)
        );
}
