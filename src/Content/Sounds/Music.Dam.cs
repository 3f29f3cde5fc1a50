/*
 * Builds three stereo loops by playing written notes on several instruments, panning and weighing
 * the parts, and adding them up. Each loop then goes through InRoom, Round and Fitted in that
 * order: the room makes the sound longer, Round folds this tail onto the start so that the repeat
 * has no gap, and the peak is set last because folding changes it. Driving is the backing of the
 * two fast pieces.
 */
namespace Vaskel.Content.Sounds;

// The same tunes above the snow line, with bells where the valley has its guitar.
static partial class Music
{
    const float March = 60 / 138f;

    public static Stereo Cold()
    {
        // Six bars of four beats. The notes between two "|" below must add up to 24, or the parts
        // drift.
        const float phrase = 24 * Beat;
        const string strings =
            "D2+A2+D3:12 Bb1+F2+D3:12 | G2+D3+Bb3:12 A1+E2+C#3:12 | F2+C3+A3:12 C2+G2+E3:12 | Bb1+F2+D3:12 A1+E2+C#3:12";
        const string bells =
            "-:2 A5:1 D6:1 E6:1 F6:5 -:4 F6:1.5 G6:0.5 F6:1 D6:5 -:2 |"
            + "-:2 Bb5:1 D6:1 F6:1 G6:5 -:4 E6:1.5 F6:0.5 E6:1 C#6:5 -:2 |"
            + "-:4 C6:2 A5:6 -:4 G5:2 E5:6 |"
            + "-:2 D6:1 F6:1 D6:1 Bb5:5 -:4 A5:1.5 Bb5:0.5 A5:1 E5:5 -:2";
        // Twelve bars of drums fill the first two phrases and six fill the last, so the third has
        // neither drum nor shaker.
        return (
            Notes.Play(strings, Beat, Instruments.Strings).From(0.2f) * 0.8f
            + Notes.Play(bells, Beat, Instruments.Bell).From(-0.3f) * 0.4f
            + (Drums(12, "1.......") + Drums(6, "1.......").At(3 * phrase)).From(0) * 0.3f
        )
            .InRoom(3, 0.6f)
            .Round(4 * phrase)
            .Fitted(0.45f);
    }

    public static Stereo ColdAlarm()
    {
        const float phrase = 16 * March;
        const string bells =
            "D5:1.5 A5:1.5 F5:1 D5:1.5 A5:1.5 G5:1 D5:1.5 Bb5:1.5 F5:1 E5:1.5 A5:1.5 C#5:1 |"
            + "D5:1.5 A5:1.5 F5:1 F5:1.5 C6:1.5 A5:1 E5:1.5 G5:1.5 C6:1 D5:1.5 F5:1.5 A5:1 |"
            + "G5:2 D5:2 Bb5:4 F5:2 C5:2 E5:4 |"
            + "D5:1.5 A5:1.5 F5:1 D5:1.5 Bb5:1.5 F5:1 D5:1.5 G5:1.5 Bb5:1 E5:1.5 A5:1.5 C#5:1";
        // The strings alone carry the third phrase under the bells. The last chord, A, leads back
        // to the opening Dm.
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

    /// <summary>The title's tune at last, played fast.</summary>
    public static Stereo Commander()
    {
        const string tune = $"{Answer} | {Tune} | {High} | {Answer}";
        // Equal strings seed Notes.Play alike, so both instruments share each small delay and
        // accent.
        return (
            Driving($"{OpenEnd} | {FirstHalf} | {Middle} | {OpenEnd}")
            + Notes.Play(tune, March, Instruments.Strings).From(-0.2f) * 1.1f
            + Notes.Play(tune, March, Instruments.Bell).From(0.3f) * 0.25f
        )
            .InRoom(1.5f, 0.35f)
            .Round(4 * 32 * March)
            .Fitted(0.68f);
    }

    /// <summary>
    /// Plays only root and fifth, four beats a chord. The drums count the chords themselves, so
    /// they last as long as the other parts.
    /// </summary>
    static Stereo Driving(string chords) =>
        Notes.Play(ForEach(chords, (root, _, _) => Eighths(root + "2")), March, Instruments.Bass).From(0) * 0.35f
        + Notes.Play(ForEach(chords, (root, _, fifth) => $"{root}3+{fifth}3:4"), March, Instruments.Strings).From(0.3f)
            * 0.9f
        + Drums(chords.Split([' ', '|'], StringSplitOptions.RemoveEmptyEntries).Length, "1..1.11.", March).From(0)
            * 0.75f;
}
