using Ulvar;
using static Ulvar.EasingFunctions;
using Node = Vaskel.Content.GraphBuilder.Node;

namespace Vaskel.Content;

/// <summary>The graphs that several screens use. Each adds a controller to an object under the screen's root.</summary>
public static class ScreenGraphs
{
    /// <summary>Makes an element spring to its full size whenever an event is broadcast.</summary>
    public static GraphController PopIn(SceneObject owner, string onEvent, UIElement element, float from = 0)
    {
        var graph = new GraphBuilder();
        var transition = graph.On(onEvent, restart: true).Then(graph.Transition([element]));
        graph.Ease<GraphNodeUIEaseScale>(
            transition,
            new Vector3(from),
            Vector3.One,
            Screens.Motion.Slow,
            EaseType.BackEaseOut
        );
        return graph.AddTo(owner);
    }

    /// <summary>Makes an element swell for a moment whenever an event is broadcast.</summary>
    public static GraphController Pulse(SceneObject owner, string onEvent, UIElement element, float size = 1.2f)
    {
        var graph = new GraphBuilder();
        var transition = graph.On(onEvent, restart: true).Then(graph.Transition([element]));
        graph
            .Ease<GraphNodeUIEaseScale>(transition, Vector3.One, new Vector3(size), Screens.Motion.Quick)
            .Set("M", true);
        return graph.AddTo(owner);
    }

    /// <summary>Hides the children of a panel when it is switched on, and shows them one by one on an event.</summary>
    public static GraphController Stagger(SceneObject owner, string onEvent, UIElement panel, float delay = 0.05f)
    {
        var graph = new GraphBuilder();
        var hiding = graph.Add<GraphNodeEventOnEnable>().Then(graph.Transition(Children(0)));
        graph.Ease<GraphNodeUIEaseScale>(hiding, Vector3.Zero, Vector3.Zero, seconds: 0);
        var showing = graph.On(onEvent).Then(graph.Transition(Children(delay)));
        graph.Ease<GraphNodeUIEaseScale>(showing, Vector3.Zero, Vector3.One, Screens.Motion.Usual);
        return graph.AddTo(owner);

        Node Children(float apart) =>
            graph.Add<GraphNodeUITransitionDataProviderChildrenOfElement>(
                ("ELP", panel),
                ("IMM", true),
                ("DEL", apart)
            );
    }

    /// <summary>Answers an event with others, each after its pause in seconds.</summary>
    public static GraphController Pace(
        SceneObject owner,
        string onEvent,
        params IEnumerable<(float Pause, string Event)> steps
    )
    {
        var graph = new GraphBuilder();
        var last = graph.On(onEvent, restart: true);
        foreach (var (pause, name) in steps)
            last = last.Then(graph.Add<GraphNodeFlowYield>(("TM", pause)))
                .Then(graph.Add<GraphNodeEventBroadcast>(("EV", name)));
        return graph.AddTo(owner);
    }

    /// <summary>The beginning of a path that runs when the game broadcasts an event.</summary>
    /// <param name="restart">Whether the event first undoes what the graph has changed and is doing.</param>
    public static Node On(this GraphBuilder graph, string eventName, bool restart = false) =>
        graph.Add<GraphNodeEventListener>(("EV", eventName), ("RG", restart));

    /// <summary>A step of a path that waits while the eases on it move some elements.</summary>
    public static Node Transition(this GraphBuilder graph, UIElement[] elements, float delay = 0) =>
        graph.Transition(graph.Add<GraphNodeUITransitionDataProviderElementArray>(("ELA", elements), ("DEL", delay)));

    public static Node Transition(this GraphBuilder graph, Node provider) =>
        graph.Add<GraphNodeUITransitionController>(("DAT", provider["DAT"]));

    public static Node Ease<T>(
        this GraphBuilder graph,
        Node transition,
        object from,
        object to,
        float seconds,
        EaseType type = EaseType.CubicEaseOut
    )
        where T : GraphNodeUIEaseBase, new() =>
        graph.Add<T>(("EVI", transition["EVO"]), ("S", from), ("E", to), ("D", seconds), ("ET", type));
}
