using static Vaskel.Content.Screens.Kit;
using MissionRow = UIElementCollection_MissionSelect.Row;

namespace Vaskel.Content.Screens;

// UNFINISHED: a list and a briefing; the globe, the kinds of mission and the bar of stars are missing.
/// <summary>A region's missions at the left, and the chosen one's briefing at the right.</summary>
public static class MissionSelectScreen
{
    const int MostMissions = 5;
    const int Objectives = MissionManager.objectivesPerMission;

    public static SceneObject Make()
    {
        var view = new UIElementCollection_MissionSelect();
        var content = Pile(List(view).Wide(340).At(Anchor.TopLeft), Briefing(view).Wide(420).At(Anchor.BottomRight));
        var root = Root("UIRoot:MissionSelect", ScreenFrame(null, content));
        var scene = ScreenScene("MenuScene_MissionSelect", transitions: true, root);
        scene.Add<MenuMode_ElementCollection_MissionSelect>().elements = view;
        return scene;
    }

    static UIElement List(UIElementCollection_MissionSelect view)
    {
        view.missionRows = [.. Enumerable.Range(0, MostMissions).Select(_ => new MissionRow())];
        return Panel(
            Column(
                Space.S,
                Across(
                        Space.M,
                        Readout(Face.Heading).Fills().To(out view.uiTextBlockMissionRegionName),
                        Amount(
                            Image(Icon.Star, ink: Ink.Accent).At(Anchor.Middle),
                            Readout(Face.Emphasis).To(out view.uiTextBlockStars)
                        )
                    )
                    .Margins(bottom: Space.S),
                Several(MostMissions, i => Mission(view.missionRows[i]))
            )
        );
    }

    static UIElement Mission(MissionRow row)
    {
        row.stars = Several(Objectives, _ => Image(Icon.Star, Space.M, Ink.Accent));
        var stars = Row(
            Space.XS,
            Several(Objectives, i => Pile(Image(Icon.Star, Space.M, Ink.Hairline), row.stars[i]))
        );
        var face = Pile(
            Across(Space.S, Readout(Face.Emphasis).Named("TextBlock").Fills(), stars.At(Anchor.Middle))
                .Inset(Space.M, 0),
            Backed(Surface.Outline, Ink.Paper).Named("Border: Selected Overlay").Inactive()
        );
        return ButtonAround(face, Look.Quiet).High(Space.Control + Space.S).With(out row.button);
    }

    static UIElement Briefing(UIElementCollection_MissionSelect view)
    {
        view.objectives = new XUIPanelMissionObjective[Objectives];
        return Panel(
            Column(
                Space.M,
                Column(
                    Space.XS,
                    Text("TX_MISSIONSELECT_Briefing", Face.Label),
                    Readout(Face.Title).To(out view.uiTextBlockMissionName)
                ),
                Paragraph(null, Face.Body.In(Ink.Secondary)).To(out view.uiTextBlockBriefing),
                Column(Space.XS, Several(Objectives, i => RewardRows.Objective(out view.objectives[i]))),
                Button("TX_MISSIONSELECT_Start", Look.Primary, Icon.Play).With(out view.buttonContinue)
            ),
            Space.L
        );
    }
}
