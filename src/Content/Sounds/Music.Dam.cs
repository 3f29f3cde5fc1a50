namespace Vaskel.Content.Sounds;

// The same tunes above the snow line: bells where the valley has its guitar.
static partial class Music
{
    const float March = 60 / 138f;

    public static Stereo Cold() =>
        (
            Notes.Play("D2+A2+D3:12 Bb1+F2+D3:12", Beat, Instruments.Strings).From(0.2f) * 0.8f
            + Notes.Play("-:2 A5:1 D6:1 E6:1 F6:5 -:4 F6:1.5 G6:0.5 F6:1 D6:5 -:2", Beat, Instruments.Bell).From(-0.3f)
                * 0.4f
            + Drums(6, "1.......").From(0) * 0.3f
        )
            .InRoom(3, 0.6f)
            .Round(24 * Beat)
            .Fitted(0.45f);

    public static Stereo ColdAlarm()
    {
        const float phrase = 16 * March;
        const string bells =
            "D5:1.5 A5:1.5 F5:1 D5:1.5 A5:1.5 G5:1 D5:1.5 Bb5:1.5 F5:1 E5:1.5 A5:1.5 C#5:1 |"
            + "D5:1.5 A5:1.5 F5:1 F5:1.5 C6:1.5 A5:1 E5:1.5 G5:1.5 C6:1 D5:1.5 F5:1.5 A5:1 |"
            + "G5:2 D5:2 Bb5:4 F5:2 C5:2 E5:4 |"
            + "D5:1.5 A5:1.5 F5:1 D5:1.5 Bb5:1.5 F5:1 D5:1.5 G5:1.5 Bb5:1 E5:1.5 A5:1.5 C#5:1";
        return (
            Driving("Dm Dm Bb A | Dm F C Dm")
            + Notes.Play("G3+D4:4 Bb3+F4:4 F3+C4:4 A3+E4:4", March, Instruments.Strings).At(2 * phrase).From(0.3f)
                * 0.9f
            + Driving("Dm Bb Gm A").At(3 * phrase)
            + Notes.Play(bells, March, Instruments.Bell).From(-0.3f) * 0.4f
        )
            .InRoom(1.5f, 0.35f)
            .Round(4 * phrase)
            .Fitted(0.6f);
    }

    /// <summary>The title's tune at last, at a run.</summary>
    public static Stereo Commander() =>
        (
            Driving(OpenEnd)
            + Notes.Play(Answer, March, Instruments.Strings).From(-0.2f) * 1.1f
            + Notes.Play(Answer, March, Instruments.Bell).From(0.3f) * 0.25f
        )
            .InRoom(1.5f, 0.35f)
            .Round(32 * March)
            .Fitted(0.68f);

    static Stereo Driving(string chords) =>
        Notes.Play(ForEach(chords, (root, _, _) => Eighths(root + "2")), March, Instruments.Bass).From(0) * 0.35f
        + Notes.Play(ForEach(chords, (root, _, fifth) => $"{root}3+{fifth}3:4"), March, Instruments.Strings).From(0.3f)
            * 0.9f
        + Drums(chords.Split([' ', '|'], StringSplitOptions.RemoveEmptyEntries).Length, "1..1.11.", March).From(0)
            * 0.75f;
}
