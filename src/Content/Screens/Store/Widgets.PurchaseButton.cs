using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

public static partial class Widgets
{
    /// <summary>A price, with a rim that the game colours by the kind of money.</summary>
    /// <param name="headed">Whether the game's word for the goods stands before the price.</param>
    public static UIButton PurchaseButton(bool headed = false)
    {
        var heading = headed ? Readout(Face.Action).Margins(right: Space.XS) : null;
        var price = Row(
            6,
            heading,
            Image(Icon.Cash).Named("Image").To(out var icon),
            Caption(null, Look.Quiet).To(out var value)
        );
        var face = Pile(
            Plate(Ink.Ground with { A = 0.8f }).Inset(2),
            price.At(Anchor.Centre).Inset(Space.M, 0),
            Discount(out var saved, out var former, out var formerPrice).To(out var discount)
        );
        var button = ButtonAround(face, Look.Painted).High(Space.Control).AtLeast(120).With(out XUIPurchaseButton view);
        button.With(out view.button);
        view.uiBorderBackground = Helper.FindInChildren<UIBorder>(button.SceneObject, "Border");
        view.uiBorderBackground!.AtlasSprite = "MET_ButtonBlue";
        (view.uiImageValue, view.uiTextBlockValue, view.uiTextBlockLinkedHeading) = (icon, value, heading);
        (view.uiGridDiscount, view.uiTextBlockDiscount) = (discount, saved);
        (view.uiGridOriginalPrice, view.uiTextBlockOriginalPrice) = (former, formerPrice);
        return button;
    }

    /// <summary>Tags on the button's upper edge, which ask for no room of their own.</summary>
    static UIGrid Discount(out UITextBlock saved, out UIGrid former, out UITextBlock formerPrice) =>
        Pile(
                Pile(
                        Plate(Ink.Ground, Readout(Face.Small).To(out formerPrice)).Padded(Space.XS, 0),
                        Fill(Ink.Bad).High(1).At(Anchor.Middle)
                    )
                    .At(Anchor.TopLeft)
                    .Shifted(Space.S, -10)
                    .To(out former),
                Plate(Ink.Bad, Paragraph(null, Face.Label.In(Ink.Ground)).Centred().At(Anchor.Middle).To(out saved))
                    .Sized(52, 36)
                    .At(Anchor.TopRight)
                    .Shifted(Space.S, -24)
            )
            .Collapsed();
}
