namespace Vaskel.Content;

/// <summary>What the server gives to anybody: the pages that the options link to, and exchange rates.</summary>
sealed class PublicFilesPack() : Pack("public-files")
{
    public override void Fill(PackWriter pack)
    {
        Add(
            "Rates.json",
            $$"""{ "base": "USD", "fileName": "play-money", "rates": { "{{LocalShop.Currency}}": 1.25 } }"""
        );
        AddPage(
            "Help",
            "How to play",
            Table(
                ("Move the mouse", "Aim"),
                ("Left button", "Fire; hold it with an automatic"),
                ("Right button", "Scope up and down"),
                ("Wheel", "Zoom; in menus, scroll"),
                ("R, T", "Reload, thermal sight"),
                ("1, 2", "Slow motion, armour-piercing rounds"),
                ("Hold Tab", "Free the pointer"),
                ("Escape", "Pause; in menus, back")
            ),
            "A mission's first star is the job; the other two ask for skill. Each pays once, whenever you earn it.",
            "Missions take energy, which comes back by itself. When one asks for a better weapon, buy the part that it names."
        );
        AddPage(
            "Privacy",
            "What is stored about you",
            "The game's server keeps your profile: the name you chose, your missions, cards and purchases, your country and the "
                + "kind of machine that you play on. Unless you have named another server, it runs on your own machine.",
            "The shop, the adverts, the sign-in, the social network, the reminders and the statistics of play are stand-ins. "
                + "They write files beside your saved game. Nothing is ever charged."
        );
        AddPage(
            "Legal",
            "What the game is made with",
            "Every model, picture, sound and text is the game's own, and every name in it is invented. It stands on these, "
                + "each under its own licence:",
            Table(
                (".NET, ASP.NET Core, SQLite", "Run time and server"),
                ("SDL, Silk.NET, SoundFlow", "Window, drawing and sound"),
                ("Jitter2, Clipper2", "Physics and shapes"),
                ("Inter, HarfBuzz, FriBidi, StbTrueTypeSharp", "Lettering"),
                ("LZ4, Zstandard, SharpCompress", "Compression")
            )
        );

        void Add(string name, string text) => pack.AddDownload(name, System.Text.Encoding.UTF8.GetBytes(text));

        void AddPage(string name, string title, params string[] paragraphs) =>
            Add(
                $"{name}.html",
                $"""
                <!doctype html>
                <meta charset="utf-8">
                <title>Vaskel: {title}</title>
                <body style="background: #141A21; color: #F2EFE8; font: 18px/1.5 sans-serif; max-width: 40em; margin: 3em auto">
                <h1>{title}</h1>
                <p>{string.Join("\n<p>", paragraphs)}
                """
            );
    }

    static string Table(params (string Name, string Meaning)[] rows) =>
        $"""<table cellpadding="6">{string.Concat(rows.Select(row => $"<tr><th align=left>{row.Name}<td>{row.Meaning}"))}</table>""";
}
