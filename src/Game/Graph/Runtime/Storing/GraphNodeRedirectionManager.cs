namespace Ulvar;

/// <summary>Replaces the redirects of a new graph with connections from what feeds their senders to what their receivers feed.</summary>
static class GraphNodeRedirectionManager
{
    public static void Link(Graph graph)
    {
        var redirects = graph.Nodes.OfType<GraphNodeUtilityRedirectBase>().ToList();
        var links = redirects
            .Where(static node => !node.IsSender)
            .SelectMany(receiver =>
                receiver.Output.Connections.Select(consumer => (consumer, SourcesOf(receiver, redirects, []).ToList()))
            )
            .Where(static link => link.consumer.OwnerNode is not GraphNodeUtilityRedirectBase)
            .ToList();
        redirects.ForEach(static redirect => redirect.Disconnect());
        foreach (var (consumer, sources) in links)
        {
            foreach (var source in sources.Distinct())
                source.AddConnection(consumer, bind: source == sources[0]);
            if (!consumer.IsBound)
                graph.Report($"nothing that it can read is redirected to {consumer}");
        }
    }

    /// <summary>A sender may itself be fed by a receiver.</summary>
    static IEnumerable<GraphNodeOutputConnectorBase> SourcesOf(
        GraphNodeUtilityRedirectBase receiver,
        List<GraphNodeUtilityRedirectBase> redirects,
        HashSet<GraphNode> passed
    ) =>
        redirects
            .Where(sender => sender.SendsTo(receiver) && passed.Add(sender))
            .SelectMany(static sender => sender.Input.Sources)
            .SelectMany(source =>
                source.OwnerNode is GraphNodeUtilityRedirectBase further
                    ? SourcesOf(further, redirects, passed)
                    : [source]
            );
}
