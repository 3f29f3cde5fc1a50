/// <summary>A node of a KD-tree whose nodes stand in one list and name each other by their place in it.</summary>
public class DRCKDSNode
{
    /// <summary>Only leaves have any.</summary>
    public List<KDTriangle> triangles = [];

    public DRCBBox bbox = new();

    /// <summary>"root", "child" or "leaf".</summary>
    public string nodeType = "";

    /// <summary>"center" for the root, else "left" for the half at the lower coordinates or "right".</summary>
    public string nodeSide = "";

    public DRCKDSNode() { }

    public DRCKDSNode(List<KDTriangle> _triangles, DRCBBox _bbox, string _nodeType, string _nodeSide)
    {
        triangles = _triangles;
        bbox = _bbox;
        nodeType = _nodeType;
        nodeSide = _nodeSide;
    }

    [Authored("parentID")]
    public int ParentNodeID { get; set; }

    [Authored("nodeID")]
    public int NodeID { get; set; }

    /// <summary>-1 for a leaf.</summary>
    [Authored("leftNodeID")]
    public int LeftNodeID { get; set; }

    /// <summary>-1 for a leaf.</summary>
    [Authored("rightNodeID")]
    public int RightNodeID { get; set; }

    /// <summary>Deals this node's triangles out to two new nodes, left and right; it keeps none.</summary>
    public DRCKDSNode[] Split(List<KDTriangle> trianglesSent)
    {
        triangles = trianglesSent;
        var (left, right) = (new DRCKDSNode(), new DRCKDSNode());
        (left.bbox, right.bbox) = bbox.Halve(triangles, left.triangles, right.triangles);
        return [left, right];
    }

    /// <summary>
    /// Builds a tree into an empty list, row by row from the root at its start, and takes over the list of triangles,
    /// which is empty after a split. <see cref="SetChildren"/> finishes it.
    /// </summary>
    /// <param name="depth">How many splits there are already; 0 for a new tree.</param>
    /// <param name="maxDepth">How many splits there may be in all, however deep.</param>
    /// <param name="maxTrs">A node with more triangles is split.</param>
    public static void Build(
        List<KDTriangle> trianglesSent,
        List<DRCKDSNode> SKDNodes,
        int nodeID,
        int depth,
        int maxDepth,
        int maxTrs
    )
    {
        if (nodeID == 0)
        {
            var box = new DRCBBox();
            box.CalculateBBox(trianglesSent);
            SKDNodes.Add(new DRCKDSNode(trianglesSent, box, "root", "center"));
        }
        for (; nodeID < SKDNodes.Count; nodeID++)
        {
            var node = SKDNodes[nodeID];
            if (depth == maxDepth || node.triangles.Count <= maxTrs)
            {
                node.nodeType = "leaf";
                node.LeftNodeID = node.RightNodeID = -1;
                continue;
            }
            var halves = node.Split(node.triangles);
            Adopt(halves[0], "left");
            Adopt(halves[1], "right");
            depth++;
        }

        void Adopt(DRCKDSNode child, string side)
        {
            child.nodeType = "child";
            child.nodeSide = side;
            child.ParentNodeID = nodeID;
            child.NodeID = SKDNodes.Count;
            SKDNodes.Add(child);
        }
    }

    /// <summary>Tells every parent where its children are.</summary>
    public static void SetChildren(List<DRCKDSNode> SKDNodes)
    {
        foreach (var node in SKDNodes)
        {
            if (node.nodeSide == "left")
                SKDNodes[node.ParentNodeID].LeftNodeID = node.NodeID;
            else if (node.nodeSide == "right")
                SKDNodes[node.ParentNodeID].RightNodeID = node.NodeID;
        }
    }

    /// <summary>
    /// Finds a hit within the distance, nearer than the one that the record holds: the first that it comes upon.
    /// </summary>
    public static bool KDIntersectRay(in Ray ray, float distance, DRCHitInfo hitInfo, List<DRCKDSNode> nodes) =>
        nodes[0].Hit(ray, distance, hitInfo, nodes);

    bool Hit(in Ray ray, float distance, DRCHitInfo hitInfo, List<DRCKDSNode> nodes)
    {
        if (!bbox.BBoxIntersectRay(ray))
            return false;
        if (nodeType == "leaf")
        {
            foreach (var triangle in triangles)
            {
                if (triangle.TriangleIntersectRay(ray, distance, hitInfo))
                    return true;
            }
            return false;
        }
        var (near, far) = (nodes[LeftNodeID], nodes[RightNodeID]);
        if (far.bbox.EntryOf(ray) < near.bbox.EntryOf(ray))
            (near, far) = (far, near);
        return near.Hit(ray, distance, hitInfo, nodes) || far.Hit(ray, distance, hitInfo, nodes);
    }
}
