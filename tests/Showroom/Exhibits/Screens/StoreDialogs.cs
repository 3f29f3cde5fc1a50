/*
 * Puts two purchase dialogs and a hub tile on show. Each exhibit composes its template, and once
 * the base class has copied it, Populate fills the copy through the dialog's or tile's own
 * component. Amounts are passed as a commodity's name and a number with a colon between them.
 */
using Vaskel.Content.Screens;

namespace Vaskel.Showroom.Exhibits;

public sealed class DialogSlotBoost : ScreenExhibit
{
    protected override SceneObject Compose() => StoreDialogs.GoldSquare();

    protected override void Populate(SceneObject copy)
    {
        // The component is looked up on the copy itself, so the dialog has to bring its own root;
        // if InRoot wrapped it, the copy would be the new root instead.
        var view = copy.Get<ModalDialog_PurchaseGoldSquare>()!;
        (view.uiTextBlockLevel!.Text, view.uiTextBlockValueCurrent!.Text) = ("Level 4", "Boost 12.5%");
        view.uiTextBlockValueNext!.Text = "Next Boost 15%";
        view.buttonPurchase!.PopulateForCommodity("commodityHard:75", "Upgrade", originalCost: "100");
    }
}

public sealed class DialogMissingResources : ScreenExhibit
{
    protected override SceneObject Compose() => StoreDialogs.Resource();

    /// <summary>
    /// The dialog fills itself from the payload here, so its own layout of two missing commodities
    /// is what the picture shows.
    /// </summary>
    protected override void Populate(SceneObject copy) =>
        copy.Get<ModalDialog_PurchaseResource>()!
            .ShowI(
                new ModalDialog_PurchaseResource.Payload
                {
                    commodityList = ["commodityCash:1250", "commodityEnergy:2"],
                    hardCommodity = 14,
                },
                ModalDialogPrefabBase.FaderType.None
            );
}

public sealed class TileWithLeader : ScreenExhibit
{
    protected override SceneObject Compose() =>
        HubTiles.WayToPlay(Icon.Duel, out _).Sized(260, HubTiles.LowHeight).At(Anchor.MiddleCentre).SceneObject;

    protected override void Populate(SceneObject copy)
    {
        // The search goes below the copy, so it finds the tile whether or not InRoot has put a
        // root above it.
        var tile = copy.GetBelow<XUIPanelTypeE>()!;
        tile.Enabled = false; // it would move on to the next board
        tile.SetTitle("Duel");
        tile.ShowLeadingCartel(
            new MetaLBSlot
            {
                CartelName = new("The Herons"),
                NumMembers = 14,
                Value = 5210,
            },
            "commodityTrophy"
        );
        tile.buttonScoreBrag!.GetUI()!.SetPresent(true);
    }
}
