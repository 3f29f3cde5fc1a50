/// <summary>Turns something flat towards the game's camera, either when it appears or all the time.</summary>
public sealed class BillBoard : ScriptComponent
{
    public bool expensiveBillboard; // in every frame, parallel to the screen
    public bool YAxis; // in every frame, but staying upright

    static Transform? View => CameraManager.Instance.GetCamera(CameraManager.cameraMainGame)?.Transform;

    protected override void OnEnabled() => Align();

    protected override void OnFrame()
    {
        if (expensiveBillboard)
            Align();
        if (YAxis && View is { } view)
            Bearing.Face(Transform, view.Position);
    }

    void Align()
    {
        if (View is { } view)
            Transform.Rotation = view.Rotation;
    }
}
