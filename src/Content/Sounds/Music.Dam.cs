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

    public static Stereo ColdAlarm() =>
        (
            Driving("Dm Dm Bb A")
            + Notes
                .Play(
                    "D5:1.5 A5:1.5 F5:1 D5:1.5 A5:1.5 G5:1 D5:1.5 Bb5:1.5 F5:1 E5:1.5 A5:1.5 C#5:1",
                    March,
                    Instruments.Bell
                )
                .From(-0.3f) * 0.4f
        )
            .InRoom(1.5f, 0.35f)
            .Round(16 * March)
            .Fitted(0.6f);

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
        Notes
            .Play(
                ForEach(chords, (root, _, _) => string.Join(' ', Enumerable.Repeat($"{root}2:0.5", 8))),
                March,
                Instruments.Bass
            )
            .From(0) * 0.35f
        + Notes.Play(ForEach(chords, (root, _, fifth) => $"{root}3+{fifth}3:4"), March, Instruments.Strings).From(0.3f)
            * 0.9f
        + Drums(chords.Split([' ', '|'], StringSplitOptions.RemoveEmptyEntries).Length, "1..1.11.", March).From(0)
            * 0.75f;
}
