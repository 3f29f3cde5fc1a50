namespace Vaskel.Tests;

/// <summary>The firing range, played with the mouse.</summary>
public sealed class FiringRangeTests : IDisposable
{
    const string Plate = @"Steel disc at \d+ m"; // the first of several, which is the nearest

    readonly PlayedGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_plate_in_the_sight_is_hit_by_a_click_and_shows_it()
    {
        game.AimAt(Plate, within: 12);
        game.Click(3);
        game.Expect(@"Looks at \d\.");
        game.AimAt(Plate, within: 8);
        var still = game.Photograph();
        Assert.True(IsDark(still[400, 100])); // the scope's tube
        Assert.False(ShowsMark(still));

        game.Click();
        Assert.Equal("1", game.Expect(@"Shot (\d+)$").Groups[1].Value);
        game.Expect($"Shot 1 hits {Plate}");
        var isMarked = ShowsMark(game.Photograph());
        for (var i = 0; i < 5 && !isMarked; i++)
        {
            game.Expect("Frames:");
            isMarked = ShowsMark(game.Photograph());
        }
        Assert.True(isMarked);
        Assert.Equal(0, game.Quit());
    }

    [Fact]
    public void Somebody_who_is_hit_falls_and_stays_down()
    {
        game.AimAt("Fisher", within: 12);
        game.Click(3);
        game.Expect(@"Looks at \d\.");
        game.AimAt("Fisher", within: 4);
        var (_, standing) = game.FindInPicture("Fisher")!.Value;

        game.Click();
        game.Expect(@"Shot 1 hits Fisher \((Body|Arm)\)");
        game.Expect("Sees Fisher .* falling");
        game.Expect("Sees Fisher .* lying still");
        var (_, lying) = game.FindInPicture("Fisher")!.Value;
        Assert.InRange(standing - lying, 15, 60); // pixels; at this distance a person is 80 high
    }

    [Fact]
    public void The_sight_goes_to_where_it_is_dragged()
    {
        game.AimAt(Plate, within: 12);
        CheckDrag();
        game.Click(3);
        game.Expect(@"Looks at \d\.");
        CheckDrag();

        void CheckDrag()
        {
            game.Drag(150, -90);
            var (right, up) = game.FindInPicture(Plate)!.Value;
            Assert.InRange(new Vector2(right, up).Length(), 120, 230);
            game.Drag(right, up);
            (right, up) = game.FindInPicture(Plate)!.Value;
            Assert.InRange(new Vector2(right, up).Length(), 0, 12); // the hands are never quite still
        }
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
