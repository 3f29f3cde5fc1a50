/*
 * Checks how text blocks turn a string into formatted units, lines and glyph quads, and how fonts,
 * fallbacks and the glyph atlas serve them. Most tests create a block with Write, call screen.Step
 * to have it laid out, and only then read its Lines or Quads, which are out of date until that
 * step. LinesOf, PicturesOf and MarkOf turn the results into strings and numbers that are easy to
 * compare. The keyboard tests send real key presses through the screen and follow the bar. Fonts
 * and the atlas are reached through the static UIFontManager, so the tests that depend on them set
 * them up first.
 */
using Vaskel.Showroom;

namespace Vaskel.Tests.Ui;

public sealed class TextTests : IDisposable
{
    readonly TestScreen screen = new();
    readonly UICanvas canvas = UiSamples.Canvas();
    readonly UIFontStyle style = UiSamples.Style();

    public void Dispose() => screen.Dispose();

    // Under each letter: r for red, 2 for twice the size, / for italic, b for the second font, . for none of these.
    [Theory]
    [InlineData("a<#FF0000>b<s2>c</>d</>e</>f", "abcdef", ".r2r..")]
    [InlineData("<i>a<br>b</><f1>c<f7>d", "a\nbcd", "///b.")]
    [InlineData("a<<i>b", "a<i>b", ".....")]
    [InlineData("<#GG><sx><s1.25><q><i", "<#GG><sx><s1.25><q><i", ".....................")]
    [InlineData("1 < 2 <i>></>", "1 < 2 >", "....../")]
    public void Tags_format_what_follows_and_what_is_no_tag_shows(string text, string shown, string formats)
    {
        var block = Write(text);
        // This list has one entry, which <f1> picks. <f7> finds none there, yet it is still taken
        // as a tag and puts the text back into the block's own style, so c is marked b and d is
        // marked with a dot.
        block.FontStyles = [UiSamples.Style(16, UIFontManager.MediumFont)];
        screen.Step();

        // A <br> arrives here as a unit of its own that holds a line feed and the format around
        // it, which is why "a\nb" in italics has three slashes.
        var units = block.Lines.Units.ToArray();
        Assert.Equal(shown, string.Concat(units));
        Assert.Equal(formats, string.Concat(units.Select(unit => MarkOf(unit.Format))));
    }

    [Fact]
    public void Whoever_listens_for_a_property_of_texts_hears_when_it_has_changed()
    {
        var block = Write("one");
        var heard = "";
        foreach (var name in (string[])[nameof(block.Text), nameof(block.SingleLine)])
            UIElement.PropertyChanged.Add(name, _ => heard += $"{name} ");

        (block.Text, block.SingleLine) = ("two", true);
        (block.Text, block.SingleLine) = ("two", true);

        // The values are assigned twice but each name is heard once, because assigning an equal
        // value announces nothing. The first text, "one", is not heard either, since it was set
        // before anyone listened.
        Assert.Equal("Text SingleLine ", heard);
    }

    /// <summary>
    /// A known name becomes its colour's tag, an unknown one is dropped whole, and a tag that is
    /// never closed stays as it was written.
    /// </summary>
    [Fact]
    public void Names_of_colours_become_tags() =>
        Assert.Equal("Gain <#FFF20D>50</> gold <C:R", UIPalette.Expand("Gain <C:Gld>50</> <C:Nope>gold <C:R"));

    [Theory]
    [InlineData("one two three four", 70, "one two|three|four")]
    [InlineData("one <!>two three</> four", 75, "one|two three|four")]
    [InlineData("one\n\ntwo", 500, "one||two")]
    [InlineData("one<br>two<br>", 500, "one|two")]
    [InlineData("one\n", 500, "one|")]
    [InlineData("0000000000", 45, "0000000000")]
    [InlineData("a b", 1, "a|b")]
    [InlineData("one\u00ADtwo", 45, "one\u00AD|two")] // a soft hyphen
    [InlineData("one two\u200B. a", 62, "one|two\u200B. a")] // as players' names end
    [InlineData("мост (one", 61, "мост|(one")]
    [InlineData("one😀😀😀", 45, "one😀|😀😀")]
    [InlineData("มานานเวลา", 100, "มานาน|เวลา")] // Thai has no spaces between words
    public void Lines_break_at_spaces_but_never_inside_a_word(string text, float width, string lines)
    {
        var block = Write(text, width);
        screen.Step();

        // LinesOf trims each line, so the space at a break is not seen. An empty string between
        // two bars is an empty line: "one\n" ends with one, while a closing <br> adds none. A word
        // without a place to break stays whole even in a narrow block, as the ten zeros do.
        Assert.Equal(lines, string.Join('|', LinesOf(block)));
    }

