/*
 * Adds a file of exchange rates and, for each language, three HTML pages as downloads. Fill does
 * this through nested local functions: AddPages fetches a language's texts, Text and Table turn
 * them into HTML, and AddPage puts the pieces into a full document. Everything ends in Add, which
 * hands the bytes to the pack.
 */
using System.Net;

namespace Vaskel.Content;

/// <summary>What the server gives to anybody: the pages that the options link to, in each language, and exchange rates.</summary>
sealed class PublicFilesPack() : Pack("public-files")
{
    public override void Fill(PackWriter pack)
    {
        // With two dollar signs, single braces are plain JSON and only double ones insert a value.
        Add(
            "Rates.json",
            $$"""{ "base": "USD", "fileName": "play-money", "rates": { "{{LocalShop.Currency}}": 1.25 } }"""
        );
        foreach (var language in TableFiles.Languages)
            AddPages(language);

        // The pages declare UTF-8 as their charset, so the encoding here must stay the same.
        void Add(string name, string text) => pack.AddDownload(name, System.Text.Encoding.UTF8.GetBytes(text));

        // The language's code becomes the file name, as in "Help/en.html". Codes must differ,
        // because the pack throws when a name is added twice.
        void AddPages(LanguageManager.LanguageInfo language)
        {
            var texts = TableFiles.TextsIn(language.languageCode!);
            AddPage(
                "Help",
                "TX_OPTION_HelpCentre",
                Table(
                    (Text("TX_PAGE_Play_Mouse"), "TX_PAGE_Play_Mouse_Does"),
                    (Text("TX_PAGE_Play_Left"), "TX_PAGE_Play_Left_Does"),
                    (Text("TX_PAGE_Play_Right"), "TX_PAGE_Play_Right_Does"),
                    (Text("TX_PAGE_Play_Wheel"), "TX_PAGE_Play_Wheel_Does"),
                    ("R", "TX_PAGE_Play_R_Does"),
                    ("1", "TX_POWERUP_SlowMo"),
                    ("2", "TX_STORE_Section_Consumables_ArmourPierce"),
                    ("T", "TX_WeaponPart_thermal"),
                    (Text("TX_PAGE_Play_Tab"), "TX_PAGE_Play_Tab_Does"),
                    (Text("TX_PAGE_Play_Escape"), "TX_PAGE_Play_Escape_Does")
                ),
                Text("TX_PAGE_Play_Stars"),
                Text("TX_PAGE_Play_Energy")
            );
            AddPage("Privacy", "TX_OPTION_Privacy", Text("TX_PAGE_Privacy_Server"), Text("TX_PAGE_Privacy_StandIns"));
            // The first name starts with a full stop, which would move to the wrong end in a
            // right-to-left page; bdi isolates the name and keeps it in place.
            AddPage(
                "Legal",
                "TX_OPTION_Legal",
                Text("TX_PAGE_Legal_Own"),
                Table(
                    ("<bdi>.NET, ASP.NET Core, SQLite</bdi>", "TX_PAGE_Legal_Runs"),
                    ("SDL, Silk.NET, SoundFlow, StbImageSharp", "TX_PAGE_Legal_Shows"),
                    ("Jitter2, Clipper2", "TX_PAGE_Legal_Moves"),
                    ("Inter, HarfBuzz, FriBidi, StbTrueTypeSharp", "TX_PAGE_Legal_Writes"),
                    ("LZ4, Zstandard, SharpCompress", "TX_PAGE_Legal_Packs"),
                    ("LiteNetLib, Tmds.DBus", "TX_PAGE_Legal_Connects")
                ),
                Text("TX_PAGE_Legal_Licences")
            );

            // Encodes the text, so that "A & B" becomes "A &amp; B" and a translation can't
            // contain markup.
            string Text(string key) => WebUtility.HtmlEncode(texts[key]);

            // Name goes in as HTML, so callers pass translated names through Text first, while
            // Meaning is a key that is looked up and encoded here. The missing end tags are
            // optional in HTML.
            string Table(params (string Name, string Meaning)[] rows) =>
                $"""<table cellpadding="6">{string.Concat(rows.Select(row => $"<tr><td><b>{row.Name}</b><td>{Text(row.Meaning)}"))}</table>""";

            // The title is a key, but the paragraphs must already be HTML. A table among them ends
            // the paragraph opened before it, as HTML allows no table inside one.
            void AddPage(string name, string title, params string[] paragraphs) =>
                Add(
                    $"{name}/{language.languageCode}.html",
                    $"""
                    <!doctype html>
                    <html lang="{language.languageCode}">
                    <meta charset="utf-8">
                    <title>Vaskel: {Text(title)}</title>
                    <body dir="auto" style="background: #141A21; color: #F2EFE8; font: 18px/1.5 sans-serif; max-width: 40em; margin: 3em auto">
                    <h1>{Text(title)}</h1>
                    <p>{string.Join("\n<p>", paragraphs)}
                    """
                );
        }
    }
}
