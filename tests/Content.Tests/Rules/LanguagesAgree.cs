using System.Text.RegularExpressions;

namespace Vaskel.Content.Tests;

/// <summary>
/// Every language has the same texts as the default one, with the same placeholders, tags and colours. The game would show
/// what is missing in the default language, and a lost placeholder not at all.
/// </summary>
sealed partial class LanguagesAgree : ContentRule
{
    public override IEnumerable<string> Check(ShippedContent content)
    {
        var texts = TableFiles.OwnTextsIn(TableFiles.DefaultLanguage);
        return TableFiles
            .Languages.Where(static language => !language.isDefault)
            .SelectMany(language =>
                Compare(texts, TableFiles.OwnTextsIn(language.languageCode!), language.languageCode!)
            );
    }

    /// <param name="language">Its code.</param>
    public static IEnumerable<string> Compare(
        IReadOnlyDictionary<string, string> texts,
        IReadOnlyDictionary<string, string> translations,
        string language
    )
    {
        foreach (var (key, text) in texts)
        {
            if (!translations.TryGetValue(key, out var translation))
                yield return $"{language} lacks {key}: \"{text}\"";
            else if (MarksOf(text) is var wanted && MarksOf(translation) is var marks && marks != wanted)
                yield return $"{language}: {key} has {marks} instead of {wanted}: \"{translation}\"";
            else if (text.Length > 0 && string.IsNullOrWhiteSpace(translation))
                yield return $"{language}: {key} is empty";
        }
        foreach (var key in translations.Keys.Except(texts.Keys))
            yield return $"{language} has {key}, for which there is no text in the default language";
    }

    /// <summary>What isn't read as it is written. The order may differ.</summary>
    static string MarksOf(string text) =>
        Mark().Matches(text).Select(static mark => mark.Value).Order(StringComparer.Ordinal) is var marks && marks.Any()
            ? string.Join(' ', marks)
            : "no marks";

    [GeneratedRegex(@"<[^<>]+>|\{\d[^{}]*\}")]
    private static partial Regex Mark();
}