    [Fact]
    public void Quotation_marks_stay_as_the_language_writes_them_unless_a_typeface_needs_straight_ones()
    {
        // The block keeps the typographic marks. ValidateString straightens the closing quotation
        // mark and the apostrophe but leaves the low opening mark alone.
        Assert.Equal("„Hi“ l’ami", Write("„Hi“ l’ami").Text);
        Assert.Equal("„Hi\" l'ami", UIFont.ValidateString("„Hi“ l’ami"));
    }

    [Fact]
    public void Japanese_breaks_between_signs_but_not_before_a_full_stop_after_an_opening_bracket_or_within_a_number()
    {
        const string text = "橋に着く。「前に撃て」と、3,200円の命令が来た。";
        var block = Write(text);
        // Fourteen widths from 50 to 115 move the break through the text, so that the forbidden
        // places come up at the end of a line.
        for (var width = 50; width < 120; width += 5)
        {
            block.Width = width;
            screen.Step();

            Assert.Equal(text, string.Concat(LinesOf(block)));
            // Without a second line the checks below would pass without testing any break.
            Assert.True(block.Lines.Lines.Count > 1);
            Assert.Contains(LinesOf(block), static line => line.Contains("3,200"));
            Assert.DoesNotContain(LinesOf(block), static line => line is ['。' or '、' or '」', ..] or [.., '「']);
        }
    }

    /// <summary>
    /// Phrases win only if the number of lines stays the same. At 8 signs the first text of 10
    /// needs two lines either way, so it breaks after 6, at the phrase. At 5 signs 通行料を取り立てる。 would
    /// need three lines to keep its second phrase of 6 whole, so it is filled up to 5 and 5.
    /// </summary>
    [Theory]
    [InlineData("残ったほうは走るぞ。", 8, "残ったほうは|走るぞ。")]
    [InlineData("済みましたね。局からお話があります。", 15, "済みましたね。|局からお話があります。")]
    [InlineData("通行料を取り立てるのは二人だ。", 6, "通行料を|取り立てるの|は二人だ。")]
    [InlineData("通行料を取り立てる。", 5, "通行料を取|り立てる。")]
    [InlineData("二人が重なるまで待て。残ったほうは走るぞ。", 9, "二人が重なるまで|待て。残ったほうは|走るぞ。")]
    [InlineData(
        "ヘルメットを使いません。奥に置いてあります。地図へ。",
        10,
        "ヘルメットを|使いません。奥に置い|てあります。地図へ。"
    )]
    public void Japanese_lines_end_with_phrases_unless_that_takes_another_line(string text, int signs, string lines)
    {
        var block = Write(text, 500);
        screen.Step();
        // Size is in scaled units and Width is not, hence the division by the scalar. Dividing by
        // the length then gives the width of one sign, and the extra half keeps rounding from
        // pushing out the last sign that should fit. The step before is needed because Size is
        // only known after a layout.
        block.Width = block.Lines.Size.Width / UIManager.DefinitionScalar / text.Length * (signs + 0.5f);
        screen.Step();

        Assert.Equal(lines, string.Join('|', LinesOf(block)));
    }

