/// <summary>Keeps its object the same size when another one, usually its parent, is scaled.</summary>
public sealed class InverseScaler : ScriptComponent
{
    public Transform? inverseTransform;

    protected override void OnLateFrame()
    {
        if (inverseTransform.Alive() && inverseTransform.LocalScale.X != 0)
            Transform.LocalScale = new Vector3(1 / inverseTransform.LocalScale.X);
    }
}
