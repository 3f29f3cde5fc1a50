/// <summary>An option that is on or off.</summary>
public sealed class XUIOptionPanelToggle : XUIOptionPanel<bool>
{
    public UIImage? uiImageOption;
    public XUIButtonHelper? buttonToggle;

    public static string SpriteFor(bool on) => on ? "MET_ToggleSwitch_On" : "MET_ToggleSwitch_Off";

    public void Populate(string name, bool state, Action<bool>? onChange)
    {
        SetName(name);
        Populate(state, onChange);
    }

    public void Populate(bool state, Action<bool>? onChange)
    {
        buttonToggle?.SetEventHandler(_ => Change(!Active));
        StartFrom(state, onChange);
    }

    public bool GetActiveState() => Active;

    public override void InstallEventHandlers() => buttonToggle?.InstallEventHandlers();

    public override void RemoveEventHandlers() => buttonToggle?.RemoveEventHandlers();

    protected override void Redraw()
    {
        // A button keeps the sprite of its own image, and would put the old one back.
        if (buttonToggle?.GetImage() == uiImageOption)
            buttonToggle?.SetImageAtlasSprite(SpriteFor(Active));
        else
            uiImageOption?.AtlasSprite = SpriteFor(Active);
    }
}
