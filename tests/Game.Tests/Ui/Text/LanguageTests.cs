/*
 * Checks how the chosen language shapes texts, numbers, capitals, reading direction and prices.
 * Most tests register a language or add text resources, select the language, and then read either
 * a formatted string or what a text block on the TestScreen has laid out. The screen needs a step
 * before a block shows a change. The SDL hint and the stored choice outlive the engine, so Dispose
 * clears them after each case.
 */
using SDL;
using Vaskel.Showroom;

namespace Vaskel.Tests.Ui;

public sealed class LanguageTests : IDisposable
{
    /// <summary>
    /// Texts by language code, then by key. The German kills text has a second placeholder, for
    /// which the test passes no argument.
    /// </summary>
    const string Document = """
        { "en": { "TX_Fire": "Fire", "TX_Kills": "{0} kills" }, "de": { "TX_Fire": "Feuer", "TX_Kills": "{0} Abschüsse {1}" } }
        """;

    readonly TestScreen screen = new();

    /// <summary>
    /// The screen goes last because its Dispose fails the test on leftover warnings; anything after
    /// that would be skipped and leak into the next test.
    /// </summary>
    public void Dispose()
    {
        SDL3.SDL_ResetHint(SDL3.SDL_HINT_PREFERRED_LOCALES);
        Preferences.Delete(LanguageManager.StoredNameKey);
        Preferences.Delete(LanguageManager.StoredCodeKey);
        screen.Dispose();
    }

    [Fact]
    public void Another_language_changes_the_keyed_texts_on_screen()
    {
        TextManager.Load(Document);
        var block = UiSamples.Canvas().Write("", UiSamples.Style());
        block.TextManagerMessage = "TX_Fire";
        screen.Step();
        Assert.Equal(("Fire", "3 kills"), (string.Concat(block.Lines.Units.ToArray()), TextManager.Msg("TX_Kills", 3)));

        TextManager.SetLanguage("de");
        // An unknown language leaves German in place, as the next check of the block shows.
        TextManager.SetLanguage("unknown");
        screen.Step();

        // A key without a text comes back as itself.
        Assert.Equal(("Feuer", "TX_None"), (string.Concat(block.Lines.Units.ToArray()), TextManager.Msg("TX_None")));
        // One argument can't fill two placeholders, so the text comes back unformatted, where
        // string.Format would throw.
        Assert.Equal("{0} Abschüsse {1}", TextManager.Msg("TX_Kills", 3));
        // The unknown language, the missing key and the unfilled placeholder together leave one
        // warning. Taking it also clears the log, without which Dispose would fail the test.
        Assert.Single(screen.TakeWarnings());
    }

    /// <summary>
    /// Spanish and Polish group seven digits but not four. The value -0.001 rounds to 0 and must
    /// lose its minus sign. Turkish alone turns i into a dotted İ, and ß becomes one capital letter
    /// rather than SS.
    /// </summary>
    [Theory]
    [InlineData("en-GB", "1,234,567 1,234 -1,234.5 0 IẞZ")]
    [InlineData("de-DE", "1.234.567 1.234 -1.234,5 0 IẞZ")]
    [InlineData("fr-FR", "1\u00A0234\u00A0567 1\u00A0234 -1\u00A0234,5 0 IẞZ")]
    [InlineData("es-ES", "1.234.567 1234 -1234,5 0 IẞZ")]
    [InlineData("pl-PL", "1\u00A0234\u00A0567 1234 -1234,5 0 IẞZ")]
    [InlineData("hr-HR", "1.234.567 1.234 -1.234,5 0 IẞZ")]
    [InlineData("tr-TR", "1.234.567 1.234 -1.234,5 0 İẞZ")]
    [InlineData("ja-JP", "1,234,567 1,234 -1,234.5 0 IẞZ")]
    [InlineData("ar", "1,234,567 1,234 \u200E-1,234.5 0 IẞZ")]
    public void Numbers_and_capitals_follow_the_stored_language(string culture, string written)
    {
        var languages = LanguageManager.Instance;
        languages.LanguageDic["Second"] = new()
        {
            languageType = "Second",
            cultureCode = culture,
            isSupported = true,
        };
        // Storing comes first, since SelectLanguage then takes up the stored choice.
        languages.SetLanguageAndStore("Second");
        languages.SelectLanguage();

        string[] parts =
        [
            LanguageManager.FormatNumberForGameCulture(1234567),
            LanguageManager.FormatNumberForGameCulture(1234),
            LanguageManager.FormatFPNumberForGameCulture(-1234.5f),
            LanguageManager.FormatFPNumberForGameCulture(-0.001f),
            LanguageManager.ToUpperForGameCulture("ißz"),
        ];
        Assert.Equal(written, string.Join(' ', parts));
    }

