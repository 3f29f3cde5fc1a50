/// <summary>What is heard of a kill shot: the world falls silent, the bullet sings, and it lands.</summary>
public static class KillShotAudio
{
    const string Music = "Group/Music";
    const string SlowMotion = "Hud/Slowmo_Loop";
    const string Flight = "Hud/Killshot_Slowmo";
    const string FlightMusic = "Music/KillCamStart";

    public static void StartupAudio()
    {
        Audio.PauseAll();
        Audio.Stop(SlowMotion);
        Audio.Stop("Hud/Breach_Loop");
        Audio.Stop(Music);
        // Slow motion may have left the groups low and muffled.
        foreach (var group in (ReadOnlySpan<string>)[Music, "Group/Sfx_Ingame"])
        {
            Audio.SetVolume(group, 1);
            Audio.SetPitch(group, 1);
        }
        Audio.SetLowPass(Music, 22000);
        Audio.SetHighPass(Music, 0);
        Audio.AddPreset("Mute_Music");
        Audio.Post(Flight);
        Audio.Post(FlightMusic);
        Audio.SetVolume("Explosion/Barrel_KILLCAM", 1);
        Audio.SetVolume("Explosion/Suicide_KILLCAM", 1);
    }

    public static void Impact()
    {
        Audio.Stop(SlowMotion);
        Audio.Stop(Music);
        Audio.Stop(Flight);
        Audio.Post("Hud/Killshot_Slowmo_Kill");
        Audio.Stop(FlightMusic);
        Audio.Post("Music/KillCamEnd");
    }

    public static void FinishAudio()
    {
        Audio.Stop(FlightMusic);
        Audio.Stop(Flight);
        Audio.ResumeAll();
    }
}
