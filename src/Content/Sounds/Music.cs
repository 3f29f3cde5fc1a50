/*
 * Writes music as text and mixes it into stereo pieces. ForEach, Bars and Drums turn chords,
 * single notes and stroke patterns into note strings, Notes.Play makes a wave of each string, and
 * the waves are panned, weighed and added up. Nothing checks that parts match: they keep together
 * because their beats add up to the same total, with rests written out and later sections moved by
 * At. Loops end with InRoom, Round and Fitted; Sting and Reward leave out Round, so their echo
 * dies away after the last note. Since Fitted scales the whole mix, the factors before it only set
 * the balance between parts.
 */
namespace Vaskel.Content.Sounds;

/// <summary>A guitar and a whistler in dry, open country; drums when it gets serious. Written in D minor.</summary>
static partial class Music
{
    /// <summary>
    /// 92 beats a minute, about 0.65 seconds each.
    /// </summary>
    const float Beat = 60 / 92f;

    // One chord for each bar, four beats a bar.
    const string FirstHalf = "Dm Bb F C | Dm F C Dm";
    /// <summary>
    /// Begins like FirstHalf, but reaches its last Dm through A, whose C# pulls towards D. Answer
    /// is written over these chords.
    /// </summary>
    const string OpenEnd = "Dm Bb F C | Gm F A Dm";
    /// <summary>
    /// Goes under High. It stops on two bars of A, so it needs something in D minor after it to
    /// come to rest.
    /// </summary>
    const string Middle = "F C Gm Dm | Bb F A A";

    /// <summary>
    /// Eight bars of four beats over FirstHalf. The rests count: without the last one the melody
    /// would be 31 beats long, and whatever is joined to it would come in early.
    /// </summary>
    const string Tune =
        "A4:1 D5:1 E5:1 F5:1 | F5:1.5 G5:0.5 F5:1 D5:1 | A4:1 C5:1 F5:1.5 E5:0.5 | E5:3 -:1 |"
        + "A4:1 D5:1 E5:1 F5:1 | A5:2 G5:1 F5:1 | E5:1.5 F5:0.5 E5:1 C5:1 | D5:3 -:1";

    const string Answer =
        "A4:1 D5:1 E5:1 F5:1 | F5:2 D5:1 Bb4:1 | A4:1 C5:1 F5:1.5 G5:0.5 | G5:3 -:1 |"
        + "G5:1.5 F5:0.5 D5:2 | F5:1 E5:1 F5:1 C5:1 | E5:2 C#5:2 | D5:4";

    const string High =
        "C5:1 F5:1 A5:2 | G5:1.5 F5:0.5 E5:2 | D5:1 G5:1 Bb5:2 | A5:3 F5:1 |"
        + "F5:1 G5:1 A5:1 Bb5:1 | A5:2 F5:2 | G5:1 F5:1 E5:2 | C#5:1 E5:1 -:2";

    public static Stereo Title()
    {
        // Eight bars, the length of each chord row and each melody; the whole piece is four of
        // these.
        var half = 32 * Beat;
        var whistle =
            Notes.Play(Tune, Beat, Instruments.Whistle).At(half)
            + Notes.Play(High, Beat, Instruments.Whistle).At(2 * half)
            + Notes.Play(Answer, Beat, Instruments.Whistle).At(3 * half);
        var chords = $"{FirstHalf} | {FirstHalf} | {Middle} | {OpenEnd}";
        // Guitar, strings and bass play throughout. The whistle and the drums wait for the second
        // half, and from the third on the drums change to a busier pattern for the last 16 bars.
        return (
            Picked(chords).From(-0.35f) * 0.9f
            + Held(chords).From(0.3f) * 0.55f
            + Low(chords).From(0) * 0.5f
            + whistle.From(0.15f) * 0.42f
            + (Drums(8, "1..1..1.").At(half) + Drums(16, "1..11.1.").At(2 * half)).From(0.05f) * 0.5f
        )
            .InRoom(1.6f, 0.35f)
            .Round(4 * half)
            .Fitted(0.7f);
    }

    /// <summary>The same country without a care: the guitar alone.</summary>
    public static Stereo Menu() =>
        (Picked(FirstHalf + " | " + OpenEnd).From(-0.2f) + Held(FirstHalf + " | " + OpenEnd).From(0.3f) * 0.35f)
            .InRoom(1.6f, 0.35f)
            .Round(64 * Beat)
            .Fitted(0.55f);

