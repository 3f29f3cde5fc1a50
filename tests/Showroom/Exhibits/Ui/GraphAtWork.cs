/*
 * Builds a graph with two flows, both started by the update event, and adds it to a blue panel.
 * One eases the panel's angle, the other waits and then broadcasts. Build keeps the controller,
 * from which Draw shows the graph in the overlay and FindFault counts the running paths.
 */
using Ulvar;
using Vaskel.Content;
using static Vaskel.Showroom.UiSamples;

namespace Vaskel.Showroom;

/// <summary>A graph that turns a panel to and fro, and above it what a developer sees of its paths.</summary>
public sealed class GraphAtWork : UiExhibit
{
    GraphController turning = null!; // made when the exhibit is built

    public override int Frames => 30;

    public override void Build()
    {
        var panel = Canvas().Panel(468, 340, 200, 200, Blue);
        var graph = new GraphBuilder();
        var transition = graph.Add<GraphNodeEventUpdate>().Then(graph.Transition([panel]));
        graph.Ease<GraphNodeUIEaseAngle>(transition, -20f, 20f, seconds: 1).Set("M", true);
        graph
            .Add<GraphNodeEventUpdate>()
            .Then(graph.Add<GraphNodeFlowYield>(("TM", 2f)))
            .Then(graph.Add<GraphNodeEventBroadcast>(("EV", "Beat")));
        turning = graph.AddTo(panel.SceneObject);
        DebugOverlayManager.Add(Draw);
    }

    /// <summary>
    /// The second point lies 5 pixels inside the unturned panel's corner at 468, 340, so ground
    /// shows there when the panel is turned.
    /// </summary>
    public override string? FindFault(Picture picture) =>
        FirstWrong(
            picture,
            ("The panel that the graph turns", 568, 440, Blue),
            ("Its corner", 473, 345, UiSamples.Ground)
        ) ?? (turning.GetGraph()!.ExecutionPathCount == 2 ? null : "The graph has lost a path");

    void Draw()
    {
        // Scaling comes first, so the offset stays 30 pixels: the point 10, 0 lands at 45, 30.
        Overlay.Matrix = Matrix4x4.CreateScale(1.5f) * Matrix4x4.CreateTranslation(30, 30, 0);
        turning.GetGraph()?.OnInspectorGUI();
    }
}
