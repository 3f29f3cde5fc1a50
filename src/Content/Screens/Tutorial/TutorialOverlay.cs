/*
 * Builds the tutorial's overlay: a canvas with a hidden pointer and a hidden bubble, both of which
 * the game shows and places. Make creates the root with its view component first, since Pointer
 * and Message write their elements into that view. The pop-in graph comes last because it needs
 * the grid that Message stores.
 */
using static Ulvar.TimelineRange;
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

/// <summary>The tutorial's bubble and its pointer, on a canvas where the game places them.</summary>
public static class TutorialOverlay
{
    const float MessageWidth = 380;

    public static UIRoot Make()
    {
        var root = Root("UIRoot:Tutorial", Canvas().To(out var canvas))
            .BesideDialogs()
            .With(out MenuOverlay_Tutorial view);
        canvas.AddChild(Pointer(view));
        // Added after the pointer, so the bubble covers the marks where the two overlap.
        canvas.AddChild(Message(view));
        // Would get a null grid if it ran before Message.
        ScreenGraphs.PopIn(canvas.SceneObject, MenuOverlay_Tutorial.ShowEvent, view.uiGridTransitionScale!);
        return root;
    }

    /// <summary>
    /// The outer grid is the one to place and to hide, and the inner one is scaled by the pop-in,
    /// so neither disturbs the other. Both tutors lie in the same spot and the view holds them
    /// separately. The inset adds the tail's size to the usual space, which keeps the content off
    /// the tail on whichever side it is.
    /// </summary>
    static UIElement Message(MenuOverlay_Tutorial view) =>
        Pile(
                Pile(
                        Backed(Surface.Bubble, Colour.White).To(out view.uiBorderMessage),
                        Across(
                                Space.M,
                                Pile(
                                        Tutors.Handler().To(out view.uiImageChar),
                                        Tutors.Spotter().To(out view.uiImageCharG)
                                    )
                                    .At(Anchor.Top),
                                Column(
                                        Space.M,
                                        Paragraph(null, Face.Body).To(out view.uiTextBlockMessage),
                                        Button(null, Look.Primary).At(Anchor.Right).With(out view.xuiButtonContinue)
                                    )
                                    .Fills()
                            )
                            .Inset(Surface.BubbleTail + Space.M)
                    )
                    .To(out view.uiGridTransitionScale)
            )
            .Wide(MessageWidth)
            .Hidden()
            .To(out view.uiGridMessage);

    static UIElement Pointer(MenuOverlay_Tutorial view)
    {
        // Three separate frames rather than one shared, because an element can have only one
        // parent.
        view.uiRectHighlight = Frame();
        view.uiBackHighlight = Frame();
        view.uiButtonHighlight = Frame();
        // Negative insets make the marks reach beyond the highlighted area instead of covering its
        // edge.
        view.uiCircleHighlight = Stretched(Surface.Hoop, Ink.Paper).Inset(-Space.S);
        view.uiUpDownHighlight = Pile(
            Image(Icon.Up, ink: Ink.Paper).At(Anchor.TopCentre).Shifted(0, -Space.L),
            Image(Icon.Down, ink: Ink.Paper).At(Anchor.BottomCentre).Shifted(0, Space.L)
        );
        var marks = Pile(
            Pile(
                    view.uiRectHighlight,
                    view.uiBackHighlight,
                    view.uiButtonHighlight,
                    view.uiCircleHighlight,
                    view.uiUpDownHighlight
                )
                .To(out view.uiGridHighlight),
            Image(Icon.Up, Space.XL, Ink.Paper).To(out view.uiImagePointer)
        );
        // The fade starts and ends at 0.99, so the loop from 0 to 1.4 seconds has no jump. It acts
        // on the marks inside, which leaves the outer grid's visibility to the game.
        return Pile(marks)
            .Animated(
                out _,
                seconds: 2,
                plays: "Breathe",
                Fades(marks, (0, 0.99f), (0.7f, 0.35f), (1.4f, 0.99f)), // at 1, the marks would regroup each time
                Timeline.Range("Breathe", 0, 1.4f, EndAction.Loop)
            )
            .Hidden()
            .To(out view.uiGridPointer);
    }

    static UIElement Frame() => Backed(Surface.BoldOutline, Ink.Paper).Inset(-Space.XS);
}