    /// <summary>
    /// Waiting for the right moment: one low string, a pulse, and two notes now and then. Once the pulse stops, and the
    /// guitar thinks of something else.
    /// </summary>
    public static Stereo Tension()
    {
        const float phrase = 24 * Beat;
        const string low =
            "D2+D3+A3:16 C2+C3+G3:8 | D2+D3+A3:8 Bb1+Bb2+F3:8 C2+C3+G3:8 |"
            + "G2+D3+Bb3:8 F2+C3+A3:8 A2+E3+A3:8 | Bb1+Bb2+F3:8 G2+D3+Bb3:8 A1+A2+E3:8";
        const string high = "A4:8 Bb4:8 G4:8 | A4:8 F4:8 E4:8 | D5:8 C5:8 E5:4 C#5:4 | D5:8 Bb4:8 A4:8";
        // The short figures come on the seventh beat of every eight, except in the third phrase,
        // where the guitar has a melody and then rests for eight beats.
        const string guitar =
            "-:6 D4:0.5 F4:1.5 -:6 D4:0.5 E4:1.5 -:6 C4:0.5 E4:1.5 |"
            + "-:6 D4:0.5 F4:1.5 -:6 F4:0.5 D4:1.5 -:6 E4:0.5 G4:1.5 |"
            + "-:2 G4:1 Bb4:1 D5:4 -:2 C5:1 A4:1 F4:4 -:8 |"
            + "-:6 D4:0.5 F4:1.5 -:6 D4:0.5 G4:1.5 -:6 C#4:0.5 E4:1.5";
        // The drums cover phrases one, two and four, at 6 bars each; the gap in the third is where
        // the guitar's melody lies.
        return (
            Notes.Play(low, Beat, Instruments.Strings).From(0.2f) * 0.8f
            + Notes.Play(high, Beat, Instruments.Strings).From(-0.4f) * 0.35f
            + (Drums(12, "1.......") + Drums(6, "1.......").At(3 * phrase)).From(0) * 0.5f
            + Notes.Play(guitar, Beat, Instruments.Guitar).From(-0.3f) * 0.6f
        )
            .InRoom(2.2f, 0.5f)
            .Round(4 * phrase)
            .Fitted(0.5f);
    }

    /// <summary>The enemies know that somebody is there. The call comes twice, then the drums drown it.</summary>
    public static Stereo Alarm()
    {
        const float quick = 60 / 132f;
        const float phrase = 16 * quick;
        const string roots = "D2 D2 F2 C2 | D2 D2 Bb1 A1 | G2 G2 Bb1 Bb1 | D2 C2 Bb1 A1";
        const string chords =
            "D3+A3:8 F3+C4:4 C3+G3:4 | D3+A3:8 D3+Bb3:4 E3+A3:4 | G3+D4:8 F3+Bb3:8 | D3+A3:4 E3+C4:4 D3+Bb3:4 C#3+E3+A3:4";
        const string call =
            "-:3 A4:0.5 Bb4:0.5 A4:4 -:3 C5:0.5 A4:0.5 G4:4 | -:3 A4:0.5 Bb4:0.5 A4:4 -:3 D5:0.5 C5:0.5 A4:4 |"
            + "-:8 D5:2 C5:2 Bb4:4 | A4:1.5 D5:1.5 F5:1 E5:4 D5:1.5 F5:1.5 G5:1 E5:4";
        // Eight bars for the first two phrases, then four with a single stroke each, then four of
        // the densest pattern.
        var drums =
            Drums(8, "1.1.11.1", quick)
            + Drums(4, "1.......", quick).At(2 * phrase)
            + Drums(4, "1.111.11", quick).At(3 * phrase);
        return (
            Notes.Play(Bars(roots, Eighths), quick, Instruments.Bass).From(0) * 0.35f
            + Notes.Play(chords, quick, Instruments.Strings).From(0.3f)
            + Notes.Play(call, quick, Instruments.Strings).From(-0.3f) * 0.6f
            + drums.From(0) * 0.7f
        )
            .InRoom(1.2f, 0.3f)
            .Round(4 * phrase)
            .Fitted(0.6f);
    }

    /// <summary>
    /// A bar of one repeated note. Notes.Play makes those between the beats quieter, at 0.75, which
    /// gives the row its pulse.
    /// </summary>
    static string Eighths(string note) => string.Join(' ', Enumerable.Repeat(note + ":0.5", 8));

    /// <summary>Writes a bar for each note.</summary>
    static string Bars(string notes, Func<string, string> bar) =>
        string.Join(' ', notes.Split([' ', '|'], StringSplitOptions.RemoveEmptyEntries).Select(bar));

    /// <summary>
    /// D major, with F# in place of the F of the other pieces. Strings and bass both last six
    /// beats, about 2.5 seconds.
    /// </summary>
    public static Stereo Won() => Sting("D4+F#4+A4:1 A4+D5:1 D5+F#5+A5:4", "D2:1 A2:1 D2:4", "1.1.1...");

