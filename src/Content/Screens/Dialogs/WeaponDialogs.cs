using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

/// <summary>The dialogs that open if a weapon isn't good enough for a mission.</summary>
public static class WeaponDialogs
{
    const float ModelCameraOrder = 12.5f;

    /// <summary>Weapons are shown at 200 times their size; this far apart, no camera sees the other's.</summary>
    const float StagesApart = 50;

    public static SceneObject Criteria() =>
        Template<ModalDialog_WeaponCriteria>(
            "PF_Dialog_WeaponCriteria",
            view =>
            {
                view.uiBorderColoured = [Fill(Ink.Accent).High(3).At(Anchor.Bottom)];
                return BareDialog(
                        Shadowed(
                                Panel(
                                    Column(
                                        Space.L,
                                        Across(
                                            Space.L,
                                            Fill(
                                                    Ink.Ground,
                                                    Pile(
                                                        Image(Icon.Scope, 88, Ink.Paper)
                                                            .At(Anchor.MiddleCentre)
                                                            .To(out view.uiImageWeapon),
                                                        view.uiBorderColoured
                                                    )
                                                )
                                                .Sized(136, 136),
                                            Column(
                                                    Space.S,
                                                    Readout(Face.Heading).StartAligned().To(out view.uiTextBlockTitle),
                                                    Paragraph(null, Face.Body).To(out view.uiTextBlockPrompt1),
                                                    Paragraph(null, Face.Body.In(Ink.Secondary))
                                                        .To(out view.uiTextBlockPrompt2)
                                                )
                                                .Fills()
                                        ),
                                        Actions(
                                            Button("TX_DIALOG_Cancel", Look.Bare).To(out view.buttonCancelParent),
                                            Button("TX_WEAPONCRITERIA_ButtonText_Proceed", Look.Quiet)
                                                .To(out view.buttonProceedParent),
                                            Button(null, Look.Primary).To(out view.buttonUpgradeParent)
                                        )
                                    ),
                                    Space.L
                                )
                            )
                            .Wide(600)
                    )
                    .OnLayer(MenuLayers.Overlay);
            }
        );

    public static SceneObject NewWeaponRequired()
    {
        var (left, right) = (Stage("Left stage", StagesApart), Stage("Right stage", 2 * StagesApart));
        var dialog = Template<ModalDialog_NewWeaponRequired>(
            "PF_Dialog_NewWeaponRequired",
            view =>
                BareDialog(
                        DialogPanel(
                                "TX_WEAPONCRITERIA_Title_PurchaseRequired",
                                Downwards(
                                        gap: 0,
                                        Paragraph(null, Face.Body)
                                            .Margins(bottom: Space.M)
                                            .To(out view.uiTextBlockPrompt),
                                        Across(
                                                gap: 0,
                                                Candidate(left, Look.Primary)
                                                    .Fills()
                                                    .To(out view.uiElementWeaponPanelLeft),
                                                Gap(Space.M, 0),
                                                Candidate(right, Look.Quiet)
                                                    .Fills()
                                                    .To(out view.uiElementWeaponPanelRight)
                                            )
                                            .Fills()
                                            .To(out view.uiGridWeaponPanelLayout),
                                        Actions(Button("TX_DIALOG_Cancel", Look.Bare).To(out view.buttonCancelParent))
                                            .Margins(top: Space.M)
                                    )
                                    .To(out view.uiGridContent)
                            )
                            .Sized(860, 540)
                            .To(out view.uiGridDialog)
                    )
                    .OnLayer(MenuLayers.Overlay)
        );
        foreach (var stage in new[] { left, right })
            stage.Transform.SetParent(dialog.Transform, keepWorldPose: false);
        return dialog;
    }

    /// <summary>A place for a model, with a camera that the game aims and a lamp.</summary>
    static SceneObject Stage(string name, float height)
    {
        var camera = New<Camera>("Weapon camera");
        (camera.Clear, camera.CullingMask, camera.Depth) = (
            CameraClear.Depth,
            1 << MenuLayers.Weapon,
            ModelCameraOrder
        );
        (camera.Near, camera.Far) = (0.1f, StagesApart / 2);
        var lamp = New<Light>("Weapon lamp");
        (lamp.Type, lamp.CullingMask) = (LightType.Directional, camera.CullingMask);
        lamp.Transform.LocalEulerAngles = new Vector3(30, -30, 0);
        var stage = new SceneObject(name, Engine.Current.Scenes.Templates);
        stage.Transform.LocalPosition = new Vector3(0, height, 0);
        camera.Transform.SetParent(stage.Transform, keepWorldPose: false);
        lamp.Transform.SetParent(camera.Transform, keepWorldPose: false);
        return stage;
    }

    static UIElement Candidate(SceneObject stage, Look look) =>
        WidgetIn(
            "Weapon",
            (XUIPanelNewWeaponRequired view) =>
            {
                (view.tfPositioner, view.uiViewportCamera) = (
                    stage.Transform,
                    stage.GetBelow<Camera>(includeInactive: true)!
                );
                return Plate(
                    Ink.Ground,
                    Pile(
                        Backed(Surface.BoldOutline, Ink.Paper with { A = 0.3f }).ObjectTo(out view.goPremiumHighlight),
                        Downwards(
                                Space.S,
                                Across(
                                    Space.S,
                                    Column(
                                            0,
                                            Readout(Face.Heading).To(out view.uiTextBlockTitle),
                                            Readout(Face.Label).To(out view.uiTextBlockType)
                                        )
                                        .Fills(),
                                    Plate(Colour.White, Readout(Face.Label).To(out view.uiTextBlockZone))
                                        .Set(plate => plate.AtlasSprite = "Block_Grey")
                                        .Padded(Space.S, Space.XS)
                                        .At(Anchor.Top)
                                        .To(out view.uiBorderZone)
                                ),
                                Pile(
                                        Stretched(Surface.Glow, Ink.Secondary with { A = 0.45f }),
                                        CameraWindow(view.uiViewportCamera)
                                    )
                                    .Fills(),
                                Benefit(out view.uiTextBlockBenefit1).To(out view.uiElementBenefit1),
                                Benefit(out view.uiTextBlockBenefit2).To(out view.uiElementBenefit2),
                                Button("TX_WEAPONCRITERIA_ButtonText_View", look)
                            )
                            .Inset(Space.M)
                    )
                );
            },
            out _
        );

    static UIElement Benefit(out UITextBlock text) =>
        Across(Space.S, Image(Icon.Tick, 16, Ink.Good), Readout(Face.Body).Fills().To(out text));
}
