using Ulvar;

/// <summary>Shakes the game's main camera.</summary>
public sealed class TimelineEventHandlerCameraShake : TimelineEventGameBase
{
    public float duration = 1; // seconds
    public float magnitude = 1; // degrees
    public string preset = ""; // the name of a predefined shake, which overrides the two values above

    public override void FireEvent(TimelineEventCallbackData cbData)
    {
        if (preset.Length > 0)
            CameraManager.Instance.ShakePreset(CameraManager.cameraMainGame, preset);
        else
            CameraManager.Instance.ShakePulse(CameraManager.cameraMainGame, magnitude, duration);
    }
}