    [Theory]
    [InlineData("Go", true)]
    [InlineData("A caption that is much too long for its button", true)]
    [InlineData("Fernzielbeobachtungsgerät 2", false)]
    public void A_text_that_is_scaled_to_fit_fills_its_box_and_stays_inside(string text, bool singleLine)
    {
        var block = canvas.Panel(0, 0, 120, 40).Write(text, style);
        (block.SingleLine, block.ScaleToFit) = (singleLine, UITextBlock.ScaleToFitType.Both);
        screen.Step();

        // Gives the part of the box that the text takes in each direction. Only the larger one has
        // to be near 1, as a long caption fills the width and leaves height free: 96 by 10 in this
        // box is 0.8 and 0.25, which just passes. The extra 0.001 allows for rounding.
        var share = block.Lines.Size.ToVector() / new Vector2(120, 40) / UIManager.DefinitionScalar;
        Assert.InRange(MathF.Max(share.X, share.Y), 0.8f, 1.001f);
    }

    [Fact]
    public void Right_to_left_words_are_turned_round_and_a_player_cannot_turn_the_rest()
    {
        // U+202E would force all that follows to run from right to left. EscapeTags leaves a
        // zero-width space in its place, so only the Hebrew word is turned, and that space is
        // still in the expected line because Trim does not remove it.
        var block = Write($"{UITextBlock.EscapeTags("\u202E")}ab אבג cd");
        screen.Step();

        Assert.Equal("\u200Bab גבא cd", LinesOf(block)[0]);
    }

    [Fact]
    public void A_mark_beyond_its_letter_does_not_move_the_line()
    {
        var (plain, marked) = (Write("HH"), Write("\u0325HH")); // a ring, which is drawn before its own place
        screen.Step();

        // The ring takes the first quad of the marked text, so its first H is quad 1 and is
        // compared with quad 0 of the plain one.
        Assert.Equal(plain.Quads[0].Place.X, marked.Quads[1].Place.X, 0.01f);
    }

    [Fact]
    public void A_mark_stands_on_its_letter_wherever_in_the_line_that_is()
    {
        var (first, later) = (Write("\u05E9\u05C1"), Write("\u05E9\u05C1 \u05D1")); // from right to left
        screen.Step();

        // Compares distances and not places, because the places themselves may differ once a
        // second word shares the line.
        Assert.Equal(Shift(later), Shift(first), 0.01f);

        static float Shift(UITextBlock block) => block.Quads[1].Place.X - block.Quads[0].Place.X;
    }

    [Fact]
    public void Nothing_that_a_player_writes_throws_or_changes_the_format_around_it()
    {
        // Pieces also matter in combination: "<" followed by "i>" makes a whole tag, and the two
        // lone surrogates make a pair if they meet in the right order.
        string[] pieces =
        [
            "<",
            ">",
            "</>",
            "<#FF0000>",
            "<s9>",
            "<i",
            "i>",
            "<br>",
            "<?Flag>",
            "<f1>",
            "<!>",
            "<C:R>",
            "<＃0>",
            "/",
            "#",
            " ",
            "\n",
            "\0",
            "a",
            "\u0301",
            "\u200D",
            "\u200B",
            "\u202E",
            "\uFE0F",
            "\ud800",
            "\udc00",
            "😀",
            "🇸",
            "مرحبا",
            "שלום",
            "中",
            "ำ",
            "\uFFFC",
        ];
        UIFontManager.RegisterFontFallbacks("אب:DejaVuSans.ttf;中:DroidSansFallbackFull.ttf");
        // The fixed seed gives the same 600 rounds in every run, so a failure can be repeated. The
        // narrow width makes the lines break as well.
        var (random, escaped, raw) = (new Random(1), Write("", 60), Write("", 60));
        for (var round = 0; round < 600; round++)
        {
            raw.Text = string.Concat(random.GetItems(pieces, random.Next(1, 12)));
            // The raw block only has to survive its text. The escaped one carries the same text
            // inside <s2>, so a player's "</>" that still worked would show up as a unit without
            // the double scale.
            escaped.Text = $"<s2>{UITextBlock.EscapeTags(raw.Text)}</>";
            escaped.DecomposeMethod = raw.DecomposeMethod = random.GetItems(
                Enum.GetValues<UITextBlock.DecomposeMethodType>(),
                1
            )[0];
            screen.Step();

            var units = escaped.Lines.Units.ToArray();
            // A null token means that no unit became a picture, even where the text holds <?Flag>.
            Assert.All(
                units,
                unit => Assert.Equal((style.BaseFormat with { Scale = 2 }, null), (unit.Format, unit.Token))
            );
            // Only real line feeds may break the line, so an escaped <br> must not raise the count
            // above that of "\n" in the raw text.
            Assert.InRange(units.Count(static unit => unit.IsLineFeed), 0, raw.Text.Count('\n'));
        }
    }

