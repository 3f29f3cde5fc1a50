/// <summary>A marker that floats over a point of a 3D view, and keeps a margin to the screen's edges.</summary>
public class FloatHUDBase : ScriptComponent
{
    public UIRoot? uiRoot;

    [MayBeEmpty]
    public Transform? attachTransform; // if set, replaces WorldPosition

    /// <summary>The camera that sees the point. Without one, the marker doesn't move.</summary>
    public Camera? GameCamera { get; set; }

    public Vector3 WorldPosition { get; set; }

    /// <summary>In reference units; negative values let the marker leave the screen.</summary>
    public Sides Border { get; set; }

    /// <summary>The marker's distance from each margin, in reference units.</summary>
    protected Sides DistanceToBorder { get; private set; }

    /// <summary>Called once a frame, after the marker's place is computed and before it moves there.</summary>
    protected virtual void UpdateUI() { }

    protected override void OnFrame()
    {
        if (!GameCamera.Alive())
            return;
        if (attachTransform.Alive())
            WorldPosition = attachTransform.Position;
        var toUnits = new Vector2(1, -1) * UIManager.DefinitionScalar;
        var low = new Vector2(Border.Left, Border.Top);
        var high = MarkerPlace.Area / toUnits.X - new Vector2(Border.Right, Border.Bottom);
        var place = Vector2.Clamp(MarkerPlace.Of(WorldPosition, GameCamera) / toUnits, low, high);
        DistanceToBorder = new Sides(place.X - low.X, high.X - place.X, place.Y - low.Y, high.Y - place.Y);
        UpdateUI();
        Transform.SetPose(new Vector3(place * toUnits, 0), Transform.Parent?.Rotation ?? Quaternion.Identity);
    }

    public readonly record struct Sides(float Left, float Right, float Top, float Bottom);
}
