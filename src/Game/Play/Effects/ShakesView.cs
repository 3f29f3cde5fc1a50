/// <summary>Shakes the player's view from where its object is, less with distance.</summary>
public sealed class ShakesView : ScriptComponent
{
    public float degrees = 1; // at the object itself
    public float seconds; // from when the object appears; 0 for as long as it is there
    public float reach = 60; // metres beyond which nothing is felt

    const float Renewed = 0.1f; // seconds for which a lasting shake goes on after its last frame

    bool hasStruck;

    protected override void OnEnabled() => hasStruck = false;

    protected override void OnFrame()
    {
        if (hasStruck)
            return;
        hasStruck = seconds > 0;
        CameraManager.Instance.ShakeFrom(Transform.Position, degrees, hasStruck ? seconds : Renewed, reach);
    }
}
