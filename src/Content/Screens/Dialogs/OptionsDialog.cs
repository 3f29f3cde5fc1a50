using static Vaskel.Content.Screens.Kit;
using static Vaskel.Content.Screens.OptionRows;

namespace Vaskel.Content.Screens;

/// <summary>The options of a mission.</summary>
public static class OptionsDialog
{
    public static SceneObject Make() =>
        Template<ModalDialog_InGameOptions>(
            "PF_Dialog_InGameOptions",
            view =>
                Dialog(
                    "TX_OPTIONS_Title",
                    Column(
                        Space.S,
                        Line(Icon.Mouse, "TX_OPTIONS_Sensitivity", Widgets.Slider(out view.sliderTouchSensitivity)),
                        Line(Icon.Music, "TX_OPTIONS_Music", Switch(out view.buttonToggleMusic)),
                        Line(Icon.Sound, "TX_OPTIONS_Sounds", Switch(out view.buttonToggleSFX)),
                        Line(Icon.Blood, "TX_OPTIONS_Blood", Switch(out view.buttonToggleBlood))
                            .To(out view.uiElementBlood),
                        Line(Icon.Search, "TX_OPTIONS_PinchToZoom", Switch(out view.buttonTogglePinchToZoom))
                            .To(out view.uiElementPinchToZoom),
                        Line(Icon.Bullet, "TX_OPTIONS_PressToFire", Switch(out view.buttonTogglePressureTouchShoot))
                            .To(out view.uiElementPressureTouchShoot),
                        Line(
                                Icon.Down,
                                "TX_OPTIONS_Pressure",
                                Widgets.Slider(out view.sliderTouchPressureFireSensitivity)
                            )
                            .To(out view.uiElementPressureFireSensitivity),
                        Actions(
                                Button("TX_INGAME_GiveUp", Look.Danger).With(out view.buttonGiveUp),
                                Button("TX_INGAME_PlayOn", Look.Primary).With(out view.buttonPlayOn)
                            )
                            .Collapsed()
                            .To(out view.uiElementGiveUp)
                    ),
                    width: 560
                )
        );

    static UIElement Line(AtlasSprite icon, string key, UIElement control) =>
        Labelled(Row(12, Image(icon, ink: Ink.Secondary), Text(key, Face.Body)), control);
}
