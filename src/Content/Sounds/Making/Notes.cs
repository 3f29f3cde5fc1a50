using System.Globalization;

namespace Vaskel.Content.Sounds;

/// <summary>
/// Written music: notes such as "F#4:1.5", the pitch and its length in beats. "-" is a rest, notes joined by "+" sound
/// together, and "|" is only for the eye.
/// </summary>
static class Notes
{
    const string Scale = "C D EF G A B";
    const int Takes = 4;
    const float Late = 0.014f; // seconds

    /// <param name="byHand">
    /// As people play: no note twice alike or quite on time, and those on the beat a little louder. Two parts with the same
    /// notes are one player's.
    /// </param>
    public static Wave Play(string notes, float beat, Instrument instrument, bool byHand = true)
    {
        var beats = 0f;
        var parts = new List<(float Time, Wave Wave)>();
        var played = new Dictionary<(string, float, int), Wave>();
        var hand = new Random(notes.Length);
        foreach (var note in notes.Split([' ', '|', '\n', '\r'], StringSplitOptions.RemoveEmptyEntries))
        {
            var colon = note.IndexOf(':');
            var length = float.Parse(note.AsSpan(colon + 1), CultureInfo.InvariantCulture);
            foreach (var pitch in note[..colon].Split('+'))
            {
                if (pitch == "-")
                    continue;
                var take = byHand ? hand.Next(Takes) : 0;
                if (!played.TryGetValue((pitch, length, take), out var wave))
                    played[(pitch, length, take)] = wave = instrument(Pitch(pitch), length * beat, take);
                var stress = MathF.Abs(beats - MathF.Round(beats)) < 0.01f ? 1 : 0.75f;
                parts.Add(
                    byHand
                        ? (beats * beat + Late * hand.NextSingle(), wave * (stress * (0.9f + 0.2f * hand.NextSingle())))
                        : (beats * beat, wave)
                );
            }
            beats += length;
        }
        return Wave.Together(beats * beat, parts);
    }

    /// <summary>In hertz; A4 is 440.</summary>
    public static float Pitch(string name)
    {
        var steps = Scale.IndexOf(name[0], StringComparison.Ordinal) - 9 + (name[^1] - '4') * 12;
        steps += name[1] switch
        {
            '#' => 1,
            'b' => -1,
            _ => 0,
        };
        return 440 * MathF.Pow(2, steps / 12f);
    }
}
