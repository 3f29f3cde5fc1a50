/*
 * Fills four dialogs that share one large card with sample content. CardDialogExhibit puts the
 * perk on the card, and each subclass composes its dialog in Compose, calls the base Populate
 * first and then sets the texts and parts that only its own dialog has. The epic rarity is set
 * both on the card and in the dialogs' own texts, so a change of rarity must be made in each
 * place.
 */
using Vaskel.Content;
using Vaskel.Content.Screens;
using static ModalDialog_CardReward;

namespace Vaskel.Showroom.Exhibits;

/// <summary>A dialog round a large card, which shows an epic perk.</summary>
public abstract class CardDialogExhibit : ScreenExhibit
{
    protected override bool OverWorld => false;

    protected override void Populate(SceneObject copy)
    {
        // The card is looked for among inactive objects too, because it is only switched on in the
        // next step.
        var card = copy.GetBelow<XUIFullScreenCard>(includeInactive: true)!;
        card.SetActive(true);
        card.ShowName("Lucky Round");
        card.ShowNumberAndType("Critical hits", "Perk", "");
        card.ShowRank(2);
        card.ShowCard(CardRarity.Epic, isCommodity: false);
        // First throws if no model is called perkLucky, so renaming that model breaks all four
        // dialogs.
        card.stage!.Put(
            CardModels.Things().First(model => model.Name == "perkLucky").Copy(),
            card.goCardContentGeneric
        );
    }
}

public sealed class DialogCardDetails : CardDialogExhibit
{
    protected override SceneObject Compose() => CardDialogs.Details();

    protected override void Populate(SceneObject copy)
    {
        base.Populate(copy);
        var view = copy.Get<ModalDialog_FullScreenCard>()!;
        view.uiTextBlockCardRarity.ShowRarity(CardRarity.Epic);
        view.uiTextBlockCardDescription!.Text = "A tenth of your shots strike where it hurts most.";
        // A perk is shown here, so the gear details are hidden.
        view.uiElementCardGearDetails.SetPresent(false);
    }
}

public sealed class DialogNewCard : CardDialogExhibit
{
    protected override SceneObject Compose() => CardDialogs.NewItem();

    protected override void Populate(SceneObject copy)
    {
        base.Populate(copy);
        var view = copy.Get<ModalDialog_NewItem>()!;
        (view.uiTextBlockTitle!.Text, view.uiTextBlockRarity!.Text) = ("New card", "Epic");
        (view.uiTextBlockInfoHeader!.Text, view.uiTextBlockInfoFooter!.Text) = ("Perk", "Lucky Round");
        view.uiBorderWeaponRarity.SetPresent(false);
        // The dialog is shown without its action button and weapon border.
        view.buttonAction!.SetActive(false);
    }
}

public sealed class DialogCardPromotion : CardDialogExhibit
{
    protected override SceneObject Compose() => CardDialogs.Promotion();

    protected override void Populate(SceneObject copy)
    {
        base.Populate(copy);
        // Every row gets the same name and value, however many the dialog has.
        foreach (var row in copy.Get<ModalDialog_CardLevelUp>()!.uiElementsDetailStats)
        {
            MenuMode_Helpers.SetTextBlockText(row.SceneObject, "TextBlock: Name", "Protection");
            // Expand turns the short colour mark into text markup before the block receives it.
            MenuMode_Helpers.SetTextBlockText(row.SceneObject, "TextBlock: Stat", UIPalette.Expand("6 % <C:G>+4 %"));
        }
    }
}

public sealed class DialogChestOpened : CardDialogExhibit
{
    protected override SceneObject Compose() => RewardDialog.Make();

    protected override void Populate(SceneObject copy)
    {
        base.Populate(copy);
        var view = copy.Get<ModalDialog_CardReward>()!;
        // The chest is a fresh copy, put on the same kind of stage as the card but at its own
        // place in the dialog.
        var chest = Chests.Make(ChestType.GoldChest).Copy();
        view.stage!.Put(chest, view.goRewardChest);
        // The chest must be bound before the timeline plays, since the proxy passes the timeline's
        // movement on to its target.
        view.goRewardChest!.GetBelow<TimelineTransformProxy>()!.BindTarget(chest);
        view.mainTimelineController!.PlayRange("Review");
        // The texts and the bar are set by hand and must agree: 3/4 goes with a fill of 0.75.
        view.uiTextBlockCardRarityName.ShowRarity(CardRarity.Epic);
        (view.uiTextBlockCardCount!.Text, view.uiTextBlockChestCardCount!.Text) = ("×3", "2");
        (view.uiTextBlockLevel!.Text, view.uiImageLevel!.FillAmount) = ("3/4", 0.75f);
        view.uiTextBlockCardUpgradeAvailable.SetPresent(false);
        view.buttonBrag!.SetText("Tell the cartel");
    }
}
