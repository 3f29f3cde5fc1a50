namespace Vaskel.Tests;

/// <summary>Visits the menus' screens, and photographs each.</summary>
static class ScreenTour
{
    /// <param name="only">How the names of the stops begin that are wanted, with commas between them; null for all.</param>
    public static void Make(string? only, string? pictures)
    {
        var photographer = pictures == null ? null : new Photographer(Path.Combine(pictures, "tour"));
        using var game = WholeGame.InMainMenu(guided: false, engine => photographer?.Equip(engine));
        Tour.Prepare(game);
        Tour.Walk(game, Stops(only), Look);

        void Look(TourStop stop)
        {
            Console.WriteLine(
                $"{stop.Name}: {string.Join(" | ", WholeGame.Texts())} {photographer?.TakeNext(title: $" {stop.Name}")}"
            );
            game.Wait(0.2f);
        }
    }

    /// <param name="only">As for <see cref="Make"/>.</param>
    public static IEnumerable<TourStop> Stops(string? only) =>
        Tour
            .All.Concat(Tour.Firsts)
            .Where(stop =>
                (only ?? "").Split(',').Any(name => stop.Name.StartsWith(name, StringComparison.OrdinalIgnoreCase))
            );
}