    [Fact]
    public void When_the_atlas_fills_up_it_is_emptied_and_shown_texts_get_their_glyphs_again()
    {
        UIFontManager.ResetFontAtlas(256, 128);
        // "Wrong" is drawn one step before "Sight", so the glyphs of "Sight" are placed in an
        // atlas that already holds others. That gives them a place that can change once the atlas
        // is filled anew.
        var (passing, staying) = (Write("Wrong"), Write(""));
        screen.Step();
        staying.Text = "Sight";
        screen.Step();
        var (generation, pictures, place) = (UIFontManager.AtlasGeneration, PicturesOf(staying), staying.Quads[0].UV);

        // Each step asks for one new letter at three times the size until the generation changes,
        // which marks the emptying. If it never did, the loop would end at я and the check for a
        // new place would fail.
        for (var letter = 'А'; letter <= 'я' && UIFontManager.AtlasGeneration == generation; letter++)
        {
            passing.Text = $"<s3>{letter}";
            screen.Step();
        }
        // Gives both texts one more layout after the emptying, so that their quads point to the
        // new places.
        screen.Step();

        Assert.NotEqual(place, staying.Quads[0].UV);
        // Equal sums of texels at another place mean that the same pictures were drawn again, and
        // not that the quads show what now lies there.
        Assert.Equal(pictures, PicturesOf(staying));
        Assert.DoesNotContain(0, PicturesOf(passing));
    }

    [Fact]
    public void Texts_that_nobody_can_see_take_no_letters_from_the_others()
    {
        UIFontManager.ResetFontAtlas(256, 128);
        var list = canvas.Panel(0, 0, 200, 100).With(static list => list.ClipContents = true);
        var row = list.Write(string.Concat(Enumerable.Range('А', 64).Select(static letter => (char)letter)), style);
        // Puts the row below the panel, which is 100 high and clips. Its 64 letters were written
        // before the shown text, so they would be first to take room in the small atlas if hidden
        // texts counted.
        row.Offset = new Vector2(0, 150);
        var shown = Write("Sight");
        screen.Step();

        Assert.DoesNotContain(0, PicturesOf(shown));

        (row.Text, row.Offset) = ("Ж", default);
        screen.Step();
        // At offset zero the row lies inside the panel again, and its new letter must have its
        // glyph after a single step.
        Assert.DoesNotContain(0, PicturesOf(row));
    }

    [Fact]
    public void A_bitmap_font_spaces_its_glyphs_by_its_table_and_has_a_stand_in_for_missing_ones()
    {
        Resources.Add("Digits", new Texture2D(64, 16));
        UIFont.CharInformation[] glyphs =
        [
            new()
            {
                charID = '1',
                w = 8,
                h = 16,
                advanceX = 10,
                kerningKeys = ['7'],
                kerningValues = [-3],
            },
            new()
            {
                charID = '7',
                uvX = 16,
                w = 8,
                h = 16,
                advanceX = 12,
            },
            new()
            {
                charID = '?',
                uvX = 32,
                w = 8,
                h = 16,
                advanceX = 9,
            },
        ];
        var font = new UIFont
        {
            type = UIFont.FontType.Bitmap,
            missingCharacterID = '?',
            imageResourceSD = "Resources/Digits.png",
        };
        // The table has to be in place before the text is laid out, as places and pictures are
        // both read from it.
        font.fontInfoSD.characterInfo = glyphs;
        var block = UiSamples.Write(canvas, "17x1", new UIFontStyle { font = font });
        screen.Step();

        var left = block.Quads[0].Place.X;
        // The 1 advances by 10, less 3 of kerning before a 7, so the 7 stands at 7. It advances by
        // 12 to 19, where x is replaced by the question mark, whose 9 lead to 28. The pictures
        // start at 16 / 64 = 0.25 and 32 / 64 = 0.5.
        Assert.Equal(
            [(0, 0), (7, 0.25f), (19, 0.5f), (28, 0)],
            block.Quads.Select(quad => (quad.Place.X - left, quad.UV.X))
        );
    }

