// The menus' music and ambience, and the player's two switches for sound.
public sealed partial class MenuController
{
    const float OpenLowPass = 22000;

    bool mainUIAudioState;

    public static void UpdateAudioState(bool musicOn, bool sfxOn)
    {
        Audio.SetVolume("Group/SfxMaster", sfxOn ? 1 : 0);
        Audio.SetVolume("Group/MusicMaster", musicOn ? 1 : 0);
        Audio.SetVolume("Group/MusicSfxMaster", musicOn || sfxOn ? 1 : 0);
    }

    public void PlayMainUIAudio(bool state)
    {
        if (state == mainUIAudioState)
            return;
        mainUIAudioState = state;
        if (state)
        {
            UndoMissionMix();
            Audio.Post("Amb/Frontend");
            Audio.Post("Music/Title");
        }
        else
        {
            Audio.Stop("Amb/Frontend");
            Audio.Stop("Music/Title");
        }
    }

    public void OnUIModeBegin(MenuModes currentMode)
    {
        if (TraitsOf(currentMode).HasFlag(ScreenTraits.StartsMusic))
            PlayMainUIAudio(true);
    }

    public void OnUIModeBeginTransitionOut(MenuModes nextMode)
    {
        if (nextMode == MenuModes.inGame)
            PlayMainUIAudio(false);
    }

    static void UndoMissionMix()
    {
        foreach (var preset in new[] { "Duck_Music", "Duck_Sfx", "Mute_Music", "Mute_Sfx", "MissionFail" })
            Audio.RemovePreset(preset);
        Audio.Stop("Group/Sfx_Ingame_Hud");
        Audio.Stop("Music/Mission_Fail");
        foreach (var group in new[] { "Group/Sfx_Ingame", "Group/Music" })
        {
            Audio.Stop(group);
            Audio.SetPitch(group, 1);
            Audio.SetVolume(group, 1);
        }
        Audio.SetLowPass("Group/Music", OpenLowPass);
        Audio.SetHighPass("Group/Music", 0);
        Audio.SetVolume("Explosion/Barrel_KILLCAM", 0);
        Audio.SetVolume("Explosion/Suicide_KILLCAM", 0);
    }
}
