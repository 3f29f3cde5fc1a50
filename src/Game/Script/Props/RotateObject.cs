/// <summary>Spins something about one of its own axes, such as a rotor or a radar dish.</summary>
public sealed class RotateObject : ScriptComponent
{
    public enum Axis
    {
        xAxis = 0,
        yAxis = 1,
        zAxis = 2,
    }

    public Axis axis;
    public float speed = 50; // degrees a second
    public string timeContext = ""; // a time channel; empty for the game's own
    public Transform? rotTransform; // none for the one below, or else for its own
    public Ulvar.PrefabLinkHelper.ObjectReference transObj = new();

    protected override void OnStart() => rotTransform ??= transObj.GetComponent() as Transform ?? Transform;

    protected override void OnFrame()
    {
        if (PauseManager.Instance.GamePaused() || !rotTransform.Alive())
            return;
        var about = axis switch
        {
            Axis.xAxis => Vector3.UnitX,
            Axis.yAxis => Vector3.UnitY,
            _ => Vector3.UnitZ,
        };
        var seconds = GameTimeManager.Instance.DeltaTime(
            timeContext != "" ? timeContext : GameTimeManager.globalTimeContextID
        );
        rotTransform.LocalRotation = (rotTransform.LocalRotation * Rotation.About(about, speed * seconds)).Normalised();
    }
}