    [Fact]
    public void A_font_that_lies_in_the_folder_of_fonts_draws_the_styles_that_name_it()
    {
        var folder = Path.Combine(Folders.Persistent, "Fonts");
        Directory.CreateDirectory(folder);
        // The file has to exist before a text asks for it. The style names it without its
        // extension.
        File.WriteAllBytes(Path.Combine(folder, "Title.ttp"), InterFont.Read("Bold"));
        var block = UiSamples.Write(canvas, "Mi", UiSamples.Style(16, "Title"));
        var usual = Write("Mi");
        screen.Step();

        Assert.Equal(2, block.Quads.Count);
        // Bold letters are wider, so a block that had quietly fallen back to the usual font would
        // fail here.
        Assert.True(block.Lines.Size.Width > usual.Lines.Size.Width);
    }

    [Theory]
    [InlineData("a 😀bc d")]
    [InlineData("שלום")]
    public void The_nearest_place_in_the_text_is_found_for_a_point(string text)
    {
        var block = Write(UITextBlock.EscapeTags(text));
        screen.Step();
        // Spaces are left out because they have no quads. The units stand in the order seen on the
        // line, so after the quads are sorted by X, letter i belongs to quad i, also in Hebrew.
        var letters = block
            .Lines.Units.ToArray()
            .Where(static unit => unit is { IsWhiteSpace: false, Glyph: not null })
            .ToList();
        var quads = block.Quads.OrderBy(static quad => quad.Place.X).ToList();

        for (var i = 0; i < letters.Count; i++)
        {
            var (place, source) = (quads[i].Place, letters[i].Source);
            var runsLeft = letters[i].EmbeddingLevel == 1;
            // A point in the left part of a letter means the place before it, or after it if the
            // letter runs from right to left. The length counts UTF-16 units, so an emoji that
            // starts at 2 gives 2 on its left and 4 on its right, never 3.
            Assert.Equal(
                runsLeft ? source + letters[i].ToString().Length : source,
                block.IndexAt(new(place.X + place.Width * 0.4f, 5))
            );
            Assert.Equal(
                runsLeft ? source : source + letters[i].ToString().Length,
                block.IndexAt(new(place.X + place.Width * 0.6f, 5))
            );
        }
    }

    [Theory]
    [InlineData("Hold fire 12")]
    [InlineData("שלום עולם טוב")]
    [InlineData("مرحبا بالعالم")]
    [InlineData("Tom, שלום 12 טוב ok")]
    [InlineData("שלום Tom ")]
    public void The_arrow_keys_move_the_bar_the_way_they_point_through_every_place(string text)
    {
        UIFontManager.RegisterFontFallbacks("אب:DejaVuSans.ttf");
        var keyboard = Ulvar.OSKHelper.Instance;
        var block = Write(text);
        block.SingleLine = true;
        // The callback is what brings the edited text, with its bar, back into the block. Without
        // it the block would go on showing the old string.
        keyboard.BeginEdit(text, forceUpperCase: false, delDisplayText: _ => block.Text = keyboard.TextWithBar);
        // As many presses as there are characters bring the bar to the left end from wherever it
        // starts, and the next one must leave it there.
        for (var i = 0; i < text.Length; i++)
            Press(Key.Left);

        var places = new List<float> { Press(Key.Left) };
        for (var i = 0; i < text.Length; i++)
            places.Add(Press(Key.Right));
        // Distinct and sorted values equal to the list itself mean that every press went further
        // right. A text of 12 characters gives 13 places, counting both ends. The two checks after
        // this one show that the bar stops at the end and that no press is stored up there.
        Assert.Equal(places.Distinct().Order(), places);
        Assert.Equal(places[^1], Press(Key.Right));
        Assert.Equal(places[^2], Press(Key.Left));

        float Press(Key key)
        {
            screen.Hand.PressKey(key);
            screen.Hand.ReleaseKey(key);
            screen.Step(2);
            return block.PlaceOf(keyboard.BarIndex).X;
        }
    }

