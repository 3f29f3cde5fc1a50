/// <summary>A row of a list of options. Its owner installs its handlers once it is filled.</summary>
public abstract class XUIOptionPanel : XUIWidget
{
    public UITextBlock? uiTextBlockName;

    /// <summary>For the owner, such as the player that the row is about.</summary>
    public MetaID? UserData_MetaID { get; set; }

    public int UserData_Int { get; set; }

    public abstract void InstallEventHandlers();

    public abstract void RemoveEventHandlers();

    protected void SetName(string name)
    {
        uiTextBlockName?.TextManagerMessage = "";
        uiTextBlockName?.Text = name;
    }
}

/// <summary>A row that keeps the value being edited beside the one that it started with.</summary>
public abstract class XUIOptionPanel<T> : XUIOptionPanel
    where T : struct, IEquatable<T>
{
    T original;
    Action<T>? onChangeDel;

    protected T Active { get; private set; }

    public bool GetHasChanged() => !Active.Equals(original);

    /// <summary>Accepts the edited value as the one to go back to.</summary>
    public void Bake() => original = Active;

    public void Revert()
    {
        Active = original;
        Redraw();
    }

    protected abstract void Redraw();

    protected void StartFrom(T value, Action<T>? onChange)
    {
        (original, onChangeDel) = (value, onChange);
        Revert();
    }

    protected void Change(T value, bool redraw = true)
    {
        Active = value;
        if (redraw)
            Redraw();
        onChangeDel?.Invoke(value);
    }
}
