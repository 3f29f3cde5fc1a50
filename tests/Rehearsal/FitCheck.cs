namespace Vaskel.Tests;

/// <summary>
/// Finds the texts of a language that are cut off, lie on others, or are much smaller than in English. It goes through all
/// screens in both languages, and tells what only the other one has wrong.
/// </summary>
sealed class FitCheck(string language, string? only)
{
    const float LeastScale = 0.75f; // of the size that a text has in English
    const float Tolerance = 3; // pixels
    const float SecondsToSettle = 2; // for what is still on its way in

    static readonly (int Width, int Height)[] sizes = [(1280, 720), (800, 600)];

    readonly Dictionary<string, List<FittedText>> usual = []; // by the screen's name
    readonly HashSet<string> told = [];

    /// <param name="language">Its code.</param>
    /// <param name="only">As for <see cref="ScreenTour"/>.</param>
    /// <param name="size">Of the picture; both usual ones without it.</param>
    /// <returns>How many texts have a fault.</returns>
    public static int Run(string language, string? only, (int, int)? size)
    {
        var check = new FitCheck(language, only);
        foreach (var (width, height) in size is { } one ? [one] : sizes)
        {
            check.Visit(null, width, height, (_, screen) => check.usual[screen] = FittedText.All());
            check.Visit(language, width, height, check.Compare);
        }
        Console.WriteLine($"{language}: {check.told.Count} texts don't fit");
        return check.told.Count;
    }

    void Visit(string? spoken, int width, int height, Action<WholeGame, string> look)
    {
        Screen.SetSize(width, height);
        WholeGame.Language = spoken;
        using var game = WholeGame.InMainMenu(guided: false);
        Tour.Prepare(game);
        Tour.Walk(game, ScreenTour.Stops(only), stop => look(game, stop.Name));
    }

    void Compare(WholeGame game, string screen)
    {
        if (!FindFaults(screen).Any())
            return;
        game.Wait(SecondsToSettle);
        foreach (var (key, text, fault) in FindFaults(screen))
        {
            told.Add(key);
            Console.WriteLine($"{language} {Screen.Width}x{Screen.Height} | {screen} | {key} | {text} | {fault}");
        }
    }

    /// <summary>
    /// Those that haven't been told, of texts that differ between the languages. One that the game has put together has no
    /// key, and stands for itself.
    /// </summary>
    List<(string Key, string Text, string Fault)> FindFaults(string screen) =>
        [
            .. from text in FittedText.All()
            where text.Words.Any(char.IsLetter)
            let others = usual.GetValueOrDefault(screen) ?? []
            where !others.Exists(other => other.Words == text.Words)
            let other = others.Find(other => other.Place == text.Place)
            let fault = FaultOf(text, other)
            where fault != null
            let key = WholeGame.KeyOf(text.Words) ?? text.Words
            where !told.Contains(key)
            select (key, text.Words, fault),
        ];

    /// <param name="usual">The same text in English, if it is shown there.</param>
    static string? FaultOf(FittedText text, FittedText? usual)
    {
        if (text.Scale < LeastScale * (usual?.Scale ?? 1))
            return $"shrunk to {text.Scale:P0}, in English to {usual?.Scale ?? 1:P0}";
        if (text.Excess > (usual?.Excess ?? 0) + Tolerance)
            return $"{text.Excess:0} pixels stick out";
        if (text.IsCut && usual is not { IsCut: true })
            return "cut off";
        return text.Under.Find(other => usual?.Under.Exists(known => known.Place == other.Place) != true) is { } covered
            ? $"lies on \"{covered.Words}\""
            : null;
    }
}
