/// <summary>A set of similar buttons, one selected: the colours or pictures for a part of an emblem.</summary>
public sealed class XUIEmblemPicker : XUIWidget
{
    public UIPanel? uiPanel;
    public XUIButtonHelper? buttonTemplate; // not shown itself

    readonly List<XUIButtonHelper> items = [];

    public int Selection { get; private set; }

    /// <param name="dress">Gives each copy of the template the look of its choice.</param>
    /// <param name="onPicked">Runs when the player has chosen another.</param>
    public void Populate(int count, int selection, Action<XUIButtonHelper, int> dress, Action onPicked)
    {
        CleanUp();
        for (var i = 0; i < count && uiPanel != null && buttonTemplate != null; i++)
        {
            var (index, copy) = (i, buttonTemplate.SceneObject.Copy());
            uiPanel.AddChild(copy.Get<UIElement>());
            copy.Active = true;
            var item = copy.Get<XUIButtonHelper>()!;
            items.Add(item);
            dress(item, index);
            item.OnClick(() =>
            {
                Select(index);
                onPicked();
            });
        }
        Select(selection);
    }

    public void CleanUp()
    {
        items.Clear();
        uiPanel?.DestroyChildElements();
    }

    void Select(int index)
    {
        Selection = index;
        foreach (var (place, item) in items.Index())
            item.SelectButton(place == index);
    }
}
