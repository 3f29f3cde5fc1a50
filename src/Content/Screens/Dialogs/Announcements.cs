using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

/// <summary>The dialogs with good news.</summary>
public static class Announcements
{
    public static SceneObject LevelUp() =>
        Template<ModalDialog_LevelUp>(
            "PF_Dialog_LevelUp",
            view =>
                Dialog(
                        "TX_DIALOG_LevelUp_Title",
                        Column(
                            Space.L,
                            Medal(Readout(Face.Display).Centred().To(out view.uiTextBlockLevel)),
                            Row(
                                    Space.S,
                                    Chest("TX_DIALOG_LevelUp_Chest", ModalDialog_CardReward.ChestType.SupplyDrop2)
                                        .With(out view.buttonDefaultChestRewards),
                                    Chest(
                                            "TX_DIALOG_LevelUp_DoubleChest",
                                            ModalDialog_CardReward.ChestType.LevelUpChest2
                                        )
                                        .With(out view.buttonAdChestRewards)
                                )
                                .At(Anchor.Centre),
                            Actions(
                                Button("TX_DIALOG_LevelUp_WatchAdvert", Look.Quiet, Icon.Video)
                                    .To(out view.uiElementButtonParentWatchAd),
                                Button("TX_DIALOG_LevelUp_Open", Look.Primary)
                                    .To(out view.uiElementButtonParentIgnoreAd)
                            )
                        ),
                        closable: false
                    )
                    .OnLayer(MenuLayers.Confirmation)
        );

    public static SceneObject NewRegion() =>
        Template<ModalDialog_NewRegionUnlocked>(
            "PF_Dialog_NewRegionUnlocked",
            view =>
                Dialog(
                        "TX_DIALOG_NewRegionUnlocked_Header",
                        Column(
                            Space.M,
                            Fill(
                                    Ink.Ground,
                                    Pile(
                                        Image(Icon.Globe, 96, Ink.Raised).At(Anchor.MiddleCentre),
                                        Photograph(float.NaN, float.NaN)
                                            .Set(image => image.Stretch = UIContent.Stretch.UniformToFill)
                                            .To(out view.uiImageLocation)
                                    )
                                )
                                .High(200)
                                .Clipping(),
                            Readout(Face.Title).StartAligned().To(out view.uiTextBlockTitle),
                            Paragraph(null, Face.Body).To(out view.uiTextBlockInfo1),
                            Paragraph(null, Face.Body.In(Ink.Secondary)).To(out view.uiTextBlockInfo2),
                            Actions(Button("TX_DIALOG_Continue", Look.Primary))
                        ),
                        width: 560,
                        closable: false
                    )
                    .OnLayer(MenuLayers.Overlay)
        );

    /// <summary>A ring that closes round the new level.</summary>
    static UIElement Medal(UITextBlock level) =>
        Pile(
                Image(Surface.Glow, 200, Ink.Accent with { A = 0.25f }).Inset(-40),
                Dial(120, Ink.Accent).To(out var ring),
                level
            )
            .Sized(120, 120)
            .Named("Timeline Controller")
            .Animated(
                out _,
                seconds: 1,
                plays: null,
                Changes(ring, nameof(ring.FillAmount), (0.1f, 0), (0.7f, 1)),
                Grows(level, (0.1f, 1.6f), (0.1f + Motion.Slow, 1))
            );

    /// <summary>A click shows its contents.</summary>
    static UIButton Chest(string key, ModalDialog_CardReward.ChestType kind) =>
        ButtonAround(
                Column(Space.XS, Cards.ChestPicture(kind, 84), Text(key, Face.Label).Centred()).Inset(Space.M),
                Look.Quiet
            )
            .Wide(160);
}
