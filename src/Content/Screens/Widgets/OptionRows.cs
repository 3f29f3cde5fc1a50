/*
 * Builds the four kinds of option row, each wrapped by WidgetIn around a view component that is
 * returned through the out parameter. Toggle and Action make the whole line a button through
 * LineButton, while Cyclic and Slider put their control into a plain tile through Labelled. Both
 * helpers use the same height and let the name take the spare width, so that mixed rows line up.
 */
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

/// <summary>The rows of a list of options: a name, and a control at the right.</summary>
public static class OptionRows
{
    public static UIElement Toggle(out XUIOptionPanelToggle row) =>
        WidgetIn(
            "PF_OptionPanel_Toggle",
            view =>
            {
                var line = Switch(NameOf(view), out view.buttonToggle);
                // Finds the image by the name that Switch gives it; rename it there and this
                // reference becomes null.
                view.uiImageOption = Helper.FindInChildren<UIImage>(line.SceneObject, "Image");
                return line;
            },
            out row
        );

    /// <summary>
    /// The control is as wide as a slider, so that it lines up with slider rows. The option's text
    /// fills the space between the arrows, which therefore stay put when its length changes.
    /// </summary>
    public static UIElement Cyclic(out XUIOptionPanelCyclic row) =>
        WidgetIn(
            "PF_OptionPanel_Cyclic",
            view =>
                Labelled(
                    NameOf(view),
                    Across(
                            Space.S,
                            IconButton(Icon.Back, Look.Bare).With(out view.buttonPrev),
                            Readout(Face.Emphasis).Centred().Fills().To(out view.uiTextBlockOption),
                            IconButton(Icon.Forward, Look.Bare).With(out view.buttonNext)
                        )
                        .Wide(Widgets.SliderWidth)
                ),
            out row
        );

    public static UIElement Slider(out XUIOptionPanelSlider row) =>
        WidgetIn("PF_OptionPanel_Slider", view => Labelled(NameOf(view), Widgets.Slider(out view.slider)), out row);

    public static UIElement Action(out XUIOptionPanelButton row) =>
        WidgetIn(
            "PF_OptionPanel_Button",
            view => LineButton(NameOf(view), Image(Icon.Forward, ink: Ink.Secondary)).With(out view.buttonAction),
            out row
        );

    public static UIBorder Labelled(UIElement name, UIElement control) =>
        Tile(Across(Space.M, name.Fills(), control)).Padded(Space.M, 0).High(Space.Control + Space.S);

    /// <summary>The whole line is the button. The game switches its image between on and off.</summary>
    public static UIButton Switch(UIElement name, out XUIButtonHelper helper) =>
        LineButton(name, Image(Surface.SwitchOff, 28).Named("Image")).With(out helper);

    /// <summary>
    /// Only the inset stands at the sides, since the button itself must reach to the line's ends to
    /// be pressed there.
    /// </summary>
    static UIButton LineButton(UIElement name, UIElement sign) =>
        ButtonAround(Across(Space.M, name.Fills(), sign).Inset(Space.M, 0), Look.Quiet).High(Space.Control + Space.S);

    /// <summary>
    /// Makes the text block and stores it in the row at once; its text is left empty for the row's
    /// component.
    /// </summary>
    static UITextBlock NameOf(XUIOptionPanel row) => Readout(Face.Body).To(out row.uiTextBlockName);
}
