using System.Runtime.CompilerServices;

namespace Vaskel;

/// <summary>
/// Many boxes in a tree, so that a ray, a moving sphere or another box finds the boxes that it meets without checking
/// all of them. An item is the index of its box in the list that the tree was built from.
/// </summary>
public sealed class BoundsTree
{
    // Nodes are in depth-first order. A node that is missed names the next one to look at.
    internal struct Node
    {
        public Vector3 Min;
        public int Item;
        public Vector3 Max;
        public int Next;
    }

    const int NoItem = -1;

    Node[] nodes = [];
    int[] leaves = [];
    int[] order = [];
    float[] keys = [];
    int count;

    /// <summary>The box around all items; an empty box at the origin if there are none.</summary>
    public Bounds Bounds => count == 0 ? default : Bounds.FromMinMax(nodes[0].Min, nodes[0].Max);

    public void Build(ReadOnlySpan<Bounds> boxes)
    {
        count = 0;
        if (boxes.IsEmpty)
            return;
        if (order.Length < boxes.Length)
        {
            var size = Math.Max(boxes.Length, order.Length * 2);
            nodes = new Node[size * 2];
            leaves = new int[size];
            order = new int[size];
            keys = new float[size];
        }
        var items = order.AsSpan(0, boxes.Length);
        for (var i = 0; i < items.Length; i++)
            items[i] = i;
        Add(items, boxes);
    }

    /// <summary>Gives one item a new box. Call <see cref="Refit"/> once all boxes are up to date.</summary>
    public void Move(int item, in Bounds box)
    {
        ref var leaf = ref nodes[leaves[item]];
        leaf.Min = box.Min;
        leaf.Max = box.Max;
    }

    /// <summary>Fits the tree to moved boxes. It stays correct, but gets slower the further they have moved.</summary>
    public void Refit()
    {
        for (var i = count - 1; i >= 0; i--)
        {
            ref var node = ref nodes[i];
            if (node.Item != NoItem)
                continue;
            ref var first = ref nodes[i + 1];
            ref var second = ref nodes[first.Next];
            node.Min = Vector3.Min(first.Min, second.Min);
            node.Max = Vector3.Max(first.Max, second.Max);
        }
    }

    /// <summary>Lists the items whose boxes a moving sphere touches, or a ray if the radius is 0.</summary>
    /// <param name="direction">Its length is the unit of all distances.</param>
    public Path Along(Vector3 origin, Vector3 direction, float distance, float radius = 0) =>
        new(nodes.AsSpan(0, count), origin, direction, distance, radius);

    /// <summary>Lists the items whose boxes meet this one.</summary>
    public Area Within(in Bounds box) => new(nodes.AsSpan(0, count), box);

    void Add(Span<int> items, ReadOnlySpan<Bounds> boxes)
    {
        var index = count++;
        var (min, max) = (boxes[items[0]].Min, boxes[items[0]].Max);
        var (low, high) = (boxes[items[0]].Centre, boxes[items[0]].Centre);
        foreach (var item in items[1..])
        {
            ref readonly var box = ref boxes[item];
            min = Vector3.Min(min, box.Min);
            max = Vector3.Max(max, box.Max);
            low = Vector3.Min(low, box.Centre);
            high = Vector3.Max(high, box.Centre);
        }
        nodes[index].Min = min;
        nodes[index].Max = max;
        if (items.Length == 1)
        {
            nodes[index].Item = items[0];
            leaves[items[0]] = index;
        }
        else
        {
            nodes[index].Item = NoItem;
            var half = Split(items, boxes, low, high);
            Add(items[..half], boxes);
            Add(items[half..], boxes);
        }
        nodes[index].Next = count;
    }

    int Split(Span<int> items, ReadOnlySpan<Bounds> boxes, Vector3 low, Vector3 high)
    {
        var size = high - low;
        var axis =
            size.X >= size.Y && size.X >= size.Z ? 0
            : size.Y >= size.Z ? 1
            : 2;
        var middle = (low[axis] + high[axis]) / 2;
        var left = 0;
        for (var i = 0; i < items.Length; i++)
        {
            if (boxes[items[i]].Centre[axis] >= middle)
                continue;
            (items[left], items[i]) = (items[i], items[left]);
            left++;
        }
        if (left >= items.Length / 4 && left <= items.Length * 3 / 4 && left > 0)
            return left;
        // If most boxes crowd on one side, splitting them into equal halves keeps the tree low.
        var centres = keys.AsSpan(0, items.Length);
        for (var i = 0; i < items.Length; i++)
            centres[i] = boxes[items[i]].Centre[axis];
        centres.Sort(items);
        return items.Length / 2;
    }

    /// <summary>The items along a line, in no order.</summary>
    public ref struct Path
    {
        readonly ReadOnlySpan<Node> nodes;
        readonly Vector3 origin,
            inverse,
            margin;

        /// <summary>Lower this when something nearer is found, to leave out whatever is further away.</summary>
        public float Distance;

        int next;

        internal Path(ReadOnlySpan<Node> nodes, Vector3 origin, Vector3 direction, float distance, float radius)
        {
            this.nodes = nodes;
            this.origin = origin;
            inverse = new Vector3(Invert(direction.X), Invert(direction.Y), Invert(direction.Z));
            margin = new Vector3(radius);
            Distance = distance;
        }

        public bool Next(out int item)
        {
            while (next < nodes.Length)
            {
                ref readonly var node = ref nodes[next];
                if (!Meets(node.Min, node.Max))
                {
                    next = node.Next;
                    continue;
                }
                next++;
                item = node.Item;
                if (item != NoItem)
                    return true;
            }
            item = NoItem;
            return false;
        }

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        readonly bool Meets(Vector3 min, Vector3 max)
        {
            var a = (min - margin - origin) * inverse;
            var b = (max + margin - origin) * inverse;
            var near = Vector3.MinNative(a, b);
            var far = Vector3.MaxNative(a, b);
            var enter = float.MaxNative(float.MaxNative(near.X, near.Y), near.Z);
            // Rounding must not lose a flat box.
            var leave = float.MinNative(float.MinNative(far.X, far.Y), far.Z) * 1.000001f;
            return enter <= leave && leave >= 0 && enter <= Distance;
        }

        // A finite number, so that a line within the plane of a side gives 0 there, not "not a number".
        static float Invert(float value) => MathF.Abs(value) > 1e-20f ? 1 / value : 1e20f;
    }

    /// <summary>The items in a box, in no order.</summary>
    public ref struct Area
    {
        readonly ReadOnlySpan<Node> nodes;
        readonly Vector3 min,
            max;
        int next;

        internal Area(ReadOnlySpan<Node> nodes, in Bounds box)
        {
            this.nodes = nodes;
            min = box.Min;
            max = box.Max;
        }

        public bool Next(out int item)
        {
            while (next < nodes.Length)
            {
                ref readonly var node = ref nodes[next];
                if (
                    Vector3.Max(node.Min, min) is var from
                    && Vector3.Min(node.Max, max) is var to
                    && (from.X > to.X || from.Y > to.Y || from.Z > to.Z)
                )
                {
                    next = node.Next;
                    continue;
                }
                next++;
                item = node.Item;
                if (item != NoItem)
                    return true;
            }
            item = NoItem;
            return false;
        }
    }
}
