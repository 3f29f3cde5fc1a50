/*
 * Link works in two stages. It first records, for each connection that leaves a receiver, the
 * outputs that finally feed it; then it disconnects the redirects and joins the recorded pairs
 * directly. SourcesOf finds those outputs by going from a receiver to the sender that FirstLike
 * picks, and on through any redirect that feeds this sender. The set of passed senders ends the
 * walk if redirects form a loop.
 */
namespace Ulvar;

/// <summary>Replaces redirects in a new graph with connections from senders' sources to receivers' targets.</summary>
static class GraphNodeRedirectionManager
{
    public static void Link(Graph graph)
    {
        var redirects = graph.Nodes.OfType<GraphNodeUtilityRedirectBase>().ToList();
        // The closing ToList calls run these lazy queries now, while the redirects still have the
        // connections that the walk follows. Consumers that are redirects themselves are dropped,
        // because the walk passes through them from the far end.
        var links = redirects
            .Where(static node => !node.IsSender)
            .SelectMany(receiver =>
                receiver.Output.Connections.Select(consumer => (consumer, SourcesOf(receiver, redirects, []).ToList()))
            )
            .Where(static link => link.consumer.OwnerNode is not GraphNodeUtilityRedirectBase)
            .ToList();
        foreach (var sender in redirects.Where(sender => sender.IsSender && FirstLike(sender, redirects) != sender))
            graph.Report($"{sender} has the number of another sender, and sends nothing");
        redirects.ForEach(static redirect => redirect.Disconnect());
        foreach (var (consumer, sources) in links)
        {
            // The same source can be reached by several paths but is connected once, and only the
            // first one found is bound.
            foreach (var source in sources.Distinct())
                source.AddConnection(consumer, bind: source == sources[0]);
            if (!consumer.IsBound)
                graph.Report($"nothing that it can read is redirected to {consumer}");
        }
    }

    /// <summary>If several senders have the same type and number, the first counts.</summary>
    static GraphNodeUtilityRedirectBase? FirstLike(
        GraphNodeUtilityRedirectBase end,
        List<GraphNodeUtilityRedirectBase> redirects
    ) => redirects.Find(redirect => redirect.SendsTo(end));

    /// <summary>A sender may itself be fed by a receiver.</summary>
    static IEnumerable<GraphNodeOutputConnectorBase> SourcesOf(
        GraphNodeUtilityRedirectBase receiver,
        List<GraphNodeUtilityRedirectBase> redirects,
        HashSet<GraphNode> passed
    ) =>
        FirstLike(receiver, redirects) is { } sender && passed.Add(sender)
            ? sender.Input.Sources.SelectMany(source =>
                source.OwnerNode is GraphNodeUtilityRedirectBase further
                    ? SourcesOf(further, redirects, passed)
                    : [source]
            )
            : [];
}
