using static MenuMode_MissionSelect;

namespace Vaskel.Content.Characters;

/// <summary>The controllers of people in menus. Those who hold a weapon get the one whose name ends in "_MG".</summary>
static class ViewerControllers
{
    public static IEnumerable<AnimatorController> All() =>
        [
            Standing(
                "Viewer",
                Characters.Standing.AtEase(),
                (Talking.Listen(), [poseNPC0, poseUA0]),
                (Talking.Explain(), [poseRM0]),
                (Fighting.Ready(), [poseKM0])
            ),
            KnowsResults(Standing("Viewer_MG", Armed.Watch(), (Armed.Aim(), [poseMG1, poseRL0]))),
            Standing("Speaker", Speaking.Ponder()),
            Standing("Speaker_MG", Armed.Present()),
            .. Enum.GetValues<Stance>().Select(static stance => Standing(stance.ToString(), Speaking.In(stance))),
        ];

    /// <summary>Makes his stance show whether he has won (1) or lost (-1), until that is over (0).</summary>
    static AnimatorController KnowsResults(AnimatorController controller)
    {
        const float seconds = 0.4f;
        var body = controller.Int("successState").layers[0];
        foreach (var (movement, result) in ((Movement, int)[])[(Armed.Triumph(), 1), (Armed.Disappointment(), -1)])
        {
            var state = body.State(movement.Name, movement.ToClip());
            body.states[0].To(state).When("trSetState").WhenEqual("successState", result).Fading(seconds);
            state.To(body.states[0]).When("trSetState").WhenEqual("successState", 0).Fading(seconds);
        }
        return controller;
    }

    /// <param name="poses">What he does when a mission's card asks for one of these; he ignores others.</param>
    static AnimatorController Standing(string name, Movement idle, params (Movement Movement, int[] Numbers)[] poses)
    {
        var controller = new AnimatorController(name).Int("poseSelect").Trigger("trSetState");
        var body = controller.Layer("Fullbody");
        var atRest = body.State("Idle", idle.ToClip());
        foreach (var (movement, numbers) in poses)
        {
            var state = body.State(movement.Name, movement.ToClip());
            foreach (var number in numbers)
                atRest.To(state).When("trSetState").WhenEqual("poseSelect", number).Fading(0);
        }
        return controller;
    }
}
