/// <summary>The bar that shows an active power-up's remaining time.</summary>
public sealed class XUIInGamePowerUpTimer : ScriptComponent
{
    [MayBeEmpty]
    public UIImage? uiImageIcon;
    public XUIProgressBar timeBar = null!;

    public void Setup(string iconSprite)
    {
        uiImageIcon?.AtlasSprite = iconSprite;
        // Fixes the range at 0 to 1, so Show expects a share of the full time: 5 of 20 seconds
        // left is 0.25.
        timeBar.SetRange(0, 1);
    }

    public void Show(float share)
    {
        timeBar.SetValue(share);
        Get<UIElement>()!.SetPresent(true);
    }

    public void Hide() => Get<UIElement>()!.SetPresent(false);
}
