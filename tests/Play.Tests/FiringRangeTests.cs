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
        Assert.True(Eventually(ShowsMark));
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
        Assert.True(Eventually(ShowsJumper));

        game.Click();
        game.Expect(@"Shot 1 hits Fisher \((Body|Arm)\)");
        game.Expect("Sees Fisher .* falling");
        game.Expect("Sees Fisher .* lying still");
        var (_, lying) = game.FindInPicture("Fisher")!.Value;
        Assert.InRange(standing - lying, 15, 60); // pixels; at this distance a person is 80 high
        Assert.True(Eventually(picture => !ShowsJumper(picture)));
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

    /// <summary>The screen is a little behind the report, and others may walk through the picture.</summary>
    bool Eventually(Func<(byte R, byte G, byte B)[,], bool> holds)
    {
        for (var tries = 0; tries < 6; tries++)
        {
            if (holds(game.Photograph()))
                return true;
            game.Expect("Frames:");
        }
        return false;
    }

    /// <summary>Yellow strokes close to the sight.</summary>
    static bool ShowsMark((byte R, byte G, byte B)[,] picture) =>
        CountAtSight(picture, 30, colour => colour is { R: > 225, G: > 180, B: < 110 }) > 12;

    /// <summary>The ochre of the fisher's jumper right in the sight.</summary>
    static bool ShowsJumper((byte R, byte G, byte B)[,] picture) =>
        CountAtSight(picture, 9, colour => colour.R > colour.B * 1.6f && colour.G > colour.B * 1.3f && colour.R > 110)
        > 40;

    /// <param name="reach">Pixels to each side.</param>
    static int CountAtSight((byte R, byte G, byte B)[,] picture, int reach, Func<(byte R, byte G, byte B), bool> counts)
    {
        var count = 0;
        for (var y = -reach; y < reach; y++)
        {
            for (var x = -reach; x < reach; x++)
                count += counts(picture[VirtualScreen.Height / 2 + y, VirtualScreen.Width / 2 + x]) ? 1 : 0;
        }
        return count;
    }
}
