/// <summary>A slider over whole numbers: a puck that is dragged, and a bar that follows it or limits it.</summary>
public sealed class XUISliderHelper : XUIWidget
{
    const int Steps = 100;

    // Each has three columns: what is filled, the puck, and the rest.
    public UIGrid? uiGridLayoutBar;
    public UIGrid? uiGridLayoutPuck;
    public UIButton? uiButton;

    [MayBeEmpty]
    public UITextBlock? uiTextBlockValue;

    int rangeMin;
    int rangeMax = Steps;
    string valueFormat = "";
    bool linked = true;
    bool limited;
    int positionBar;
    int positionPuck;
    bool dragActive;
    Action? onChangeDel;
    Action? onStartDrag;
    Action? onEndDrag;

    /// <param name="format">May hold "&lt;VALUE&gt;" and "&lt;RANGE&gt;".</param>
    /// <param name="barFollows">The bar and the puck move together.</param>
    /// <param name="barLimits">The puck can't pass the bar.</param>
    public void Populate(int min, int max, string format, Action? onChange, bool barFollows, bool barLimits)
    {
        (rangeMin, rangeMax, valueFormat, onChangeDel) = (min, max, format, onChange);
        (linked, limited, dragActive) = (barFollows, barLimits, false);
    }

    /// <summary>Sets it up for a value from 0 to 1, in hundredths.</summary>
    public void PopulateAsShare(float share, Action<float> onChange)
    {
        Populate(0, Steps, "", () => onChange((float)positionPuck / Steps), barFollows: true, barLimits: false);
        SetPuckAbsolute((int)MathF.Round(share * Steps));
    }

    public void SetDragHandlers(Action? start, Action? end) => (onStartDrag, onEndDrag) = (start, end);

    public int GetPuckAbsolute() => positionPuck;

    public int GetPuckRelative() => positionPuck - rangeMin;

    public void SetBarRelative(int position) => SetBarAbsolute(rangeMin + position);

    public bool SetPuckRelative(int position) => SetPuckAbsolute(rangeMin + position);

    public void SetBarAbsolute(int position)
    {
        MoveBar(Math.Clamp(position, rangeMin, rangeMax));
        if (linked || (limited && positionBar < positionPuck))
            MovePuck(positionBar);
    }

    /// <returns>Whether it has moved.</returns>
    public bool SetPuckAbsolute(int position)
    {
        var before = positionPuck;
        MovePuck(Math.Clamp(limited ? Math.Min(position, positionBar) : position, rangeMin, rangeMax));
        if (linked)
            MoveBar(positionPuck);
        return positionPuck != before;
    }

    public void InstallEventHandlers()
    {
        if (uiButton == null)
            return;
        uiButton.ResetAllEvents();
        uiButton.onClickEvent += _ => Drag(true);
        uiButton.onReleaseEvent += _ => Drag(false);
        // A mouse strays off a thin slider all the time: the drag lasts until the button is let go.
    }

    public void RemoveEventHandlers() => uiButton?.ResetAllEvents();

    protected override void OnWake()
    {
        base.OnWake();
        InstallEventHandlers();
    }

    protected override void OnFrame()
    {
        if (!dragActive || uiGridLayoutPuck?.Root is not { } root)
            return;
        if (Ulvar.InputManager.TouchCount == 0)
        {
            Drag(false);
            return;
        }
        var track = UIHelper.GetRegionRect(uiGridLayoutPuck);
        var share = Math.Clamp((UIHelper.GetTouchPositionToControlPoint(root, 0).X - track.XMin) / track.Width, 0, 1);
        var position = (int)MathF.Round(rangeMin + share * (rangeMax - rangeMin));
        if (position != positionPuck && SetPuckAbsolute(position))
            onChangeDel?.Invoke();
    }

    void Drag(bool active)
    {
        if (active == dragActive)
            return;
        dragActive = active;
        (active ? onStartDrag : onEndDrag)?.Invoke();
    }

    float ShareOf(int position) => rangeMax == rangeMin ? 0 : (float)(position - rangeMin) / (rangeMax - rangeMin);

    void MoveBar(int position)
    {
        positionBar = position;
        uiGridLayoutBar.SetShare(ShareOf(position));
    }

    void MovePuck(int position)
    {
        positionPuck = position;
        uiGridLayoutPuck.SetShare(ShareOf(position));
        if (valueFormat != "")
            uiTextBlockValue?.Text = valueFormat
                .Replace("<VALUE>", MenuMode_Helpers.FormatNumber(position))
                .Replace("<RANGE>", MenuMode_Helpers.FormatNumber(rangeMax));
    }
}
