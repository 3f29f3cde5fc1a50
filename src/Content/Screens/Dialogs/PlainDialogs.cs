using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

/// <summary>The dialogs that consist of little more than some words and a button.</summary>
public static class PlainDialogs
{
    public static SceneObject Empty() => Template<ModalDialog_Empty>("PF_Dialog_Empty", _ => Dialog(null, Gap(0, 120)));

    public static SceneObject BattleLog() =>
        Template<ModalDialog_BattleLog>(
            "PF_Dialog_BattleLog",
            view =>
                Dialog(
                    "TX_DIALOG_BattleLog_Title",
                    Column(
                        Space.L,
                        Paragraph("TX_DIALOG_BattleLog_Empty", Face.Body),
                        Actions(Button("TX_DIALOG_Close", Look.Quiet).With(out view.buttonCancel))
                    )
                )
        );

    /// <summary>The game puts the buttons that it needs into the two columns at the bottom.</summary>
    public static SceneObject Confirmation() =>
        Template<ModalDialog_GenericConfirmation>(
            "PF_Dialog_Confirmation",
            view =>
                Dialog(
                    titleKey: null,
                    Column(
                        Space.L,
                        Paragraph(null, Face.Body).To(out view.uiTextBlockPrompt),
                        Pile(
                                Button(null, Look.Quiet).Inset(Space.XS, 0).To(out view.buttonNegativeActionParent),
                                Button(null, Look.Primary).Inset(Space.XS, 0).To(out view.buttonPositiveActionParent),
                                Widgets.PurchaseButton().Inset(Space.XS, 0).To(out view.buttonPurchaseActionParent)
                            )
                            .Set(grid => grid.ColumnDefinitions = [new(), new()])
                            .Inset(-Space.XS, 0)
                    )
                )
        );

    public static SceneObject Tutorial()
    {
        var tutor = Tutors.Window(out var stage, out var viewer);
        var dialog = Template<ModalDialog_Tutorial>(
            "PF_Dialog_Tutorial",
            view =>
                BareDialog(
                    Shadowed(
                            Panel(
                                Across(
                                    Space.L,
                                    tutor,
                                    Column(
                                            Space.M,
                                            Readout(Face.Heading).StartAligned().To(out view.uiTextBlockDialogTitle),
                                            Paragraph(null, Face.Body)
                                                .AtLeast(height: 96)
                                                .To(out view.uiTextBlockDialogDesc),
                                            Pile(Widgets.TextField().With(out view.xuiButtonInputText))
                                                .To(out view.uiGridInput),
                                            Actions(
                                                Button("TX_DIALOG_Continue", Look.Primary).With(out view.xuiButtonOK)
                                            )
                                        )
                                        .Fills()
                                ),
                                Space.L
                            )
                        )
                        .Wide(640)
                )
        );
        dialog.Get<ModalDialog_Tutorial>()!.spawnViewer = viewer;
        stage.Transform.SetParent(dialog.Transform, keepWorldPose: false);
        return dialog;
    }

    public static SceneObject PlayerProfile()
    {
        var stage = FigureStage
            .Make("Stage", FigureStage.Viewer(out var viewer, x: 0, z: 0, turn: 190))
            .InFrontOfOverlays();
        var dialog = Template<ModalDialog_PlayerProfile>(
            "PF_Dialog_PlayerProfile",
            view =>
            {
                (view.spawnViewer, view.characterLight) = (viewer, stage.GetBelow<Light>(includeInactive: true));
                return Dialog(
                        "TX_DIALOG_PlayerProfile_Title",
                        CameraWindow(stage.GetBelow<Camera>(includeInactive: true)!).High(400),
                        width: 400
                    )
                    .OnLayer(MenuLayers.Overlay);
            }
        );
        stage.Transform.SetParent(dialog.Transform, keepWorldPose: false);
        stage.Transform.LocalPosition = new Vector3(0, 0, -100); // out of sight of the other figures of the menus
        return dialog;
    }
}
