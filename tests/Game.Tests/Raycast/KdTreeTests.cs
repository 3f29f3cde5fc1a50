/*
 * Runs the same rays through two triangle trees, the linked DRCKDNode and the flat list of
 * DRCKDSNode, and expects the same answers. Row supplies triangles one metre apart, of which
 * number 7 is marked as never hit. Flat does the two steps that the list form needs. The last test
 * looks at the trees themselves: boxes, split points and node types.
 */
namespace Vaskel.Tests.Raycast;

public class KdTreeTests
{
    /// <summary>A row of triangles along x, one a metre, which face a ray along z.</summary>
    static List<KDTriangle> Row(int count, int from = 0) =>
        [
            .. Enumerable
                .Range(from, count)
                .Select(x => new KDTriangle(
                    new Vector3(x - 0.4f, -1, 3),
                    new Vector3(x, 1, 3),
                    new Vector3(x + 0.4f, -1, 3),
                    x,
                    x == 7 ? DRCM.NeverHit : 0
                )),
        ];

    /// <summary>
    /// Build fills the list with nodes and SetChildren then completes them, so rays may be cast
    /// only after both. The node at index 0 is the root.
    /// </summary>
    static List<DRCKDSNode> Flat(List<KDTriangle> triangles, int splits, int mostInLeaf)
    {
        var nodes = new List<DRCKDSNode>();
        DRCKDSNode.Build(triangles, nodes, 0, 0, splits, mostInLeaf);
        DRCKDSNode.SetChildren(nodes);
        return nodes;
    }

    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(63, 0, true)]
    [InlineData(40.1f, 0.2f, true)]
    [InlineData(40.5f, 0, false)] // between two
    [InlineData(7, 0, false)] // never hit
    [InlineData(12, -1, false)] // along an edge
    public void Both_trees_find_the_triangle_that_a_ray_hits(float x, float y, bool hits)
    {
        var linked = new DRCKDNode();
        linked.Init(10, 4);
        // Build empties the list it is given, so each tree gets a row of its own.
        linked.Build(Row(64), 0);
        var flat = Flat(Row(64), 1000, 4);
        var ray = new Ray(new Vector3(x, y, -1), Vector3.UnitZ);

        var (first, second) = (new DRCHitInfo(), new DRCHitInfo());
        Assert.Equal(hits, linked.KDIntersectRay(ray, first));
        Assert.Equal(hits, DRCKDSNode.KDIntersectRay(ray, 5, second, flat));
        Assert.False(DRCKDSNode.KDIntersectRay(ray, 4, new DRCHitInfo(), flat)); // not nearer than four metres
        foreach (var hit in new[] { first, second })
        {
            // From z = -1 to the row at z = 3 is 4 metres, and the index is the whole part of x:
            // 40.1 hits triangle 40. A miss must leave the hit info as it was made, with weights
            // that add up to 0.
            Assert.Equal(hits ? ((int)x, 4f) : (0, float.MaxValue), (hit.triangleIndex, hit.hitDistance));
            Assert.Equal(hits ? 1 : 0, Vector3.Dot(hit.barycentricCoordinate, Vector3.One), 1e-5f);
        }
    }

    [Theory]
    [InlineData(0)] // all boxes are flat
    [InlineData(0.1f)]
    [InlineData(-3)]
    public void A_floor_that_is_larger_than_the_leaves_is_found_in_all_of_them(float height)
    {
        var floor = new KDTriangle(new(-50, height, -50), new(0, height, 50), new(50, height, -50), 0, 0);
        var linked = new DRCKDNode();
        linked.Init(8, 1);
        linked.Build([floor], 0);
        // With no triangles allowed in a leaf, the one floor keeps being split until the 200
        // splits run out. It must then be found in whichever leaf a ray comes down.
        var flat = Flat([floor], 200, 0);

        for (var x = -20; x <= 20; x++)
        {
            var down = new Ray(new Vector3(x, 5, x / 3f), -Vector3.UnitY);
            Assert.True(linked.KDIntersectRay(down, new DRCHitInfo()), $"{x}");
            Assert.True(DRCKDSNode.KDIntersectRay(down, 100, new DRCHitInfo(), flat), $"{x}");
        }
    }

    [Fact]
    public void Nodes_split_in_the_middle_of_their_longest_side_until_they_are_small_or_deep_enough()
    {
        var triangles = Row(10, from: 10);
        var root = new DRCKDNode();
        root.Init(1, 10);
        root.Build(triangles, 0);
        Assert.Empty(triangles);
        Assert.Equal((0, 19.4f), (root.bbox.min.X, root.bbox.max.X)); // the box of a root reaches back to the origin
        // Half of 19.4. The triangle at 10 spans 9.6 to 10.4 and so crosses the split, which is
        // why ten triangles make eleven entries.
        Assert.Equal(9.7f, root.left!.bbox.max.X);
        Assert.Equal((1, 10), (root.left.triangles.Count, root.right!.triangles.Count)); // one touches both halves

        Assert.Equal("leaf", Flat(Row(10), 5, 10)[0].nodeType);
        // Two splits make five nodes, 1 + 2 + 2, listed level by level. The third node stays a
        // leaf with more than four triangles because the splits are used up.
        Assert.Equal(["root", "child", "leaf", "leaf", "leaf"], Flat(Row(64), 2, 4).Select(node => node.nodeType));
        Assert.False(
            DRCKDSNode.KDIntersectRay(new Ray(-Vector3.UnitZ, Vector3.UnitZ), 9, new DRCHitInfo(), Flat([], 5, 4))
        );
    }
}
