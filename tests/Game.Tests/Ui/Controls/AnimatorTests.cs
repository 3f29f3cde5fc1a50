/*
 * Checks the UI animations, namely scaling, fading, a button's opening, a model that follows an
 * element, and the cover between screens, on a bare test screen without the whole game. The
 * constructor stops game time before each test, so whatever moves here has to run on time that a
 * pause doesn't halt. A test starts an animation, lets frames pass with Step or Wait, and compares
 * values in the middle and at the end. Completion callbacks share the counter completions, which
 * shows both a missing call and a repeated one.
 */
using Vaskel.Content.Screens;
using static Ulvar.EasingFunctions.EaseType;
using static Vaskel.Content.Screens.Kit;
using static Vaskel.Tests.Ui.TestScreen;

namespace Vaskel.Tests.Ui;

public sealed class AnimatorTests : IDisposable
{
    readonly TestScreen screen = new();
    int completions;

    public AnimatorTests()
    {
        KitAssets.ShowWithoutPack();
        Time.Scale = 0;
    }

    public void Dispose() => screen.Dispose();

    [Fact]
    public void A_dialog_scales_in_and_out_in_a_pause_and_tells_of_each_end_once()
    {
        var scaler = screen.Show(BareDialog(Box(100, 100))).SceneObject.GetBelow<UIScaler>()!;
        var panel = scaler.Get<UIElement>()!;
        // Registered once for both directions: the count goes to 1 after scaling in and to 2 after
        // scaling out.
        scaler.OnComplete(() => completions++);

        scaler.BeginScaleIn(0.3f, delay: 0);
        // The starting scale applies at once, before any frame, so the panel is never seen at full
        // size first. Later it overshoots 1 before settling.
        Assert.Equal(0.7f, panel.Scale.X, 0.001f);
        screen.Wait(0.2f);
        Assert.True(panel.Scale.X > 1);
        screen.Wait(1);
        Assert.Equal((1, 1), (panel.Scale.X, completions));

        scaler.BeginScaleOut(0.3f, delay: 0.2f);
        // Delay and duration end at 0.2 + 0.3 = 0.5 s, so at 0.4 s it is still under way and
        // hasn't reported.
        screen.Wait(0.4f);
        Assert.Equal((true, 1), (scaler.IsScalingOut(), completions));
        screen.Wait(1);
        Assert.Equal((0.7f, 2), (panel.Scale.X, completions));
    }

    [Fact]
    public void A_scaler_without_an_element_gives_its_children_their_own_size_even_when_restarted()
    {
        var scaler = new SceneObject("Scaler").Add<UIScaler>();
        var model = new SceneObject("Model").Transform;
        (model.Parent, model.LocalScale) = (scaler.Transform, new Vector3(3));

        scaler.BeginScaleIn(0.3f, 0);
        screen.Step();
        // Restarting after one frame catches the model while it is still small. If that size were
        // taken for its own, it would end below 3.
        scaler.BeginScaleIn(0.3f, 0);
        screen.Wait(1);

        Assert.Equal(new Vector3(3), model.LocalScale);
    }

    [Fact]
    public void A_fade_scales_each_opacity_survives_a_loss_and_gives_everything_back()
    {
        screen.Show(
            Pile(
                    Fill(Ink.Panel).To(out var plate),
                    Image(Icon.Star).To(out var lost),
                    Readout(Face.Body, "a").To(out var text)
                )
                .With(out UIFader fader)
        );
        text.FontSecondaryColour = Ink.Shade;
        fader.OnComplete(() => completions++);

        fader.BeginFade(Linear, 0, 1, duration: 1, delay: 0);
        // The first fade is cut short here by one in the other direction and must not count as
        // completed.
        screen.Step(15);
        fader.BeginFade(Linear, 1, 0, duration: 1, delay: 0);
        // An element destroyed in mid-fade has to drop out without stopping the fade for the rest.
        lost.SceneObject.DestroyNow();
        screen.Step(30);
        // Thirty steps are half of the one-second fade, so the factor is 0.5. The text, opaque by
        // itself, shows 0.5; the plate shows 0.45, as its own opacity of 0.9 is multiplied and not
        // replaced.
        Assert.Equal(0.45f, plate.VertexColour.A, 0.001f);
        Assert.Equal(0.5f, text.FontColour.A, 0.001f);
        screen.Wait(2);
        Assert.Equal((0, 1, true), (plate.VertexColour.A, completions, fader.IsFadingOut()));

        // Disabling the fader restores the colours from before the fade, the secondary font colour
        // included, even though the fade ended at zero.
        fader.Enabled = false;
        Assert.Equal(
            (Ink.Panel, Ink.Paper, Ink.Shade),
            (plate.VertexColour, text.FontColour, text.FontSecondaryColour)
        );
    }

