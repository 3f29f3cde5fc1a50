/// <summary>The mission's music and sounds. Slow motion muffles them, films mute them, menus end them.</summary>
public static class MissionMix
{
    public const string Music = "Group/Music";
    public const string Sounds = "Group/Sfx_Ingame";

    const string Hands = "Group/Sfx_Hands"; // the player's, and his automatic fire; within the sounds
    const float HighestAudible = 22000;

    static readonly string[] presets = ["Duck_Music", "Duck_Sfx", "Mute_Music", "Mute_Sfx", "MissionFail"];

    /// <summary>Adapts the sounds of the world to slow motion.</summary>
    /// <param name="playersPace">How fast his hands still move, and are heard to.</param>
    public static void Slow(float soundVolume, float soundPitch, float playersPace)
    {
        Audio.SetPitch(Music, 0.5f);
        Audio.SetLowPass(Music, 1800);
        Audio.SetHighPass(Music, 250);
        Audio.SetVolume(Sounds, soundVolume);
        Audio.SetPitch(Sounds, soundPitch);
        Audio.SetPitch(Hands, playersPace / soundPitch);
    }

    public static void AtNormalSpeed()
    {
        foreach (var group in (ReadOnlySpan<string>)[Music, Sounds, Hands])
        {
            Audio.SetVolume(group, 1);
            Audio.SetPitch(group, 1);
        }
        Audio.SetLowPass(Music, HighestAudible);
        Audio.SetHighPass(Music, 0);
    }

    public static void Stop()
    {
        foreach (var group in (ReadOnlySpan<string>)[Sounds, "Group/Sfx_Ingame_Hud", Music])
            Audio.Stop(group);
    }

    /// <summary>Undoes everything that the last mission has changed.</summary>
    public static void Reset()
    {
        Array.ForEach(presets, Audio.RemovePreset);
        Stop();
        AtNormalSpeed();
        SetFilmVolume(0);
    }

    /// <summary>During the bullet camera, explosions have a different sound.</summary>
    public static void SetFilmVolume(float volume)
    {
        Audio.SetVolume("Explosion/Barrel", 1 - volume);
        Audio.SetVolume("Explosion/Barrel_KILLCAM", volume);
        Audio.SetVolume("Explosion/Suicide_KILLCAM", volume);
    }
}
