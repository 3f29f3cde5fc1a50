using System.Text.RegularExpressions;

namespace Vaskel.Tests;

/// <summary>
/// Finds the texts of a language that are cut off, lie on others, or are much smaller than in English. It goes through all
/// screens in both languages, and tells what only the other one has wrong.
/// </summary>
static class FitCheck
{
    const float LeastScale = 0.75f; // of the size that a text has in English
    const float Tolerance = 3; // pixels

    static readonly (int Width, int Height)[] sizes = [(1280, 720), (800, 600)];

    /// <param name="only">As for <see cref="ScreenTour"/>.</param>
    /// <param name="size">Of the picture; both usual ones without it.</param>
    /// <returns>How many faults there are.</returns>
    public static int Run(string language, string? only, (int, int)? size)
    {
        var count = 0;
        foreach (var (width, height) in size is { } one ? [one] : sizes)
        {
            Dictionary<string, List<FittedText>> usual = [];
            Visit(null, width, height, only, (screen, texts) => usual[screen] = texts);
            Visit(language, width, height, only, Compare);

            void Compare(string screen, List<FittedText> texts)
            {
                foreach (var text in texts)
                {
                    if (FaultOf(text, usual.GetValueOrDefault(screen) ?? []) is not { } fault)
                        continue;
                    count++;
                    Console.WriteLine(
                        $"{language} {width}x{height} | {screen} | {KeyOf(text.Words)} | {text.Words} | {fault}"
                    );
                }
            }
        }
        Console.WriteLine($"{language}: {count} texts don't fit");
        return count;
    }

    static void Visit(string? language, int width, int height, string? only, Action<string, List<FittedText>> look)
    {
        Screen.SetSize(width, height);
        WholeGame.Language = language;
        using var game = WholeGame.InMainMenu(guided: false);
        Tour.Prepare(game);
        Tour.Walk(game, ScreenTour.Stops(only), stop => look(stop.Name, FittedText.All()));
    }

    static string? FaultOf(FittedText text, List<FittedText> usualTexts)
    {
        var usual = usualTexts.Find(other => other.Place == text.Place);
        if (text.Scale < LeastScale * (usual?.Scale ?? 1))
            return $"shrunk to {text.Scale:P0}, in English to {usual?.Scale ?? 1:P0}";
        if (text.Excess > (usual?.Excess ?? 0) + Tolerance)
            return $"{text.Excess:0} pixels stick out";
        return text.Under.Find(other => usual?.Under.Exists(known => known.Place == other.Place) != true) is { } covered
            ? $"lies on \"{covered.Words}\""
            : null;
    }

    static string KeyOf(string words) =>
        TextManager.LocalisedMessages!.FirstOrDefault(text => IsSaidBy(words, text.Value)).Key ?? "no key";

    static bool IsSaidBy(string words, string text) =>
        text.Length > 0 && Regex.IsMatch(words, WholeGame.PatternOf(text), RegexOptions.Singleline);
}
