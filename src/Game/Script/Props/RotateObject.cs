/// <summary>Spins an object, such as a rotor or a radar dish, about one of its own axes.</summary>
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
    public string timeContext = ""; // a time channel; empty for the game's usual time
    public Transform? rotTransform; // null for the object below, or its own if there is none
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
