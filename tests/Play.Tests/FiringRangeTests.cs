namespace Vaskel.Tests;

/// <summary>The firing range, played with the mouse.</summary>
public sealed class FiringRangeTests : IDisposable
{
    readonly PlayedGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_plate_in_the_sight_is_hit_by_a_click_and_shows_it()
    {
        game.AimAt("Plate 100 m middle", within: 12);
        game.Click(3);
        game.Expect(@"Looks at \d\.");
        game.AimAt("Plate 100 m middle", within: 5);
        var still = game.Photograph();
        Assert.True(IsDark(still[400, 100])); // the scope's tube
        Assert.False(ShowsMark(still));

        game.Click();
        Assert.Equal("1", game.Expect(@"Shot (\d+)$").Groups[1].Value);
        game.Expect("Shot 1 hits Plate 100 m middle at 11. m");
        var isMarked = ShowsMark(game.Photograph());
        for (var i = 0; i < 5 && !isMarked; i++)
        {
            game.Expect("Frames:");
            isMarked = ShowsMark(game.Photograph());
        }
        Assert.True(isMarked);
        Assert.Equal(0, game.Quit());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_sight_goes_to_where_it_is_dragged(bool throughScope)
    {
        game.AimAt("Plate 100 m middle", within: 12);
        if (throughScope)
        {
            game.Click(3);
            game.Expect(@"Looks at \d\.");
        }
        game.Drag(150, -90);
        var (right, up) = game.FindInPicture("Plate 100 m middle")!.Value;
        Assert.InRange(Math.Max(Math.Abs(right), Math.Abs(up)), 60, 200);
        game.Drag(right, up);
        (right, up) = game.FindInPicture("Plate 100 m middle")!.Value;
        Assert.InRange(right, -5, 5);
        Assert.InRange(up, -5, 5);
    }

    static bool IsDark((byte R, byte G, byte B) colour) => colour.R + colour.G + colour.B < 60;

    /// <summary>Yellow strokes close to the sight.</summary>
    static bool ShowsMark((byte R, byte G, byte B)[,] picture)
    {
        var yellow = 0;
        for (var y = 370; y < 430; y++)
        {
            for (var x = 610; x < 670; x++)
                yellow += picture[y, x] is { R: > 225, G: > 180, B: < 110 } ? 1 : 0;
        }
        return yellow > 12;
    }
}