    [Fact]
    public void A_copy_of_a_text_with_pictures_has_only_its_own()
    {
        UiSamples.Atlas().LoadMaterial();
        var block = Write("a <?Flag> b");
        block.DecomposeMethod = UITextBlock.DecomposeMethodType.Native;
        // Lays the block out before it is copied, so that the child which shows its picture
        // already exists. The copy must not keep that child beside one that it makes for itself.
        screen.Step();
        var copy = block.SceneObject.Copy(canvas.Transform);
        screen.Step();

        Assert.Equal((1, 1), (block.Transform.ChildCount, copy.Transform.ChildCount));
    }

    [Theory]
    [InlineData("one two three four", "one two/thre|e/four", "one |two/three/four")]
    [InlineData("a<<b two 😀😀 four", "a<<b/two| 😀😀/four", "a<<|b/two 😀😀/four")]
    [InlineData("one two e\u0301e\u0301e\u0301e\u0301e\u0301 four", "one two/eee|ee/four", "one| two/eeeee/four")]
    [InlineData("שלום עולם טוב מאוד", "םולש/םלוע/|בוט/דואמ", "םולש/|םלוע/בוט/דואמ")]
    public void Up_moves_the_bar_to_the_letter_above(string text, string once, string twice)
    {
        var keyboard = Ulvar.OSKHelper.Instance;
        var block = Write(text, 70);
        keyboard.BeginEdit(text, forceUpperCase: false, delDisplayText: _ => block.Text = keyboard.TextWithBar);
        keyboard.PlaceCursor(block);
        screen.Step();

        // The tuple is evaluated from left to right, so the second press starts from where the
        // first left the bar. In the first text it goes from behind "four" to "thre|e" and on to
        // "one |two".
        Assert.Equal((once, twice), (After(Key.Up), After(Key.Up)));

        string After(Key key)
        {
            screen.Hand.PressKey(key);
            screen.Hand.ReleaseKey(key);
            screen.Step(2);
            // Takes out the invisible signs around the bar and writes the bar itself as "|", so
            // that the expected strings stay readable. Lines are joined with "/" here to keep the
            // two apart.
            return string.Join('/', LinesOf(block))
                .Replace("\u200B", "")
                .Replace("\u2060", "")
                .Replace("\u200F", "")
                .Replace(RichText.Cursor, '|');
        }
    }

    [Fact]
    public void A_fallback_font_is_never_looked_for_outside_the_font_folders()
    {
        var file = Path.Combine(Folders.Persistent, "Outside.ttf");
        Directory.CreateDirectory(Path.Combine(Folders.Persistent, "Fonts"));
        File.WriteAllBytes(file, InterFont.Read("Regular"));
        File.Copy(file, Path.Combine(Folders.Persistent, "Fonts", "Inside.ttf"), overwrite: true);
        // The sign before each colon chooses the script, and the names after it are tried in turn.
        // Han is offered one file outside the folder by a relative and by a full path and gets
        // neither. Hiragana passes over the missing name and takes the next.
        UIFontManager.RegisterFontFallbacks($"中:../Outside.ttf,{file};あ:Missing.ttf,Inside.ttf");

        Assert.Null(UIFontManager.GetFontFallback(Scripts.Han));
        Assert.NotNull(UIFontManager.GetFontFallback(Scripts.Hiragana));
        Assert.Equal(2, screen.TakeWarnings().Count);
    }

