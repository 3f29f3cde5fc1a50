/// <summary>Knows the game's cameras by name.</summary>
public sealed class CameraManager : MonoSingletonAuto<CameraManager>
{
    public const string cameraMainGame = "MainGame";

    /// <summary>Shakes a camera as one of the explosion presets says.</summary>
    public void ShakePreset(string id, string presetName)
    {
        // No camera is registered yet that could shake.
    }

    /// <summary>Shakes a camera once.</summary>
    /// <param name="amount">Degrees.</param>
    /// <param name="duration">Seconds.</param>
    public void ShakePulse(string id, float amount, float duration)
    {
        // As above.
    }
}
