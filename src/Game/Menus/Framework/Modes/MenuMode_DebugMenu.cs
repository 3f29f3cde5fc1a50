/// <summary>An empty screen that only a developer switches to.</summary>
public sealed class MenuMode_DebugMenu : MenuMode
{
    public override ScreenTraits Traits => ScreenTraits.None;
}
