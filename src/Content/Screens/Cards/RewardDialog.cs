/*
 * Builds the reward dialog as a template whose fields the game then fills and switches. Compose
 * sets up a stage with the chest, piles light, chest, card backs, large card and texts on it, and
 * hands the moving parts to Cues, ChestMoves and CardMoves for the main timeline. Flourish and
 * Facts have short timelines of their own, so they can be played apart from the main one. The
 * parts that move have to exist before that timeline is made, which sets the order of the steps in
 * Compose.
 */
using static Ulvar.TimelineRange;
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

/// <summary>The dialog that opens chests: the chest at the left, its card in the middle, facts at the right.</summary>
public static partial class RewardDialog
{
    public static SceneObject Make() => Template<ModalDialog_CardReward>("PF_Dialog_CardReward", Compose);

    static UIRoot Compose(ModalDialog_CardReward view)
    {
        // The timeline turns this object, and targetName ties it to the lid of the chest. It is
        // placed at Chests.Hinge so that the lid swings about its edge and not about its middle.
        var hinge = New<TimelineTransformProxy>("Hinge");
        hinge.targetName = Chests.Lid;
        hinge.Transform.LocalPosition = Chests.Hinge;
        // This has to be stored before the window is made, because the call below takes the chest
        // from this field as the content of its stage.
        view.goRewardChest = Place("Chest", hinge.SceneObject);
        var window = ModelWindow(
            out view.stage,
            out var picture,
            MenuLayers.Weapon,
            new(0, 1.5f, -3.9f),
            1024,
            view.goRewardChest
        );
        // The camera stands at (0, 1.5, -3.9) and looks along (0, -0.95, 3.9), so its line of
        // sight meets the chest's axis at a height of 1.5 - 0.95 = 0.55. Change the position and
        // this direction together.
        picture.ViewCamera!.Transform.LocalRotation = Rotation.Looking(new Vector3(0, -0.95f, 3.9f));

        // The light gets a holder of its own because ChestMoves writes the holder's Scale. It lies
        // in the same pile as the chest and so follows it when that pile moves aside and shrinks.
        var light = Holder(Beams(1000, Ink.Accent with { A = 0.3f })).Shifted(0, 30);
        var chest = Pile(light, window).Sized(640, 640).At(Anchor.MiddleCentre);
        // Two stacks are needed because they move differently: this one flies out of the chest
        // along an arc, while the other only grows and turns in the middle. To see a back, both
        // the stack and the back of one rarity in it have to be active.
        var fromChest = Cards.Backs().At(Anchor.MiddleCentre).Inactive().ObjectTo(out view.goCardBackChest);
        var fromCentre = Cards.Backs().At(Anchor.MiddleCentre).Inactive().ObjectTo(out view.goCardBackCentre);
        var counter = ChestCounter(view);
        // The flash is driven by the main timeline but is not part of the crate. It goes to
        // Covering below, so that it can whiten the whole dialog and not just the crate.
        var flash = Fill(Ink.Paper);
        // The chest comes first and the card backs after it, so a card passes in front of the
        // chest that it leaves. The large card follows the backs and takes their place at the
        // turn.
        var crate = Pile(
                chest,
                Flourish(view),
                counter,
                fromChest,
                fromCentre,
                Cards.Large(out view.rewardCard).At(Anchor.MiddleCentre).Inactive(),
                Facts(view),
                History(view),
                Readout(Face.Heading)
                    .Centred()
                    .At(Anchor.Top)
                    .Margins(top: Space.XL)
                    .To(out view.uiTextBlockAdditionalText),
                CardDialogs.ClickHint()
            )
            .Named("PF_CardRevealCrate")
            .Animated(
                out view.mainTimelineController,
                Length,
                plays: "Default",
                [
                    .. Cues(),
                    .. ChestMoves(view.goRewardChest.Transform, hinge.Transform, chest, light, counter),
                    .. CardMoves(fromChest, fromCentre, flash),
                ]
            );
        var brag = Button(null, Look.Quiet, Icon.Chat)
            .At(Anchor.BottomLeft)
            .Inset(Space.Edge)
            .With(out view.buttonBrag);
        return CardDialogs.Covering(crate, out view.uiButtonDismiss, brag, flash);
    }

