/// <summary>Marks a figure that something has raised; a click says what.</summary>
public sealed class XUIBuffedIcon : XUIWidget
{
    public UIImage? uiImageIcon;

    XUIButtonHelper? Button => Get<XUIButtonHelper>();

    public UIElement? GetButtonElement() => Button?.GetUI();

    /// <summary>
    /// Stores a click handler on the button and then installs it, so the caller needn't call
    /// InstallEventHandlers afterwards. If no button is found, both steps are skipped and the icon
    /// has no tooltip.
    /// </summary>
    public void EnableToolTip(string text, ModalDialog_ToolTip.Layout side = ModalDialog_ToolTip.Layout.LeftItem)
    {
        Button?.SetEventHandler(control => ModalDialog_ToolTip.Show(control, [text], null, side));
        InstallEventHandlers();
    }

    public void InstallEventHandlers() => Button?.InstallEventHandlers();

    public void RemoveEventHandlers() => Button?.RemoveEventHandlers();
}
