/*
 * Creates one node of each known type, each in a graph of its own, and writes its connectors as
 * Markdown tables sorted by node path.
 */
using System.Text;
using Ulvar;

namespace Vaskel.Showroom;

/// <summary>All nodes that graphs can be made of, with their connectors, as a page to read.</summary>
static class NodeList
{
    public static string Write()
    {
        // Lives until the page is finished, so nodes are created and read while an engine exists.
        using var engine = new Engine();
        var page = new StringBuilder("# Nodes of graphs\n");
        foreach (
            var node in GraphHelper
                .NodeTypes.Select(static type => new Graph().AddGraphNode(GraphHelper.CreateNode(type.Name)!))
                .OrderBy(static node => node.NodePath, StringComparer.Ordinal)
        )
        {
            node.Create(); // adds the connectors that depend on settings
            page.Append(
                $"\n## {node.NodePath}\n\n`{node.GetType().Name}`\n\n| | name | type | for |\n|---|---|---|---|\n"
            );
            foreach (var input in node.InputConnectors)
                page.Append(Row(input.IsSetting ? "setting" : "in", input));
            foreach (var output in node.OutputConnectors)
                page.Append(Row("out", output));
        }
        return page.ToString();
    }

    /// <summary>
    /// The four cells must match the table head in Write. Cutting at the backtick drops the count
    /// of type parameters, so "List`1" would become "List".
    /// </summary>
    static string Row(string way, GraphNodeConnector connector) =>
        $"| {way} | `{connector.ReferenceName}` | {GraphHelper.FriendlyName(connector.GenericType).Split('`')[0]} | {connector.ToolTip} |\n";
}
