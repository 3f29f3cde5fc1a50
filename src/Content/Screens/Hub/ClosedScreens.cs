using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

// UNFINISHED: the scenes of screens that are not built yet; goes with the last of them.
/// <summary>Screens that only say that they are closed.</summary>
public static class ClosedScreens
{
    public static SceneObject Make(string screen) =>
        Scene(
            screen,
            Column(Space.M, Image(Icon.Locked, Space.XL, Ink.Secondary), Text("TX_MENU_Closed", Face.Body).Centred())
                .At(Anchor.MiddleCentre)
        );

    static SceneObject Scene(string screen, UIElement content) =>
        ScreenScene($"MenuScene_{screen}", transitions: true, Root($"UIRoot:{screen}", content));
}
