/// <summary>Draws an element elsewhere where the picture is narrower than screens are laid out for, such as at 4:3.</summary>
public sealed class NarrowPictureOffset : ScriptComponent
{
    public Vector2 offset; // in reference units, y down

    protected override void OnEnabled()
    {
        if ((float)Screen.Width / Screen.Height < ProjectGlobals.uiReferenceShape)
            Get<UIElement>()?.Offset = offset;
    }
}
