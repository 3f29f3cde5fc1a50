/// <summary>
/// Checks that dragging the pointer turns the marksman while his scope is still zooming in: the
/// button is pressed, the wheel turned once, and the pointer then moved 10 further in each of 30
/// frames.
/// </summary>
public class RangeMarksmanTests
{
    [Fact]
    public void A_drag_turns_the_view_while_the_scope_is_still_zooming()
    {
        using var engine = new Engine();
        var hands = engine.Add(new InputSource());
        var marksman = new SceneObject("Marksman").Add<RangeMarksman>();
        marksman.eyes = marksman.SceneObject.Add<Camera>();
        // One object stands in for all four parts.
        marksman.ears = marksman.rifle = marksman.scope = marksman.point = new SceneObject("Gear").Transform;
        hands.PressButton();
        engine.Step();
        hands.Scroll(1);

        for (var frame = 1; frame <= 30; frame++)
        {
            hands.MovePointer(new Vector2(frame * 10, 0));
            engine.Step();
        }

        // Degrees: ten frames of 0.7 before the eye is at the scope, and little after that.
        Assert.InRange(marksman.Transform.LocalEulerAngles.Y, 6, 11);
    }
}