    public static Stereo Lost() => Sting("D4+F4+A4:2 C4+E4:2 D3+F3+A3:5", "D2:2 C2:2 D2:5", "1...1...");

    /// <summary>For a reward; the better it is, the more and the higher the notes.</summary>
    /// <param name="rank">From 0 for a common reward to 4 for the rarest.</param>
    public static Stereo Reward(int rank)
    {
        string[] climb = ["D5", "A5", "D6", "G6", "A6"]; // no third, so that it fits whatever music plays
        // Rank 2 gives D5, A5 and D6, a quarter beat each, so the closing chord comes after 0.375
        // seconds. Above 4, Take finds no more notes and only the room still grows.
        var notes = string.Join(' ', climb.Take(rank + 1).Select(note => note + ":0.25")) + " D4+A4+D5:2";
        return (
            Notes.Play(notes, 0.5f, Instruments.Bell).From(0.1f)
            + Notes.Play("D3+A3:2", 0.5f, Instruments.Strings).From(-0.1f)
        )
            .InRoom(1 + 0.4f * rank, 0.5f)
            .Fitted(0.5f);
    }

    /// <summary>
    /// Guitar and strings get the same notes and so the same timing, like one player. The drums
    /// last a single bar, even if the notes go on longer.
    /// </summary>
    static Stereo Sting(string strings, string bass, string drums) =>
        (
            Notes.Play(strings, 0.42f, Instruments.Strings).From(0.2f)
            + Notes.Play(strings, 0.42f, Instruments.Guitar).From(-0.3f) * 0.6f
            + Notes.Play(bass, 0.42f, Instruments.Bass).From(0) * 0.5f
            + Drums(1, drums, 0.42f).From(0) * 0.7f
        )
            .InRoom(2, 0.45f)
            .Fitted(0.65f);

    /// <summary>Eight notes a bar, up and down through the chord.</summary>
    static Wave Picked(string chords) =>
        Notes.Play(
            ForEach(
                chords,
                (root, third, fifth) =>
                    $"{root}3:0.5 {fifth}3:0.5 {root}4:0.5 {third}4:0.5 {fifth}4:0.5 {third}4:0.5 {root}4:0.5 {fifth}3:0.5"
            ),
            Beat,
            Instruments.Guitar
        );

    /// <summary>
    /// The third lies an octave higher than the rest to keep the chord open: Dm becomes D3+F4+A3.
    /// Octaves begin at C, so for Bb the fifth, F3, is below the root.
    /// </summary>
    static Wave Held(string chords) =>
        Notes.Play(ForEach(chords, (root, third, fifth) => $"{root}3+{third}4+{fifth}3:4"), Beat, Instruments.Strings);

    static Wave Low(string chords) =>
        Notes.Play(
            ForEach(chords, (root, _, fifth) => $"{root}2:1.5 {root}2:0.5 {fifth}2:1 {root}2:1"),
            Beat,
            Instruments.Bass
        );

    /// <param name="pattern">A bar in eighths: "1" for a stroke, "." for a rest.</param>
    static Wave Drums(int bars, string pattern, float beat = Beat)
    {
        // Eight characters make a bar of four beats: "1..1..1." strikes at beats 0, 1.5 and 3.
        // Another length would part the drum from the shaker.
        var bar = string.Join(' ', pattern.Select(stroke => stroke == '1' ? "F2:0.5" : "-:0.5"));
        // The shaker plays all eight eighths whatever the pattern says, so even a bar of rests is
        // not silent.
        var shaken = string.Join(' ', Enumerable.Repeat("A5:0.5", 8));
        return Notes.Play(Repeat(bar, bars), beat, Instruments.Drum)
            + Notes.Play(Repeat(shaken, bars), beat, Instruments.Shaker);

        static string Repeat(string notes, int times) => string.Join(' ', Enumerable.Repeat(notes, times));
    }

    /// <summary>Writes a bar for each chord, from its root, third and fifth.</summary>
    static string ForEach(string chords, Func<string, string, string, string> bar) =>
        string.Join(
            ' ',
            chords
                .Split([' ', '|'], StringSplitOptions.RemoveEmptyEntries)
                .Select(chord =>
                    chord switch
                    {
                        "Dm" => bar("D", "F", "A"),
                        "F" => bar("F", "A", "C"),
                        "Gm" => bar("G", "Bb", "D"),
                        "C" => bar("C", "E", "G"),
                        "Bb" => bar("Bb", "D", "F"),
                        "A" => bar("A", "C#", "E"),
                        _ => throw new ArgumentException($"No chord is written for {chord}"),
                    }
                )
        );
}