    [Fact]
    public void A_button_opens_under_its_cover_and_without_one_is_there_at_once()
    {
        screen.Show(Pile(Fill(Ink.Paper).To(out var cover)).With(out UIButtonFadeIn opening).To(out var face));

        // With neither a scaling element nor a cover set there is nothing to wait for, so the
        // callback comes within the call.
        opening.FadeIn(() => completions++);
        Assert.Equal(1, completions);

        (opening.scalingElement, opening.coveringBorder) = (face, cover);
        opening.FadeIn(() => completions++);
        // The three waits meet the stages in turn: at 0.2 s the face is still at zero, at 0.5 s it
        // is full size under a visible cover, and at 0.9 s the cover has gone. Only then does the
        // callback come.
        screen.Wait(0.2f);
        Assert.Equal(Vector2.Zero, face.Scale);
        screen.Wait(0.3f);
        Assert.Equal((Vector2.One, true, 1), (face.Scale, cover.GetIsVisibleInHierarchy(), completions));
        screen.Wait(0.4f);
        Assert.Equal((false, 2), (cover.GetIsVisibleInHierarchy(), completions));
    }

    [Fact]
    public void A_model_follows_the_width_of_its_element_without_drifting_and_hides_with_it()
    {
        screen.Show(Holder().Wide(500).To(out var holder));
        var model = new SceneObject("Model");
        model.Transform.SetParent(holder.Transform, keepWorldPose: false);
        // A width of 500 gives a scale of 0.5, which also halves x and y of the position, 40 and
        // 20 to 20 and 10, while the depth of 8 stays.
        model.Transform.LocalPosition = new Vector3(40, 20, 8);
        var (renderer, scaler) = (model.Add<MeshRenderer>(), model.Add<UI3DScaler>());
        scaler.useParentRenderSize = scaler.constantUpdate = true;

        // Several frames are needed to show drift: if each one scaled the previous result, the
        // position would keep shrinking.
        screen.Step(5);
        holder.Hidden();
        screen.Step();

        Assert.Equal(
            (new Vector3(0.5f), new Vector3(20, 10, 8), false),
            (model.Transform.LocalScale, model.Transform.LocalPosition, renderer.Enabled)
        );
    }

    [Fact]
    public void The_cover_between_screens_opens_and_closes_in_a_pause_and_says_when()
    {
        var transition = screen.Show(Transition("Grid: Transition", Ink.Ground)).SceneObject;
        var (timeline, cover) = (transition.GetBelow<Ulvar.TimelineController>()!, transition.GetBelow<UIBorder>()!);
        var heard = new List<string?>();
        timeline.EventCallback = call =>
        {
            heard.Add(call.TimelineEvent.Name);
            return Ulvar.TimelineEventCallbackData.ReturnType.Continue;
        };

        // "Pause" leaves the cover closed and raises no event, so the list holds only the three
        // transitions after it.
        Expect("Pause", 1);
        Expect("TransitionIn", 0);
        Expect("TransitionOut", 1);
        Expect("TransitionIn", 0);

        Assert.Equal(["OnTransitionInEnd", "OnTransitionOutEnd", "OnTransitionInEnd"], heard);

        // Two seconds are enough for each range to end, so the opacity is compared at rest.
        void Expect(string range, float opacity)
        {
            timeline.PlayRange(range);
            screen.Wait(2);
            Assert.Equal(opacity, cover.VertexColour.A);
        }
    }
}
