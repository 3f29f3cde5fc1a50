/// <summary>A bare place: for a wave to spawn at, for the view to turn to, or for a timer or counter to sit on.</summary>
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
