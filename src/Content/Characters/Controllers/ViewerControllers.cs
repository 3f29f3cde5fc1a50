using static MenuMode_MissionSelect;

namespace Vaskel.Content.Characters;

/// <summary>The controllers of those who stand in menus. One who holds a weapon gets the one whose name ends in "_MG".</summary>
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
            Standing("Viewer_MG", Armed.Watch(), (Armed.Aim(), [poseMG1, poseRL0])),
            Standing("Speaker", Talking.Explain()),
            Standing("Speaker_MG", Armed.Watch()),
        ];

    /// <param name="poses">What he does when the card of a mission asks for one of these; for any other he stays as he is.</param>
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
