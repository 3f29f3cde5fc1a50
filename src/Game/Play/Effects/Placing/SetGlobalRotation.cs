/// <summary>Makes an object face straight down whenever this one appears.</summary>
public sealed class SetGlobalRotation : ScriptComponent
{
    public Transform? transObj; // null for its own object

    protected override void OnEnabled() =>
        (transObj.Alive() ? transObj : Transform).EulerAngles = new Vector3(90, 0, 0);
}
