/// <summary>A row of wide buttons, of which the chosen one grows and rises.</summary>
public sealed class XUIButtonRibbon : ScriptComponent
{
    const int None = -1;

    public UIGrid? uiGridLayout; // a column for each button
    public float animDuration = 0.125f;

    readonly OrderedDictionary<int, XUIButtonRibbonItem> buttons = [];
    int buttonIDToHighlight = None;
    int buttonIDHighlighted = None;
    float progress; // of the change, from 0 to 1

    /// <summary>Buttons are added in the order of their columns.</summary>
    public void AddButton(int buttonID, XUIButtonRibbonItem uiButton, Action<int>? onClick)
    {
        uiButton.SetClickDelegate(buttonID, onClick);
        uiButton.HighlightButton(false, force: true);
        uiButton.InstallEventHandlers();
        buttons.TryAdd(buttonID, uiButton);
    }

    public void SelectButton(int buttonID) => buttonIDToHighlight = buttonID;

    protected override void OnFrame()
    {
        if (buttonIDToHighlight == buttonIDHighlighted && progress == 0)
            return;
        foreach (var (id, button) in buttons)
            button.HighlightButton(id == buttonIDToHighlight, force: false);
        progress = buttonIDHighlighted == None ? 1 : MathF.Min(progress + Time.Delta / animDuration, 1);
        var lastFrame = progress >= 1;
        for (var column = 0; column < buttons.Count; column++)
        {
            var button = buttons.GetAt(column).Value;
            if (button.UpdateAnimation(progress, lastFrame))
                uiGridLayout.SetColumnWidth(column, ElementSetters.Stars(button.GetButtonStarWidth()));
        }
        if (lastFrame)
            (buttonIDHighlighted, progress) = (buttonIDToHighlight, 0);
    }
}
