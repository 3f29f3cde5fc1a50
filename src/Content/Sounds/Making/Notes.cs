using System.Globalization;

namespace Vaskel.Content.Sounds;

/// <summary>
/// Written music: notes such as "F#4:1.5", the pitch and its length in beats. "-" is a rest, notes joined by "+" sound
/// together, and "|" is only for the eye.
/// </summary>
static class Notes
{
    const string Scale = "C D EF G A B";

    public static Wave Play(string notes, float beat, Instrument instrument)
    {
        var time = 0f;
        var parts = new List<(float Time, Wave Wave)>();
        var played = new Dictionary<(string, float), Wave>();
        foreach (var note in notes.Split([' ', '|', '\n', '\r'], StringSplitOptions.RemoveEmptyEntries))
        {
            var colon = note.IndexOf(':');
            var seconds = float.Parse(note.AsSpan(colon + 1), CultureInfo.InvariantCulture) * beat;
            foreach (var pitch in note[..colon].Split('+'))
            {
                if (pitch == "-")
                    continue;
                if (!played.TryGetValue((pitch, seconds), out var wave))
                    played[(pitch, seconds)] = wave = instrument(Pitch(pitch), seconds);
                parts.Add((time, wave));
            }
            time += seconds;
        }
        return Wave.Together(time, parts);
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
