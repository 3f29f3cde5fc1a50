namespace Ulvar;

/// <summary>Spare nodes for one kind of linked list, kept until the next scene is ready.</summary>
public static class LinkedListPool<T>
{
    static readonly LinkedList<T?> pool = [];

    static LinkedListPool()
    {
        Listen();
        Engine.Ended += static () =>
        {
            Cleanup();
            Listen();
        };
    }

    /// <summary>A node with this value that isn't in a list.</summary>
    public static LinkedListNode<T?> Pop(T value)
    {
        if (pool.First is not { } node)
            return new LinkedListNode<T?>(value);
        pool.RemoveFirst();
        node.Value = value;
        return node;
    }

    /// <summary>Removes a node from its list and keeps it for reuse.</summary>
    public static void Push(LinkedListNode<T?> node)
    {
        node.List?.Remove(node);
        node.Value = default;
        pool.AddFirst(node);
    }

    public static void Cleanup() => pool.Clear();

    static void Listen() => EventManager.AddListener("OnSceneReady", static (_, _) => Cleanup());
}
