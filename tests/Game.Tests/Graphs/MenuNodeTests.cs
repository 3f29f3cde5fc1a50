/*
 * Runs graphs against shown screens and menus: a click on a button has to start a path, and a
 * graph has to find an open dialog and close it. The button tests show a button on a test screen,
 * then take turns between clicks and waited frames and count the broadcast events through a
 * listener. The dialog test works in a whole game instead and looks at the open dialogs before and
 * after the graph has run.
 */
using Ulvar;
using Vaskel.Content;
using Vaskel.Content.Screens;
using Vaskel.Tests.Ui;

namespace Vaskel.Tests.Graphs;

public sealed class MenuNodeTests
{
    [Fact]
    public void A_button_runs_its_path_once_for_each_click_also_after_the_graph_has_started_anew()
    {
        using var screen = new TestScreen();
        KitAssets.ShowWithoutPack();
        var button = Kit.ButtonAround(TestScreen.Box(100, 100), Look.Quiet).At(Anchor.TopLeft);
        var graph = new GraphBuilder();
        graph
            .Add<GraphNodeUIOnButton>(("UB", button.Get<XUIButtonHelper>()))
            .Then(graph.Add<GraphNodeEventBroadcast>(("EV", "Clicked")));
        var controller = graph.AddTo(button.SceneObject);
        var clicks = 0;
        EventManager.AddListener("Clicked", (_, _) => clicks++);
        screen.Show(button);

        foreach (var expected in (int[])[1, 2])
        {
            screen.Click(50, 50);
            screen.Wait(1);
            Assert.Equal(expected, clicks);
            // Switching off and on starts the graph anew. A listener left behind by the first run
            // would hear the second click too, and the count would come to 3 instead of 2.
            controller.Enabled = false;
            controller.Enabled = true;
        }
    }

    [Fact]
    public void A_button_that_appears_after_its_graph_is_noticed()
    {
        using var screen = new TestScreen();
        KitAssets.ShowWithoutPack();
        var button = Kit.ButtonAround(TestScreen.Box(100, 100), Look.Quiet).At(Anchor.TopLeft);
        var pile = Kit.Pile(button);
        button.SceneObject.Active = false;
        var graph = new GraphBuilder();
        var found = graph.Add<GraphNodeGetComponent>(
            ("INA", pile.SceneObject),
            ("INB", nameof(XUIButtonHelper)),
            ("INC", true)
        );
        graph
            .Add<GraphNodeUIOnButton>(("UB", found["OUTA"]))
            .Then(graph.Add<GraphNodeEventBroadcast>(("EV", "Clicked")));
        graph.AddTo(pile.SceneObject);
        var clicks = 0;
        EventManager.AddListener("Clicked", (_, _) => clicks++);
        screen.Show(pile);
        // This frame passes with the button still off, so the graph is already running before
        // there is anything to click.
        screen.Wait(1);

        button.SceneObject.Active = true;
        screen.Wait(1);
        screen.Click(50, 50);
        screen.Wait(1);

        Assert.Equal(1, clicks);
    }

    [Fact]
    public void A_graph_finds_an_open_dialog_by_its_class_and_dismisses_it()
    {
        using var game = WholeGame.InFirstMission();
        ModalDialog_GenericConfirmation.ShowOneButtonPositive("Title", "Prompt", "Yes", null);
        game.Wait(1);
        var dialog = Assert.Single(OpenDialogs());
        var graph = new GraphBuilder();
        var found = graph.Add<GraphNodeGetModalDialog>(("DT", dialog.GetType().Name));
        graph.Add<GraphNodeEventOnEnable>().Then(graph.Add<GraphNodeDismissModalDialog>(("MD", found["MD"])));

        graph.AddTo(new SceneObject("Owner"));
        game.Wait(1);

        Assert.Empty(OpenDialogs());

        // Searches the menu afresh on each call, so the same question serves before and after the
        // dismissal.
        static IEnumerable<ModalDialogPrefabBase> OpenDialogs() =>
            MenuController.Instance!.SceneObject.GetAllBelow<ModalDialogPrefabBase>();
    }
}
