/// <summary>A dot on a part of a weapon, with a line that leads up or down to the part's statistic.</summary>
[RunOrder(60)] // when the camera has moved
public sealed class WeaponPartMarker : FloatHUDBase
{
    const float Beyond = -100; // a marker may follow its part out of the picture

    public bool isAbove;
    public float margin; // from the label to the top or the bottom of the picture
    public XUIPanelArmoryStat stat = null!;
    public XUIButtonHelper buttonCircAction = null!;
    public UIElement uiGridStretch = null!; // the line; one unit long

    /// <summary>How a statistic falls short of a mission. Later values are worse.</summary>
    public enum State
    {
        None,
        Suggested,
        Required,
    }

    /// <param name="onClick">Gets the type of the part.</param>
    public void SetEventHandler(Action<string> onClick)
    {
        stat.buttonRectAction.OnClick(() => onClick(stat.PartType));
        buttonCircAction.OnClick(() => onClick(stat.PartType));
    }

    /// <summary>Shows the marker at a place on the model; null hides it.</summary>
    public void Attach(Transform? place, Camera gameCamera)
    {
        (attachTransform, GameCamera) = (place, gameCamera);
        Border = new Sides(Beyond, Beyond, isAbove ? margin : Beyond, isAbove ? Beyond : margin);
        uiRoot!.CameraUI = MenuController.MainUICamera();
        SceneObject.Active = place != null;
    }

    /// <summary>Dims the marker, so that others stand out.</summary>
    public void ShowDimmed(bool dimmed) => stat.ShowDimmed(dimmed);

    public void ShowSelected(bool selected) => stat.buttonRectAction.SelectButton(selected);

    protected override void UpdateUI()
    {
        var label = stat.GetUI()!;
        var length = MathF.Round(
            MathF.Max(0, (isAbove ? DistanceToBorder.Top : DistanceToBorder.Bottom) - label.Height)
        );
        uiGridStretch.Height = length;
        uiGridStretch.Offset = uiGridStretch.Offset with { Y = isAbove ? -length : 0 };
        label.Offset = label.Offset with { Y = isAbove ? -length - label.Height : length };
    }
}
