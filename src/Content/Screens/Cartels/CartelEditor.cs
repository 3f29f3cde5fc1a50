/*
 * Builds the form where a player writes a cartel's name and motto, sets who may join and puts its
 * emblem together. Make opens one XUICartelEdit widget and hands its view to Statement and
 * Designer, which lay out the elements and store the controls in the view's fields through out
 * arguments. Designer's pickers are widgets of their own, made by Pictures and Colours, each with
 * an empty panel and one inactive template button from Choice. No control gets a handler here, so
 * the view's fields are the link to the code that reacts to them.
 */
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

/// <summary>Founds or changes a cartel: texts and conditions at the left, its emblem at the right.</summary>
public static class CartelEditor
{
    const int PicturesInARow = 12;
    /// <summary>
    /// Twelve buttons of 53 need a panel 636 wide, so the 24 emblem pictures fall into two rows.
    /// Panel and button both take their width from here, which keeps the row count right when it
    /// changes.
    /// </summary>
    const float PictureWidth = 53;

    public static UIElement Make(out XUICartelEdit page) =>
        WidgetIn("Editor", view => Panel(Across(Space.L, Statement(view).Wide(352), Designer(view).Fills())), out page);

    /// <summary>
    /// The motto is a button around a paragraph that starts without text. Its height is fixed at 88
    /// and its content clipped, so a long motto can't push the steppers down.
    /// </summary>
    static UIElement Statement(XUICartelEdit view) =>
        Downwards(
            Space.S,
            Emblems.Widget(144, out view.cartelIcon).At(Anchor.MiddleCentre).Fills(),
            Widgets.TextField().With(out view.buttonName),
            ButtonAround(
                    Across(
                            Space.S,
                            Paragraph(null, Face.Small.In(Ink.Paper)).Named("TextBlock").Fills(),
                            Image(Icon.Edit, ink: Ink.Secondary)
                        )
                        .Clipping()
                        .Inset(12, Space.S),
                    new Look(Ink.Ground, Ink.Paper, Ink.Secondary)
                )
                .High(88)
                .With(out view.buttonMotto),
            Stepper(
                "TX_CARTEL_Create_Access",
                out view.buttonTypePrevious,
                out view.uiTextBlockType,
                out view.buttonTypeNext
            ),
            Stepper(
                "TX_CARTEL_Create_MinTrophies",
                out view.buttonMinTrophyPrevious,
                out view.uiTextBlockMinTrophy,
                out view.buttonMinTrophyNext
            ),
            Widgets.PurchaseButton(headed: true).Margins(top: Space.S).With(out view.buttonAction)
        );

    /// <summary>
    /// The value has a fixed width of 120, so the arrows stay in place when a longer or shorter
    /// value is shown.
    /// </summary>
    static UIElement Stepper(
        string key,
        out XUIButtonHelper previous,
        out UITextBlock value,
        out XUIButtonHelper next
    ) =>
        Across(
            Space.XS,
            Text(key, Face.Body.In(Ink.Secondary)).Fills(),
            IconButton(Icon.Back, Look.Quiet).With(out previous),
            Readout(Face.Emphasis).Centred().Wide(120).To(out value),
            IconButton(Icon.Forward, Look.Quiet).With(out next)
        );

    /// <summary>
    /// Ground and frame offer only colours because their shapes are painted into the cloth that all
    /// emblems share.
    /// </summary>
    static UIElement Designer(XUICartelEdit view) =>
        Column(
                Space.M,
                Column(
                    Space.XS,
                    Text("TX_CARTEL_Create_Icon", Face.Label),
                    Pictures(out view.pickerIcon),
                    Colours(out view.pickerIconColour)
                ),
                Column(
                    Space.XS,
                    Text("TX_CARTEL_Create_Pattern", Face.Label),
                    Pictures(out view.pickerPattern),
                    Colours(out view.pickerPatternColour)
                ),
                Column(Space.XS, Text("TX_CARTEL_Create_Ground", Face.Label), Colours(out view.pickerBaseColour)),
                Column(Space.XS, Text("TX_CARTEL_Create_Frame", Face.Label), Colours(out view.pickerFrameColour))
            )
            .At(Anchor.Middle);

    /// <summary>
    /// C# forbids using an out parameter inside a lambda, so the lambda fills its own view and
    /// WidgetIn assigns the picker.
    /// </summary>
    static UIElement Pictures(out XUIEmblemPicker picker) =>
        WidgetIn(
            "Pictures",
            view =>
                Pile(
                    Wrap().Wide(PicturesInARow * PictureWidth).At(Anchor.TopLeft).To(out view.uiPanel),
                    Choice(Emblems.Widget(40).At(Anchor.MiddleCentre), PictureWidth, 46).With(out view.buttonTemplate)
                ),
            out picker
        );

    /// <summary>
    /// The buttons touch, as the row has no gap. The inset of 2 on each side leaves a swatch of 16
    /// by 22 in a button of 20 by 26, and so 4 between swatches.
    /// </summary>
    static UIElement Colours(out XUIEmblemPicker picker) =>
        WidgetIn(
            "Colours",
            view =>
                Pile(
                    Row(0).At(Anchor.TopLeft).To(out view.uiPanel),
                    Choice(Plate(Colour.White).Inset(2).Named("Border: Item"), 20, 26).With(out view.buttonTemplate)
                ),
            out picker
        );

    /// <summary>The game shows copies of this button.</summary>
    static UIButton Choice(UIElement face, float width, float height) =>
        ButtonAround(
                Pile(face, Backed(Surface.BoldOutline, Ink.Paper).Named("Border: Selected Overlay").Inactive()),
                Look.Bare
            )
            .Sized(width, height)
            .Inactive();
}
