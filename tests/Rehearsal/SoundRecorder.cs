namespace Vaskel.Tests;

/// <summary>
/// Records what a player would hear, in parts that can be held against each other: music, his own fire, the enemies', and
/// all the rest. Filters of slow motion are left out.
/// </summary>
/// <param name="name">How the files' paths begin.</param>
sealed class SoundRecorder(string name) : AudioOutput
{
    readonly StemFile music = new($"{name}-music.wav");
    readonly StemFile player = new($"{name}-player.wav");
    readonly StemFile enemies = new($"{name}-enemies.wav");
    readonly StemFile rest = new($"{name}-rest.wav");

    bool recording;

    StemFile[] Stems => [music, player, enemies, rest];

    /// <summary>What comes before it isn't recorded, such as loading and menus.</summary>
    public void Begin() => recording = true;

    public void Equip(Engine engine) => engine.Add(this);

    /// <summary>How loud each part is while it sounds, and how much of the time music covers all the others.</summary>
    public string Tell()
    {
        var covered = 0;
        var heard = 0;
        for (var i = 0; i < music.Moments.Count; i++)
        {
            var others = player.Moments[i] + enemies.Moments[i] + rest.Moments[i];
            covered += music.Moments[i] > others ? 1 : 0;
            heard += music.Moments[i] + others > Loudness.Inaudible ? 1 : 0;
        }
        return $"music on top {100f * covered / Math.Max(1, heard):0} %; LUFS: music {music.Level:0}, "
            + $"player's fire {player.Level:0}, enemies' fire {enemies.Level:0}, rest {rest.Level:0}";
    }

    protected override void Play(float seconds)
    {
        if (!recording)
        {
            base.Play(seconds);
            return;
        }
        var frames = (int)MathF.Round(seconds * Mixer.SampleRate);
        foreach (var stem in Stems)
            stem.Begin(frames);
        foreach (var voice in Mixer.Voices)
        {
            if (!voice.Sounding)
                continue;
            var stem = StemOf(voice.Owner!.Event.name);
            for (var done = 0; done < frames && voice.Sounding; done += Mixer.BlockFrames)
            {
                var block = Math.Min(Mixer.BlockFrames, frames - done);
                voice.Mix(stem.Left.AsSpan(done, block), stem.Right.AsSpan(done, block));
            }
        }
        foreach (var stem in Stems)
            stem.Write();
    }

    protected internal override void OnEnd()
    {
        foreach (var stem in Stems)
            stem.Dispose();
    }

    StemFile StemOf(string sound) =>
        sound.StartsWith("Music/", StringComparison.Ordinal) ? music
        : sound.StartsWith("Wpn/PLR/", StringComparison.Ordinal) ? player
        : sound.StartsWith("Wpn/NME/", StringComparison.Ordinal) ? enemies
        : rest;
}
