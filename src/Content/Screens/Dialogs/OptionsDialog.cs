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
                    "TX_OPTION_Title",
                    Column(
                        Space.S,
                        Labelled(
                            Named(Icon.Mouse, PlayerOptions.AimingSpeed.Name),
                            Widgets.Slider(out view.sliderTouchSensitivity)
                        ),
                        Switch(Named(Icon.Music, PlayerOptions.Music.Name), out view.buttonToggleMusic),
                        Switch(Named(Icon.Sound, PlayerOptions.Sounds.Name), out view.buttonToggleSFX),
                        Switch(Named(Icon.Blood, PlayerOptions.Blood.Name), out view.buttonToggleBlood)
                            .To(out view.uiElementBlood),
                        Switch(Named(Icon.Search, PlayerOptions.PinchToZoom.Name), out view.buttonTogglePinchToZoom)
                            .To(out view.uiElementPinchToZoom),
                        Switch(
                                Named(Icon.Bullet, PlayerOptions.PressToFire.Name),
                                out view.buttonTogglePressureTouchShoot
                            )
                            .To(out view.uiElementPressureTouchShoot),
                        Labelled(
                                Named(Icon.Down, PlayerOptions.PressureToFire.Name),
                                Widgets.Slider(out view.sliderTouchPressureFireSensitivity)
                            )
                            .To(out view.uiElementPressureFireSensitivity),
                        Paragraph(null, Face.Emphasis).Margins(top: Space.S).To(out view.uiTextBlockPrice),
                        Actions(
                                Button("TX_INGAME_GiveUp", Look.Danger).With(out view.buttonGiveUp),
                                Button("TX_INGAME_PlayOn", Look.Primary).With(out view.buttonPlayOn)
                            )
                            .Margins(top: Space.S)
                            .Collapsed()
                            .To(out view.uiElementGiveUp)
                    ),
                    width: 560
                )
        );

    static UIElement Named(AtlasSprite icon, string key) =>
        Row(12, Image(icon, ink: Ink.Secondary), Text(key, Face.Body));
}
