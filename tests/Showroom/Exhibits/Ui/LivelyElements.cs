/*
 * Sets components to work on text blocks and shapes, with a field titled by the component's type
 * name for each. Text and Shape make the element, add the component to its object and return it,
 * so that Build can set its properties; Drag and StateModifier need a control as well. FindFault's
 * points count on the order in which Build asks for the fields, as they lie four to a row, 270
 * pixels apart.
 */
using static UIControlStateModifier;
using static Vaskel.Showroom.UiSamples;

namespace Vaskel.Showroom;

/// <summary>Components that move or rewrite the element beside them. Each is at work in a field with its name.</summary>
public sealed class LivelyElements : UiExhibit
{
    public override int Frames => 60;

    public override void Build()
    {
        var canvas = Canvas();
        Text<UITextTyper>(canvas, "Take out the clerk").randomDecodeText = true;
        Text<UITextBlockMorpher>(canvas, "Slides in and out").type = UITextBlockMorpher.MorphType.slideRight;
        Text<UITextBlockNumberGen>(canvas, "").With(figure => (figure.prefix, figure.updateFreqency) = ("No. ", 0.1f));
        Text<UITextBlockTime>(canvas, "");
        Shape<UIRotate3D>(canvas).speedX = 2;
        Shape<UIRandomOffset>(canvas).With(tremor => (tremor.randomMaxX, tremor.randomMaxY) = (4, 4));
        Shape<EaseScaleIn>(canvas).tweenTime = 0.5f;
        Drag(canvas);
        StateModifier(canvas);
    }

    /// <summary>
    /// The first point is in the third column: the field starts at 20 + 2 * 270 = 560, and 85 lies
    /// within the shape, which spans 60 to 140 when fully grown.
    /// </summary>
    public override string? FindFault(Picture picture) =>
        FirstWrong(
            picture,
            ("A shape that has grown to its size", 20 + 2 * 270 + 85, 262, Blue),
            ("What follows its control's state", 120, 422, Red)
        );

    static T Text<T>(UICanvas canvas, string text)
        where T : Component, new() => Field(canvas, typeof(T).Name).Write(text, Style(20)).SceneObject.Add<T>();

    static T Shape<T>(UICanvas canvas)
        where T : Component, new() => Field(canvas, typeof(T).Name).Panel(60, 30, 80, 60, Blue).SceneObject.Add<T>();

    /// <summary>
    /// The blue panel is a child of the drag control and has its size, so it moves along and covers
    /// the area that can be grasped.
    /// </summary>
    static void Drag(UICanvas canvas)
    {
        var handle = Field(canvas, nameof(UIDragControl)).Place<UIDragControl>(60, 30, 80, 60);
        handle.Panel(0, 0, 80, 60, Blue).Write("Drag me", Style());
    }

    static void StateModifier(UICanvas canvas)
    {
        var control = Field(canvas, nameof(UIControlStateModifier)).Place<UIControl>(60, 30, 80, 60);
        // The panel starts out blue and the normal state paints it red, so red at the checked
        // point shows that the modifier has worked.
        control.Panel(0, 0, 80, 60, Blue).SceneObject.Add<UIControlStateModifier>().Modifiers =
        [
            Paint(UIControl.StateType.Normal, Red),
            Paint(UIControl.StateType.Pressed, Colour.White),
        ];

        static ModifierInfo Paint(UIControl.StateType state, Colour colour) =>
            new()
            {
                state = state,
                propertyName = nameof(UIBorder.VertexColour),
                propertyValue = new() { type = ModifierValue.ValueType.Type_Colour, colourValue = colour },
            };
    }
}
