/// <summary>Where lines may break in scripts without spaces.</summary>
static class LineBreaks
{
    const int ThaiShortA = 0x0E30; // ends its syllable

    // Opening brackets and currency signs stay with what follows them.
    const string NoEnd =
        "\u0024\u0028\u005B\u005C\u007B\u00A2\u00A3\u2018\u201C\u3008\u300A\u300C\u300E\u3010\u3014\uFF04\uFF08"
        + "\uFF3B\uFF5B\uFFE5";

    // Closing brackets, stops and small kana stay with what they follow.
    const string NoStart =
        "\u0021\u0025\u0029\u002C\u002E\u003F\u005D\u007D\u00A1\u00A2\u00A3\u00A4\u00A5\u00A7\u00A8\u00A9\u00AA"
        + "\u00AB\u00AC\u00AD\u00AE\u00AF\u00B0\u00DE\u00DF\u2019\u201D\u2030\u2032\u2033\u2103\u3001\u3002\u3005"
        + "\u3009\u300B\u300D\u300F\u3011\u3015\u3041\u3043\u3045\u3047\u3049\u3063\u3083\u3085\u3087\u308E\u309B"
        + "\u309C\u309D\u309E\u30A1\u30A3\u30A5\u30A7\u30A9\u30C3\u30E3\u30E5\u30E7\u30EE\u30F5\u30F6\u30FB\u30FC"
        + "\u30FD\u30FE\uFF01\uFF05\uFF09\uFF0C\uFF0E\uFF1A\uFF1B\uFF1F\uFF3D\uFF5D";

    const string SimplifiedNoEnd = NoEnd + "\u3016\uFF0E\uFF10\uFF11\uFF12\uFF13\uFF14\uFF15\uFF16\uFF17\uFF18\uFF19";

    const string SimplifiedNoStart =
        NoStart + "\u003A\u003B\u00B7\u02C7\u02C9\u2014\u2016\u2236\u22EF\u3003\u3017\u301C\uFF02\uFF07\uFF40\uFF5C";

    const string TraditionalNoEnd =
        NoEnd + "\u2035\u301D\uFE35\uFE37\uFE39\uFE3B\uFE3D\uFE3F\uFE41\uFE43\uFE59\uFE5B\uFE5D";

    const string TraditionalNoStart =
        NoStart
        + "\u003A\u003B\u00B7\u2013\u2014\u2025\u22EF\u301E\uFE30\uFE31\uFE33\uFE34\uFE36\uFE38\uFE3A\uFE3C\uFE3E"
        + "\uFE40\uFE42\uFE44\uFE4F\uFE50\uFE52\uFE54\uFE55\uFE56\uFE57\uFE5A\uFE5C\uFE5E\uFF5C\uFF64";

    // Japanese prefixes, and endings that often tie a verb to the next one, as in 取り立てる.
    const string WithinPhrase = "おごりきぎちびみ";

    /// <summary>
    /// Whether a letter belongs to a script without spaces and a line may break before it. Thai words can't be told
    /// apart without a dictionary; some of their syllables can.
    /// </summary>
    public static bool IsUnspaced(int script, int character, int prevCharacter) =>
        script is Scripts.Han or Scripts.Hiragana or Scripts.Katakana
        || (
            IsThaiVowelBefore(character)
            && prevCharacter is >= 0x0E01 and <= 0x0E4E
            && !IsThaiVowelBefore(prevCharacter)
        )
        || (prevCharacter == ThaiShortA && character is >= 0x0E01 and <= 0x0E2E);

    public static bool CanLineBreak(int script, int character, int prevCharacter)
    {
        var (noEnd, noStart) = (script == Scripts.Han ? LanguageManager.Instance.GameLanguage : "") switch
        {
            "Chinese Simplified" => (SimplifiedNoEnd, SimplifiedNoStart),
            "Chinese Traditional" => (TraditionalNoEnd, TraditionalNoStart),
            _ => (NoEnd, NoStart),
        };
        return !IsWithinWord(prevCharacter, character) && !Has(noEnd, prevCharacter) && !Has(noStart, character);
    }

    /// <summary>
    /// Whether a Japanese phrase begins with a letter before which a line may break. Most phrases end with kana, and
    /// begin with another script.
    /// </summary>
    public static bool BeginsPhrase(int character, int prevCharacter) =>
        prevCharacter is '、' or '。' or '！' or '？' or '」'
        || (IsHiragana(prevCharacter) && !IsHiragana(character) && !Has(WithinPhrase, prevCharacter));

    /// <summary>These vowels are written before the consonant they follow in speech: they begin a syllable.</summary>
    static bool IsThaiVowelBefore(int character) => character is >= 0x0E40 and <= 0x0E44;

    /// <summary>A Latin word or a number, such as "3,200".</summary>
    static bool IsWithinWord(int before, int character) =>
        (IsLetter(before) && IsLetter(character)) || (IsDigit(character) && (IsDigit(before) || before is ',' or '.'));

    static bool IsHiragana(int character) => character is >= 'ぁ' and <= 'ゟ';

    static bool IsLetter(int character) => character is (>= 'A' and <= 'Z') or (>= 'a' and <= 'z');

    static bool IsDigit(int character) => character is >= '0' and <= '9';

    static bool Has(string set, int character) => character <= char.MaxValue && set.Contains((char)character);
}
