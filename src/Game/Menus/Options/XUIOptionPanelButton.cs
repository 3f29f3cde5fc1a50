/// <summary>A row among options that does something.</summary>
public sealed class XUIOptionPanelButton : XUIOptionPanel
{
    public XUIButtonHelper? buttonAction;

    public void Populate(string caption) => SetName(caption);

    /// <summary>
    /// A null action leaves a click without effect.
    /// </summary>
    public void Populate(Action? action) => buttonAction?.SetEventHandler(_ => action?.Invoke());

    /// <summary>
    /// Caption and action are independent: either can be set again later without touching the
    /// other, as PageSocial does with its caption.
    /// </summary>
    public void Populate(string caption, Action? action)
    {
        Populate(caption);
        Populate(action);
    }

    public override void InstallEventHandlers() => buttonAction?.InstallEventHandlers();

    public override void RemoveEventHandlers() => buttonAction?.RemoveEventHandlers();
}
