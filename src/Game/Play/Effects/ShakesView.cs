/// <summary>Shakes the player's view from where its object is: the less, the further off he is.</summary>
public sealed class ShakesView : ScriptComponent
{
    public float degrees = 1; // right beside it
    public float seconds; // after it appears; 0 for as long as it is there
    public float reach = 60; // metres

    const float Renewed = 0.1f; // seconds that a lasting shake goes on after its last frame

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
