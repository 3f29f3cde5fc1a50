/// <summary>Adapts a value to the screen's aspect ratio, once at the start.</summary>
public abstract class RatioFix : ScriptComponent
{
    public float maxFov; // for a square screen
    public float minFov; // for a screen at least twice as wide as high

    protected float Fitted => Blend.Linear(maxFov, minFov, (float)Screen.Width / Screen.Height - 1);
}

/// <summary>Adapts a camera's field of view to the screen's aspect ratio.</summary>
public sealed class ChestrewardCameraRatioFix : RatioFix
{
    public Camera? cam;

    protected override void OnStart() => cam?.FieldOfView = Fitted;
}

/// <summary>Adapts its object's scale to the screen's aspect ratio.</summary>
public sealed class GridRatioFix : RatioFix
{
    protected override void OnStart() => Transform.LocalScale = new Vector3(Fitted);
}
