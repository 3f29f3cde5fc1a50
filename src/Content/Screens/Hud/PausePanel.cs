/*
 * Composes the panel of a paused mission and fills the fields of the view it is given. The
 * objectives and the buttons go into a dialog panel, which lies over a dark fill and slides in on
 * timelinePause.
 */
using static Ulvar.TimelineRange.EndAction;
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

/// <summary>The panel of a paused mission.</summary>
static class PausePanel
{
    /// <summary>
    /// Returns the element for the caller to place; the view must exist already.
    /// </summary>
    public static UIElement Compose(XUIInGamePause view)
    {
        // Created first, because the rows below are written into its places through out; the 3
        // here and in Several must agree.
        view.objectivesList = new XUIPanelMissionObjective[3];
        var content = Column(
            Space.L,
            Column(Space.S, Several(3, i => RewardRows.Objective(out view.objectivesList[i]))),
            Across(
                Space.S,
                IconButton(Icon.Options, Look.Quiet).Named("Options").With(out view.xuiButtonOptions),
                Spring(),
                Button("TX_INGAME_Pause_Quit", Look.Quiet).With(out view.xuiButtonQuit),
                RewardRows
                    .CostingButton(
                        "TX_INGAME_Restart",
                        out view.uiElementRestartEnergy,
                        out view.uiImageRestartEnergy,
                        out view.uiTextBlockRestartEnergy
                    )
                    .With(out view.xuiButtonRestart),
                Button("TX_INGAME_Pause_Resume", Look.Primary).With(out view.xuiButtonResume)
            )
        );
        // The fill comes first and so lies beneath the panel. The timeline starts in Default, at 1
        // second, while the slide's first key is at 0, in Play. Both ranges pause at their end.
        return Pile(
                Fill(Ink.Shade),
                DialogPanel("TX_INGAME_Pause_Title", content).Wide(600).At(Anchor.MiddleCentre).To(out var panel)
            )
            .Animated(
                out view.timelinePause,
                seconds: 2,
                plays: "Default",
                Slides(panel, (0, 0, Space.L), (Motion.Usual, 0, 0)),
                Timeline.Range("Play", 0, 0.5f, Pause),
                Timeline.Range("Default", 1, 1.5f, Pause)
            );
    }
}
