/// <summary>Where the menus rest between two screens.</summary>
public sealed class MenuMode_NoMode : MenuMode
{
    public override ScreenTraits Traits => ScreenTraits.None;
}