    [Theory]
    [InlineData("Alone.ttf")]
    [InlineData("Both-Regular.ttf")] // beside its bold file
    public void Letters_from_another_font_are_as_strong_as_the_text(string file)
    {
        var folder = Directory.CreateDirectory(Path.Combine(Folders.Persistent, "Fonts")).FullName;
        File.WriteAllBytes(Path.Combine(folder, file), InterFont.Read("Regular"));
        File.WriteAllBytes(Path.Combine(folder, "Both-Bold.ttf"), InterFont.Read("Bold"));
        UIFontManager.RegisterFontFallbacks($"中:{file}");

        var (usual, strong) = (InkOf(UIFontManager.LightFont), InkOf(UIFontManager.MediumFont));

        // Both inks come from the same fallback entry, so the difference is due to the weight
        // asked for. It has to appear with a bold file beside the font and also without one.
        Assert.InRange(strong, usual * 1.2, usual * 1.8);

        static double InkOf(string font)
        {
            // Asking for an H as if it were Han leads to the fallback registered for 中, so the ink
            // of one plain letter can be compared in both weights.
            var face = new UIFont { type = UIFont.FontType.System, name = font }.FaceFor('H', Scripts.Han)!;
            return face.Draw(face.GlyphOf('H'), new Vector2(40), fitRows: false).Cover.Sum(static cover => cover);
        }
    }

    [Theory]
    [InlineData('1', null, false)]
    [InlineData('#', null, false)]
    [InlineData('\u2605', null, false)] // a star, as letters are
    [InlineData('\u2605', "\u2605\uFE0F", true)] // the picture of a star
    [InlineData('1', "1\uFE0F\u20E3", true)] // a key
    public void Only_emoji_take_the_font_for_emoji(char sign, string? cluster, bool isEmoji)
    {
        Directory.CreateDirectory(Path.Combine(Folders.Persistent, "Fonts"));
        File.WriteAllBytes(Path.Combine(Folders.Persistent, "Fonts", "Emoji.ttf"), InterFont.Read("Bold"));
        // Registering a font under an emoji makes it the fallback for the Common script. Digits
        // and # belong to that script as well, so the script alone cannot decide and the cluster
        // has to.
        UIFontManager.RegisterFontFallbacks("😀:Emoji.ttf");
        style.font.Init();

        var emoji = UIFontManager.GetFontFallback(Scripts.Common);
        Assert.NotNull(emoji);
        Assert.Equal(isEmoji, style.font.FaceFor(sign, Scripts.Common, cluster) == emoji);
    }

    /// <summary>
    /// Units are joined in the order in which they are shown, so Hebrew words come out turned
    /// round. Spaces at both ends are trimmed, zero-width ones are not.
    /// </summary>
    static string[] LinesOf(UITextBlock block) =>
        [.. block.Lines.Lines.Select(line => string.Concat(block.Lines.Units[line.Start..line.End].ToArray()).Trim())];

    /// <summary>The sum of the texels that each glyph's quad shows.</summary>
    static int[] PicturesOf(UITextBlock block)
    {
        // A texel counts for a quad if its centre lies within the quad's UV. Rows are counted from
        // the top while V grows upwards: in an atlas of 256 by 128, index 257 is column 1 of row
        // 1, at (1.5 / 256, 1 - 1.5 / 128). A sum of 0 means that the quad shows nothing.
        var atlas = UIFontManager.FontAtlasTexture;
        return
        [
            .. block.Quads.Select(quad =>
                atlas
                    .Pixels.ToArray()
                    .Index()
                    .Where(texel =>
                        quad.UV.Contains(
                            new Vector2(
                                (texel.Index % atlas.Width + 0.5f) / atlas.Width,
                                1 - (texel.Index / atlas.Width + 0.5f) / atlas.Height
                            )
                        )
                    )
                    .Sum(static texel => texel.Item)
            ),
        ];
    }

    /// <summary>
    /// The first match wins, so a letter that is both red and twice the size is marked 2, as c is
    /// in the first row of the tag test.
    /// </summary>
    char MarkOf(TextFormat format) =>
        format switch
        {
            { Scale: 2 } => '2',
            { Colour: { R: 1, G: 0 } } => 'r',
            { Italic: true } => '/',
            _ => format.FontStyle == style ? '.' : 'b',
        };

    /// <summary>
    /// Each call adds another block to the same canvas, in the style that MarkOf treats as the
    /// plain one.
    /// </summary>
    UITextBlock Write(string text, float width = float.NaN) =>
        canvas.Write(text, style).With(block => block.Width = width);
}
