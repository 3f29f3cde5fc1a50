// The menus' music and ambience, and the player's two switches for sound.
public sealed partial class MenuController
{
    /// <summary>
    /// The last state asked for. It makes repeated calls harmless: going between two screens that
    /// start music doesn't post the title music again.
    /// </summary>
    bool mainUIAudioState;

    public static void UpdateAudioState(bool musicOn, bool sfxOn)
    {
        Audio.SetVolume("Group/SfxMaster", sfxOn ? 1 : 0);
        Audio.SetVolume("Group/MusicMaster", musicOn ? 1 : 0);
        // Silent only when both switches are off: with music off and effects on, the three volumes
        // are 1, 0 and 1.
        Audio.SetVolume("Group/MusicSfxMaster", musicOn || sfxOn ? 1 : 0);
    }

    public void PlayMainUIAudio(bool state)
    {
        if (state == mainUIAudioState)
            return;
        mainUIAudioState = state;
        if (state)
        {
            MissionMix.Reset();
            Audio.Stop("Music/Mission_Fail");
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
        // Screens without the trait leave the sound as it is; only the way into the game turns it
        // off.
        if (ScreenIs(currentMode, ScreenTraits.StartsMusic))
            PlayMainUIAudio(true);
    }

    public void OnUIModeBeginTransitionOut(MenuModes nextMode)
    {
        if (nextMode == MenuModes.inGame)
            PlayMainUIAudio(false);
    }
}
