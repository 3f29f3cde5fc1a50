/// <summary>Makes a picker of a list of equal items: the selected one is scrolled to the start, or to the middle.</summary>
public sealed class XUISelectFirstScrollHelper : ScriptComponent
{
    const float RestingSpeed = 50;
    const float FaderSteepness = 10; // a fader is whole a tenth of the viewer from its end

    public bool isVertical = true;
    public bool clampSelectionToOrigin; // the item that the player scrolls to the start becomes the selected one
    public UIScrollViewer? uiScrollViewer;
    public UIStackPanel? uiStackPanel;
    public UIGrid? uiGridLayout; // its second row or column is the room after the last item

    [MayBeEmpty]
    public UIElement? uiSelectedHighlight;

    [MayBeEmpty]
    public UIBorder? uiBorderFaderLeftTop,
        uiBorderFaderRightBottom;

    List<string> userDataList = [];
    Action<string>? selectDel;
    int selectedIndex = -1;
    string? selectedID;
    string? selectionPending;
    float viewerSize;
    float panelItemSize; // 0 until the items are laid out

    /// <param name="items">A name for each item, in their order.</param>
    /// <param name="onScrolledTo">Is expected to answer with <see cref="SelectItem"/>.</param>
    public void Initialise(List<string> items, Action<string>? onScrolledTo, string? selectUserData)
    {
        (userDataList, selectDel, selectionPending) = (items, onScrolledTo, selectUserData);
        (panelItemSize, selectedIndex, selectedID) = (0, -1, null);
    }

    public void SetDataList(List<string> items) => userDataList = items;

    public string? GetSelectedItem() => selectedID;

    /// <summary>Takes effect in the next frame.</summary>
    public void SelectItem(string userData) => selectionPending = userData;

    /// <summary>Whether an item lies before the selected one.</summary>
    public bool IsLeftOrRight(string newUserData) => userDataList.IndexOf(newUserData) < selectedIndex;

    protected override void OnFrame()
    {
        if (uiScrollViewer is not { } viewer || userDataList.Count == 0 || (panelItemSize <= 0 && !Measure(viewer)))
            return;
        if (selectionPending != null)
            Select(viewer, selectionPending);
        else if (clampSelectionToOrigin && selectDel != null && !viewer.HasFocus && !viewer.GetIsMoving(RestingSpeed))
            Settle(viewer, selectDel);
    }

    protected override void OnLateFrame()
    {
        if (clampSelectionToOrigin || panelItemSize <= 0 || uiScrollViewer == null)
            return;
        var scrolled = Along(uiScrollViewer.ScrollPosition.X, uiScrollViewer.ScrollPosition.Y);
        Fade(uiBorderFaderLeftTop, scrolled);
        Fade(uiBorderFaderRightBottom, userDataList.Count * panelItemSize - viewerSize - scrolled);
        if (selectedIndex < 0)
            return;
        var offset = (selectedIndex * panelItemSize - scrolled) / UIManager.DefinitionScalar;
        uiSelectedHighlight?.Offset = isVertical ? new Vector2(0, offset) : new Vector2(offset, 0);
    }

    float Along(float x, float y) => isVertical ? -y : x;

    float LengthOf(UIElement element) => isVertical ? element.RenderSize.Height : element.RenderSize.Width;

    void Fade(UIBorder? fader, float distance) =>
        fader.SetAlpha(Math.Clamp(distance / viewerSize * FaderSteepness, 0, 1));

    bool Measure(UIScrollViewer viewer)
    {
        var item = uiStackPanel?.Children.FirstOrDefault(static child =>
            child is { Visibility: UIElement.VisibilityType.Visible, RenderSize: { Width: > 0, Height: > 0 } }
        );
        if (item == null || viewer.RenderSize is not { Width: > 0, Height: > 0 })
            return false;
        (viewerSize, panelItemSize) = (LengthOf(viewer), LengthOf(item));
        var room = new UIGridLength(
            clampSelectionToOrigin ? (viewerSize - panelItemSize) / UIManager.DefinitionScalar : 0
        );
        if (isVertical)
            uiGridLayout.SetRowHeight(1, room);
        else
            uiGridLayout.SetColumnWidth(1, room);
        return true;
    }

    void Select(UIScrollViewer viewer, string wanted)
    {
        selectionPending = null;
        var index = userDataList.IndexOf(wanted);
        if (index < 0 || index == selectedIndex)
            return;
        (selectedIndex, selectedID) = (index, wanted);
        ScrollTo(viewer, index * panelItemSize - (clampSelectionToOrigin ? 0 : (viewerSize - panelItemSize) / 2));
    }

    void Settle(UIScrollViewer viewer, Action<string> onScrolledTo)
    {
        var target = viewer.GetTargetPosition();
        var nearest = Math.Clamp(
            (int)MathF.Round(Along(target.X, target.Y) / panelItemSize),
            0,
            userDataList.Count - 1
        );
        if (nearest == selectedIndex)
            ScrollTo(viewer, nearest * panelItemSize);
        else
            onScrolledTo(userDataList[nearest]);
    }

    void ScrollTo(UIScrollViewer viewer, float place)
    {
        viewer.ResetVelocity();
        viewer.SetTargetPosition(isVertical ? new Vector3(0, -place, 0) : new Vector3(place, 0, 0), false);
    }
}
