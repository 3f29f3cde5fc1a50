/// <summary>The sound of a kill shot: the world falls silent, the bullet sings, and it lands.</summary>
public static class KillShotAudio
{
    const string SlowMotion = "Hud/Slowmo_Loop";
    const string Flight = "Hud/Killshot_Slowmo";
    const string FlightMusic = "Music/KillCamStart";

    public static void StartupAudio()
    {
        Audio.PauseAll();
        Audio.Stop(SlowMotion);
        Audio.Stop("Hud/Breach_Loop");
        Audio.Stop(MissionMix.Music);
        // Slow motion may have left the sound groups quiet and muffled.
        MissionMix.AtNormalSpeed();
        Audio.AddPreset("Mute_Music");
        Audio.Post(Flight);
        Audio.Post(FlightMusic);
        MissionMix.SetFilmVolume(1);
    }

    public static void Impact()
    {
        Audio.ResumeAll(); // or the victim would fall in silence
        Audio.Stop(SlowMotion);
        Audio.Stop(MissionMix.Music);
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
