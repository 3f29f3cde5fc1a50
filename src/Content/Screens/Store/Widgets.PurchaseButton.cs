using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

public static partial class Widgets
{
    /// <summary>A price, with a rim that the game colours by the kind of money.</summary>
    /// <param name="headed">Whether the game's word for the goods stands before the price.</param>
    public static UIButton PurchaseButton(bool headed = false)
    {
        var heading = headed ? Readout(Face.Action) : null;
        var price = Row(
            6,
            heading,
            FormerPrice(out var formerPrice).Margins(left: Space.XS).To(out var former), // its stroke is wider than itself
            Image(Icon.Cash).Named("Image").To(out var icon),
            Caption(null, Look.Quiet).To(out var value)
        );
        var face = Pile(
            Plate(Ink.Ground with { A = 0.8f }).Inset(2),
            price.At(Anchor.Centre).Inset(headed ? Space.S : Space.M, 0), // German needs all the room beside two others
            Discount(out var saved).To(out var discount),
            Pile(
                    Plate(Ink.Ground with { A = 0.5f }).Inset(2),
                    Plate(Ink.Ground with { A = 0.5f }).Inset(2).To(out var left)
                )
                .To(out var veil)
        );
        var button = ButtonAround(face, Look.Painted).High(Space.Control).AtLeast(120).With(out XUIPurchaseButton view);
        button.With(out view.button);
        (view.uiElementVeil, view.uiElementVeilLeft) = (veil, left);
        (veil.Scale, left.Pivot) = (default, new Vector2(1, 0.5f)); // draws back to the right
        view.uiBorderBackground = Helper.FindInChildren<UIBorder>(button.SceneObject, "Border");
        view.uiBorderBackground!.AtlasSprite = "MET_ButtonBlue";
        (view.uiImageValue, view.uiTextBlockValue, view.uiTextBlockLinkedHeading) = (icon, value, heading);
        (view.uiGridDiscount, view.uiTextBlockDiscount) = (discount, saved);
        (view.uiGridOriginalPrice, view.uiTextBlockOriginalPrice) = (former, formerPrice);
        return button;
    }

    /// <summary>The former price before the present one, struck out so that an "11" doesn't turn into an H.</summary>
    static UIGrid FormerPrice(out UITextBlock price) =>
        Pile(
                Readout(Face.Body.In(Ink.Secondary)).To(out price),
                Fill(Ink.Bad).High(2).Inset(-Space.XS, 0).At(Anchor.Middle)
            )
            .At(Anchor.Middle)
            .Collapsed();

    /// <summary>A tag on the button's upper corner, which takes up no room.</summary>
    static UIGrid Discount(out UITextBlock saved) =>
        Pile(
                Plate(Ink.Bad, Paragraph(null, Face.Label.In(Ink.Ground)).Centred().At(Anchor.Middle).To(out saved))
                    .Padded(6, 0)
                    .High(36)
                    .AtLeast(width: 52)
                    .At(Anchor.TopRight)
                    .Shifted(Space.S, -24)
            )
            .Collapsed();
}
