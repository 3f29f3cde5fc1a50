/*
 * Builds two loops in D minor, one slow and one fast, whose bars have three beats instead of four.
 * The parts are written out as notes, or by Bars from one note a bar, and they stay together only
 * because their lengths add up to the same total. The mix gets its room first, is then folded to
 * the loop's length, and is scaled last.
 */
namespace Vaskel.Content.Sounds;

// The port's music: the same key, in the three beats of a shanty, with a bell in place of the guitar.
static partial class Music
{
    public static Stereo HarbourTension()
    {
        const string strings =
            "D2+A2+D3:12 Bb1+F2+D3:6 C2+G2+E3:6 | D2+A2+D3:6 F2+C3+F3:6 G2+D3+Bb3:6 A1+E2+C#3:6 |"
            + "G2+D3+Bb3:12 F2+C3+A3:6 A2+E3+C#4:6 | Bb1+F2+D3:12 A1+E2+C#3:12";
        const string bell =
            "A4:3 D5:2 E5:1 F5:3 -:3 D5:2 Bb4:1 F4:3 G4:3 E4:3 | A4:3 D5:2 F5:1 A5:3 -:3 Bb4:2 D5:1 G5:3 E5:3 C#5:3 |"
            + "-:6 D5:3 G5:3 F5:6 E5:3 C#5:3 | F5:3 D5:2 Bb4:1 F4:3 -:3 E4:2 A4:1 C#5:3 E5:3 -:3";
        // The rest of 24 beats silences the bass for the third phrase and keeps the fourth in its
        // place.
        const string bass =
            "D2:5 A1:1 D2:6 Bb1:5 F2:1 C2:6 | D2:5 A1:1 F2:6 G2:5 D2:1 A1:6 | -:24 | Bb1:5 F2:1 Bb1:6 A1:5 E2:1 A1:6";
        return (
            Notes.Play(strings, Beat, Instruments.Strings).From(0.2f) * 0.8f
            + Notes.Play(bell, Beat, Instruments.Bell).From(-0.35f) * 0.3f
            + Notes.Play(bass, Beat, Instruments.Bass).From(0) * 0.4f
        )
            .InRoom(2.8f, 0.55f)
            .Round(4 * 24 * Beat)
            .Fitted(0.5f);
    }

    public static Stereo HarbourAlarm()
    {
        const float quick = 60 / 150f;
        // Eight bars of three beats, 9.6 seconds.
        const float phrase = 24 * quick;
        const string strings =
            "D3+A3:12 D3+Bb3:6 E3+C4:3 E3+A3:3 | D3+G3+Bb3:6 D3+A3:6 D3+F3+Bb3:6 E3+A3:3 C#3+E3+A3:3 |"
            + "D3+A3:12 D3+Bb3:6 E3+C4:3 E3+A3:3";
        // The first two and last two groups are half phrases of 12 beats, and the middle one is a
        // whole phrase: 72 beats in all, like the strings.
        const string guitar =
            "D4:1 F4:0.5 A4:1.5 G4:1 F4:0.5 E4:1.5 D4:1 F4:0.5 A4:1.5 D5:3 |"
            + "D5:1 C5:0.5 Bb4:1.5 F4:3 G4:1.5 E4:1.5 C#4:1.5 E4:1.5 |"
            + "G4:3 Bb4:3 A4:6 F4:3 D4:3 E4:3 C#4:3 |"
            + "A4:1 D5:0.5 F5:1.5 E5:1 D5:0.5 C5:1.5 A4:1 D5:0.5 F5:1.5 A5:3 |"
            + "F5:1 D5:0.5 Bb4:1.5 D5:3 E5:1.5 C5:1.5 E5:1.5 C#5:1.5";
        // One phrase: eight notes, each written as a bar of three beats (1 + 0.5 + 1 + 0.5). Drum
        // and bass need the same number of notes to end together.
        var hauling =
            Notes.Play(
                Bars("D2 D2 D2 D2 Bb1 Bb1 C2 A1", note => $"{note}:1 {note}:0.5 {note}:1 {note}:0.5"),
                quick,
                Instruments.Bass
            ) * 0.4f
            + Notes.Play(
                Bars("F2 F2 F2 F2 F2 F2 F2 F2", note => $"{note}:1.5 {note}:1 {note}:0.5"),
                quick,
                Instruments.Drum
            ) * 0.7f;
        return (
            (hauling + hauling.At(2 * phrase)).From(0) // between them, only a voice over the water
            + Notes.Play(strings, quick, Instruments.Strings).From(0.3f) * 0.8f
            + Notes.Play(guitar, quick, Instruments.Guitar).From(-0.3f) * 0.8f
        )
            .InRoom(1.4f, 0.3f)
            .Round(3 * phrase)
            .Fitted(0.6f);
    }
}
