using Ulvar;

/// <summary>
/// The settings that both the side window and a paused mission offer. What each is called, how it is read and changed, and
/// when it is offered stands here once; the screens only give it a row.
/// </summary>
public static class PlayerOptions
{
    public static readonly PlayerOption<bool> Music = new(
        "TX_OPTION_Music",
        static settings => settings.EnableMusic,
        static (settings, on) =>
        {
            settings.EnableMusic = on;
            ApplySound(settings);
        }
    );

    public static readonly PlayerOption<bool> Sounds = new(
        "TX_OPTION_Sounds",
        static settings => settings.EnableSFX,
        static (settings, on) =>
        {
            settings.EnableSFX = on;
            ApplySound(settings);
        }
    );

    public static readonly PlayerOption<bool> Blood = new(
        "TX_OPTION_Blood",
        static settings => settings.ShowBlood,
        static (settings, on) => settings.ShowBlood = on,
        static () => !SettingsManager.GetIsBloodDisabled()
    );

    public static readonly PlayerOption<bool> PinchToZoom = new(
        "TX_OPTION_PinchToZoom",
        static settings => settings.EnablePinchToZoom,
        static (settings, on) => settings.EnablePinchToZoom = on,
        static () => Input.TouchInUse
    );

    public static readonly PlayerOption<bool> PressToFire = new(
        "TX_OPTION_PressToFire",
        static settings => settings.EnablePressureTouchShoot,
        static (settings, on) => settings.EnablePressureTouchShoot = on,
        InputManager.TouchPressureAvailable
    );

    public static readonly PlayerOption<float> AimingSpeed = new(
        "TX_OPTION_Sensitivity",
        static settings => settings.TouchSensitivity,
        static (settings, share) => settings.TouchSensitivity = share
    );

    public static readonly PlayerOption<float> PressureToFire = new(
        "TX_OPTION_Pressure",
        static settings => settings.TouchPressureFireSensitivity,
        static (settings, share) => settings.TouchPressureFireSensitivity = share,
        InputManager.TouchPressureAvailable
    );

    static void ApplySound(SettingsManager settings) =>
        MenuController.UpdateAudioState(settings.EnableMusic, settings.EnableSFX);
}

/// <summary>A setting of the player's, which is stored as it changes.</summary>
/// <param name="Name">The key of its text.</param>
/// <param name="IsOffered">Null for always.</param>
public sealed record PlayerOption<T>(
    string Name,
    Func<SettingsManager, T> Get,
    Action<SettingsManager, T> Set,
    Func<bool>? IsOffered = null
)
{
    public T Value
    {
        get => Get(SettingsManager.Instance);
        set => Set(SettingsManager.Instance, value);
    }

    /// <summary>Shows or hides its row.</summary>
    public void Offer(UIElement? row) => row.SetPresent(IsOffered?.Invoke() != false);
}
