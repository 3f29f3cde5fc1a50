using Ulvar;

/// <summary>Shakes the main camera of the game.</summary>
public sealed class TimelineEventHandlerCameraShake : TimelineEventGameBase
{
    public float duration = 1; // seconds
    public float magnitude = 1; // degrees
    public string preset = ""; // the name of a ready-made shake, which knows better than the two above

    public override void FireEvent(TimelineEventCallbackData cbData)
    {
        if (preset.Length > 0)
            CameraManager.Instance.ShakePreset(CameraManager.cameraMainGame, preset);
        else
            CameraManager.Instance.ShakePulse(CameraManager.cameraMainGame, magnitude, duration);
    }
}