    [Fact]
    public void Capitals_on_screen_follow_a_language_that_is_chosen_in_the_options()
    {
        var style = UiSamples.Style();
        style.font.capitals = true;
        // Written before either language is chosen, so the same block must renew its capitals on
        // each change.
        var block = UiSamples.Canvas().Write("i", style);

        // The parts are evaluated from left to right, so English comes before Turkish.
        Assert.Equal("Iİ", $"{Choose("English", "en-GB")}{Choose("Turkish", "tr-TR")}");

        char Choose(string language, string culture)
        {
            var languages = LanguageManager.Instance;
            languages.LanguageDic[language] = new()
            {
                languageType = language,
                cultureCode = culture,
                isSupported = true,
            };
            languages.SetLanguageAndStore(language);
            languages.SelectLanguage(); // as at the next start
            screen.Step(5);
            // Reads the character of the glyph that was laid out, since the block's source text
            // stays a small i.
            return (char)block.Lines.Units[0].Glyph!.charID;
        }
    }

    /// <summary>
    /// The language has no culture code, so its own name is what tells the direction. The heading
    /// is in Latin letters both times, which shows that the side comes from the language and not
    /// from the text. A share of 0 puts the line at the left edge, 1 puts all the free room before
    /// it.
    /// </summary>
    [Theory]
    [InlineData("Deutsch", 0)]
    [InlineData("العربية", 1)]
    public void A_heading_begins_on_the_side_where_the_languages_lines_do(string ownName, float shareOfTheRoom)
    {
        LanguageManager.Instance.LanguageDic["Second"] = new()
        {
            languageType = "Second",
            ownName = ownName,
            isSupported = true,
        };
        LanguageManager.Instance.SetLanguage("Second");
        var heading = UiSamples.Canvas().Panel(0, 0, 300, 40).Write("Market day", UiSamples.Style());
        heading.TextHorizontalAlignment = UITextBlock.TextHorizontalAlignmentType.Start;

        screen.Step();

        var line = heading.Quads[0].Line;
        Assert.Equal((heading.RenderSize.Width - line.Width) * shareOfTheRoom, line.X);
    }

    [Fact]
    public void What_a_shop_and_a_server_write_in_English_is_shown_as_the_games_language_has_it()
    {
        // This form of Load takes keys and texts directly, with no language level above them.
        TextManager.Load(new Dictionary<string, string> { ["TX_PVP_Lobby_BotName"] = "Übungsgegner" });
        LanguageManager.Instance.LanguageDic["German"] = new()
        {
            languageType = "German",
            cultureCode = "de-DE",
            isSupported = true,
        };
        LanguageManager.Instance.SetLanguage("German");
        const string pouch = "IAP_GoldPouch_199";
        var product = new ShopProduct(new(pouch, ProductType.Consumable), LocalShop.ListingOf(pouch));

        // The decimal comma comes from the culture code de-DE registered above.
        Assert.Equal("1,99 XTS", new IAPManager.IapItem(product).LocalizedPriceString);
        // The profile carries just the bot's id, so the name has to come from the keyed text.
        Assert.Equal("Übungsgegner", new MetaPvPProfile { PID = PVPExtensions.PracticeBot }.ShownName());
    }

    [Fact]
    public void The_texts_that_come_with_the_program_serve_only_until_there_are_others()
    {
        Resources.Add("Minimal", new TextAsset(Document));

        TextManager.ValidateGameText("Minimal");
        Assert.Equal("Fire", TextManager.Msg("TX_Fire"));

        TextManager.Load(new Dictionary<string, string> { ["TX_Fire"] = "Shoot" });
        // With texts already loaded, this call must change nothing; reading the resource again
        // would bring back "Fire".
        TextManager.ValidateGameText("Minimal");
        Assert.Equal("Shoot", TextManager.Msg("TX_Fire"));
    }

    /// <summary>
    /// The Austrian locale finds German by its language part alone. The other two end at English,
    /// the default entry.
    /// </summary>
    [Theory]
    [InlineData("de_AT", "Feuer")]
    [InlineData("ja_JP", "Fire")] // of which this machine can draw no letter
    [InlineData("sv_SE", "Fire")] // which the game doesn't have
    public void A_new_player_reads_his_desktops_language_before_a_server_has_answered(string desktop, string fire)
    {
        // The hint and both resources must be in place before OnCreate, which picks the language
        // from them.
        SDL3.SDL_SetHint(SDL3.SDL_HINT_PREFERRED_LOCALES, desktop);
        Resources.Add("Minimal", new TextAsset(Document));
        Resources.Add(
            LanguageManager.LanguagesFile,
            new TextAsset(
                """
                [
                  { "languageType": "English", "languageCode": "en", "isDefault": true, "isSupported": true },
                  { "languageType": "German", "languageCode": "de", "isSupported": true },
                  { "languageType": "Japanese", "languageCode": "ja", "isSupported": true, "fontFallback": ["日:None.ttf"] }
                ]
                """
            )
        );

        LanguageManager.Instance.OnCreate();
        TextManager.ValidateGameText("Minimal");

        Assert.Equal(fire, TextManager.Msg("TX_Fire"));
        // Japanese is missing although it is marked as supported, because its fallback font can't
        // be had.
        Assert.Equal(["English", "German"], LanguageManager.Instance.OfferedLanguages());
    }
}
