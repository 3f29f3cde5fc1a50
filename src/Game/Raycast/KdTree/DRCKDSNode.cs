/// <summary>A node of a KD-tree whose nodes are in one list and refer to each other by index.</summary>
public class DRCKDSNode
{
    /// <summary>Only leaves have triangles.</summary>
    public List<KDTriangle> triangles = [];

    public DRCBBox bbox = new();

    /// <summary>"root", "child" or "leaf".</summary>
    public string nodeType = "";

    /// <summary>"center" for the root; otherwise "left" for the half with the lower coordinates, or "right".</summary>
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

    /// <summary>Sorts this node's triangles into two new nodes, left and right, and keeps none.</summary>
    public DRCKDSNode[] Split(List<KDTriangle> trianglesSent)
    {
        triangles = trianglesSent;
        var (left, right) = (new DRCKDSNode(), new DRCKDSNode());
        (left.bbox, right.bbox) = bbox.Halve(triangles, left.triangles, right.triangles);
        return [left, right];
    }

    /// <summary>
    /// Builds a tree in an empty list, level by level from the root. It takes over the list of triangles, and empties
    /// it if the root is split. <see cref="SetChildren"/> completes the tree.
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

    /// <summary>Stores in every parent where its children are.</summary>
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

    /// <summary>Finds any hit within the distance that is nearer than the one in the record.</summary>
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