    /// <summary>
    /// Stands at (-320, 185), which is 165 from the place where the chest waits. It does not travel
    /// with the chest; its scale stays at zero until the first card is turned, when the chest has
    /// arrived.
    /// </summary>
    static UIElement ChestCounter(ModalDialog_CardReward view) =>
        Holder(
                Plate(
                        Ink.Raised,
                        Amount(Image(Icon.Cards), Readout(Face.Figure).To(out view.uiTextBlockChestCardCount))
                    )
                    .Padded(12, Space.XS)
                    .To(out view.uiElementChestCardCount)
            )
            .At(Anchor.MiddleCentre)
            .Shifted(Aside.X, Aside.Y + 165);

    /// <summary>The game colours its images by the card's rarity.</summary>
    static UIElement Flourish(ModalDialog_CardReward view) =>
        Pile(
                Holder(Beams(980, Colour.White with { A = 0.55f })).To(out var beams),
                Image(Surface.Hoop, 300).To(out var wave)
            )
            .Animated(
                out view.timelineRarityCommon,
                seconds: 1,
                plays: "Flourish",
                Grows(beams, (0, 0.2f), (0.5f, 1)),
                Grows(wave, (0, 1), (0.6f, 3.4f), (0.61f, 0)),
                Fades(wave, (0, 0.9f), (0.6f, 0)),
                Timeline.Range("Flourish", 0, 0.8f, EndAction.Pause)
            )
            .Inactive();

    static UIElement Facts(ModalDialog_CardReward view)
    {
        var count = Readout(Face.Display with { Capitals = false }).To(out view.uiTextBlockCardCount);
        var facts = Column(
                Space.S,
                Holder(Readout(Face.Title).To(out view.uiTextBlockCardRarityName)).To(out view.uiElementCardRarity),
                count,
                LevelBar(view),
                Row(
                    Space.S,
                    Image(Icon.Star, ink: Ink.Accent).ObjectTo(out view.goCardNewUpgradeFX),
                    Text("TX_DIALOG_CardReward_New", Face.Action.In(Ink.Accent))
                        .To(out view.uiTextBlockCardNewCardUnlocked),
                    Text("TX_DIALOG_CardReward_Upgrade", Face.Action.In(Ink.Good))
                        .To(out view.uiTextBlockCardUpgradeAvailable)
                ),
                Paragraph(null, Face.Body).To(out view.uiTextBlockCardDescription)
            )
            .Wide(250);
        // The timeline slides the inner column, so the holder can keep the place beside the card.
        // Its middle is at 130 + 165 = 295, so the column of 250 runs from 170 to 420 and leaves
        // 40 between card and text. It starts 30 further left, which is why the holder must not
        // clip.
        return Holder(facts)
            .At(Anchor.MiddleCentre)
            .Shifted(Cards.LargeWidth / 2 + 165, 0)
            .Set(holder => holder.ClipContents = false)
            .Animated(
                out view.timelineCardNewOrUpgrade,
                seconds: 1,
                plays: "Animation",
                Slides(facts, (0, -30, 0), (Motion.Slow, 0, 0)),
                Timeline.Range("Animation", 0, 0.6f, EndAction.Pause)
            );
    }

    /// <summary>
    /// The bar's filled part and its groove go to separate fields, so each can be coloured or sized
    /// without touching the other.
    /// </summary>
    static UIElement LevelBar(ModalDialog_CardReward view) =>
        Column(
                Space.XS,
                ProgressBar(Ink.Information, out view.uiImageLevel, height: 12)
                    .Set(groove => groove.VertexColour = Ink.Raised)
                    .To(out view.uiBorderLevelBackground),
                Across(
                    Space.S,
                    Counter(Face.Figure, "").Fills().To(out view.uiTextBlockLevel),
                    Image(Icon.Upgrade, ink: Ink.Good).ObjectTo(out view.goLevelProgressFull)
                )
            )
            .To(out view.uiElementCardLevel);

    static UIElement History(ModalDialog_CardReward view)
    {
        // Makes three empty rows for the cards won. The same array is stored in the view and added
        // to the column, so whatever is put into the field's rows appears on screen.
        view.uiStackPanelCardRewardHistory = [.. Enumerable.Range(0, 3).Select(_ => Row(0).At(Anchor.Centre))];
        return Column(
                0,
                Text("TX_REWARD_Title", Face.Title.In(Ink.Accent)).Centred().Margins(bottom: Space.S),
                view.uiStackPanelCardRewardHistory
            )
            .At(Anchor.MiddleCentre)
            .Hidden()
            .To(out view.uiElementCardRewardHistory);
    }
}
