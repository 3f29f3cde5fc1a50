/// <summary>Fits a value to the shape of the screen, once at the start.</summary>
public abstract class RatioFix : ScriptComponent
{
    public float maxFov; // for a square screen
    public float minFov; // for one that is at least twice as wide as high

    protected float Fitted => Blend.Linear(maxFov, minFov, (float)Screen.Width / Screen.Height - 1);
}

/// <summary>Fits a camera's field of view to the shape of the screen.</summary>
public sealed class ChestrewardCameraRatioFix : RatioFix
{
    public Camera? cam;

    protected override void OnStart() => cam?.FieldOfView = Fitted;
}

/// <summary>Fits its object's scale to the shape of the screen.</summary>
public sealed class GridRatioFix : RatioFix
{
    protected override void OnStart() => Transform.LocalScale = new Vector3(Fitted);
}
