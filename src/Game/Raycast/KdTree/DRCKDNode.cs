/// <summary>
/// A KD-tree over triangles whose nodes hold their children. Suited to single rays among many fixed triangles.
/// </summary>
public class DRCKDNode
{
    /// <summary>A node with this many triangles is split.</summary>
    public int MAX_TRIANGLES_PER_LEAF;

    /// <summary>The greatest number of splits between the root and a leaf.</summary>
    public int MAX_TREE_DEPTH;

    /// <summary>Only leaves have triangles.</summary>
    public List<KDTriangle> triangles = [];

    /// <summary>"root", "child" or "leaf".</summary>
    public string nodeType = "child";

    public DRCBBox bbox = new();

    /// <summary>The half with the lower coordinates.</summary>
    public DRCKDNode? left;

    public DRCKDNode? right;

    public void Init(int depth, int maxTrianglePerLeaf)
    {
        MAX_TREE_DEPTH = depth;
        MAX_TRIANGLES_PER_LEAF = maxTrianglePerLeaf;
    }

    /// <summary>Builds the tree below this node. It takes over the list, and empties it if the node is split.</summary>
    /// <param name="depth">0 for the root.</param>
    public void Build(List<KDTriangle> trianglesSent, int depth)
    {
        triangles = trianglesSent;
        if (depth == 0)
        {
            nodeType = "root";
            bbox = new DRCBBox();
            bbox.CalculateBBox(triangles);
        }
        if (depth == MAX_TREE_DEPTH || triangles.Count < MAX_TRIANGLES_PER_LEAF)
        {
            nodeType = "leaf";
            return;
        }
        left = new DRCKDNode();
        right = new DRCKDNode();
        (left.bbox, right.bbox) = bbox.Halve(triangles, left.triangles, right.triangles);
        left.Init(MAX_TREE_DEPTH, MAX_TRIANGLES_PER_LEAF);
        right.Init(MAX_TREE_DEPTH, MAX_TRIANGLES_PER_LEAF);
        left.Build(left.triangles, depth + 1);
        right.Build(right.triangles, depth + 1);
    }

    /// <summary>Finds a hit nearer than the one in the record: the nearest in the first leaf with a hit.</summary>
    public bool KDIntersectRay(in Ray ray, DRCHitInfo hitInfo)
    {
        if (left == null || right == null)
            return HitNearestOwn(ray, hitInfo);
        var toLeft = left.bbox.EntryOf(ray);
        var toRight = right.bbox.EntryOf(ray);
        if (toLeft < toRight)
            return left.KDIntersectRay(ray, hitInfo) || right.KDIntersectRay(ray, hitInfo);
        return toRight < float.MaxValue && (right.KDIntersectRay(ray, hitInfo) || left.KDIntersectRay(ray, hitInfo));
    }

    bool HitNearestOwn(in Ray ray, DRCHitInfo hitInfo)
    {
        var hit = false;
        foreach (var triangle in triangles)
            hit |= KDTriangle.TriangleIntersectRay(triangle, ray, hitInfo);
        return hit;
    }
}
