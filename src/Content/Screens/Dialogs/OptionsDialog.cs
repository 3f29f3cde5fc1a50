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
                        Line(
                            Icon.Mouse,
                            PlayerOptions.AimingSpeed.Name,
                            Widgets.Slider(out view.sliderTouchSensitivity)
                        ),
                        Line(Icon.Music, PlayerOptions.Music.Name, Switch(out view.buttonToggleMusic)),
                        Line(Icon.Sound, PlayerOptions.Sounds.Name, Switch(out view.buttonToggleSFX)),
                        Line(Icon.Blood, PlayerOptions.Blood.Name, Switch(out view.buttonToggleBlood))
                            .To(out view.uiElementBlood),
                        Line(Icon.Search, PlayerOptions.PinchToZoom.Name, Switch(out view.buttonTogglePinchToZoom))
                            .To(out view.uiElementPinchToZoom),
                        Line(
                                Icon.Bullet,
                                PlayerOptions.PressToFire.Name,
                                Switch(out view.buttonTogglePressureTouchShoot)
                            )
                            .To(out view.uiElementPressureTouchShoot),
                        Line(
                                Icon.Down,
                                PlayerOptions.PressureToFire.Name,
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

    static UIElement Line(AtlasSprite icon, string key, UIElement control) =>
        Labelled(Row(12, Image(icon, ink: Ink.Secondary), Text(key, Face.Body)), control);
}
