using Ulvar;

namespace Vaskel.Content.Tests;

/// <summary>Whatever event a graph waits for is broadcast by the game or by a graph. Else its path would never run.</summary>
sealed class GraphsAreWoken : ContentRule
{
    public override IEnumerable<string> Check(ShippedContent content)
    {
        var graphs = content
            .All<GraphController>()
            .Select(found => (found.Place, found.Component.graphData!.ConstructGraphFromData(found.Component).Nodes))
            .ToList();
        var named = graphs
            .SelectMany(graph => EventsOf<GraphNodeEventBroadcast>(graph.Nodes))
            .Concat(NamedByGame())
            .ToHashSet();
        var beginnings = named.Where(name => name is [_, .., '_']).ToList(); // of names that the game puts together
        return from graph in graphs
            from awaited in EventsOf<GraphNodeEventListener>(graph.Nodes)
            where !named.Contains(awaited) && !beginnings.Exists(awaited.StartsWith)
            select $"{graph.Place}: its graph waits for \"{awaited}\", which nobody broadcasts";
    }

    static IEnumerable<string> EventsOf<T>(IEnumerable<GraphNode> nodes)
        where T : GraphNode =>
        nodes.OfType<T>().Select(node => node.FindInputConnector("EV")!.GetValue()).OfType<string>();

    /// <summary>All strings of the game's code, except those that it listens for: some methods choose an event for others.</summary>
    static IEnumerable<string> NamedByGame() =>
        from type in typeof(UIElement).Assembly.GetTypes()
        from method in SoundsFindTheirMoment.MethodsOf(type)
        from literal in MethodCode.Of(method).Literals
        where literal.For.Name != nameof(EventManager.AddListener)
        select literal.Text;
}
