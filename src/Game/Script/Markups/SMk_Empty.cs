/// <summary>A plain position: for a wave's spawns, for the view to turn to, or for a timer or counter.</summary>
public sealed class SMk_Empty : SMk_Base
{
    public float markUpRotY; // degrees

    public override SMk_Base PrepForSave()
    {
        UpdateMarkupTransforms();
        markUpRotY = markupRot.Y;
        return Clone();
    }
}
