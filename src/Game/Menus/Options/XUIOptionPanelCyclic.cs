/// <summary>An option with a list of values, stepped through in a circle.</summary>
public sealed class XUIOptionPanelCyclic : XUIOptionPanel<int>
{
    public XUIButtonHelper? buttonPrev;
    public XUIButtonHelper? buttonNext;
    public UITextBlock? uiTextBlockOption;

    List<string> availableList = [];
    List<string> displayList = [];

    /// <param name="shown">What the player reads for each value; without it, the value itself.</param>
    public void Populate(int startIndex, List<string> values, List<string>? shown, Action<int>? onChange)
    {
        // Both lists are copied, so the caller may change its own afterwards. They must run in
        // parallel, as one index serves both.
        availableList = [.. values];
        displayList = [.. shown ?? values];
        buttonPrev?.SetEventHandler(_ => Step(-1));
        buttonNext?.SetEventHandler(_ => Step(1));
        // With one value or none there is nowhere to step. Disabling also keeps Step from dividing
        // by a count of zero.
        buttonPrev?.EnableButton(values.Count > 1);
        buttonNext?.EnableButton(values.Count > 1);
        StartFrom(startIndex, onChange);
    }

    public int GetActiveIndex() => Active;

    /// <summary>
    /// Throws if the index is outside the list, whereas Redraw shows an empty text.
    /// </summary>
    public string GetActiveInList() => availableList[Active];

    public override void InstallEventHandlers()
    {
        buttonPrev?.InstallEventHandlers();
        buttonNext?.InstallEventHandlers();
    }

    public override void RemoveEventHandlers()
    {
        buttonPrev?.RemoveEventHandlers();
        buttonNext?.RemoveEventHandlers();
    }

    protected override void Redraw() => uiTextBlockOption?.Text = displayList.ElementAtOrDefault(Active) ?? "";

    /// <summary>
    /// The count is added because C# gives -1 % 3 as -1. With three values, back from 0 is (0 - 1 +
    /// 3) % 3 = 2, and on from 2 is 6 % 3 = 0.
    /// </summary>
    void Step(int by) => Change((Active + by + availableList.Count) % availableList.Count);
}
