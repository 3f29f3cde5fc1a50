/// <summary>An array that grows in fixed steps. Its storage can be filled directly.</summary>
public sealed class DynamicArray<T>(int capacity, int grow)
{
    T[] buffer = new T[capacity];

    public DynamicArray()
        : this(1024, 1024) { }

    public DynamicArray(DynamicArray<T> array)
        : this(array.Capacity, array.GrowBy)
    {
        Length = array.Length;
        Array.Copy(array.buffer, buffer, Length);
    }

    /// <summary>How many items are in use.</summary>
    public int Length { get; private set; }

    public int GrowBy { get; set; } = grow;

    /// <summary>Reducing this below the length cuts items off.</summary>
    public int Capacity
    {
        get => buffer.Length;
        set
        {
            Array.Resize(ref buffer, value);
            Length = Math.Min(Length, value);
        }
    }

    /// <summary>Reaches the whole storage, even beyond the length.</summary>
    public T this[int i]
    {
        get => buffer[i];
        set => buffer[i] = value;
    }

    /// <summary>Sets the length to 0, but leaves the storage unchanged.</summary>
    public void Clear() => Length = 0;

    public void Add(T item)
    {
        if (Length == Capacity)
            Capacity += GrowBy;
        buffer[Length++] = item;
    }

    public void AddRange(DynamicArray<T> items) => AddRange(items.buffer.AsSpan(0, items.Length));

    public void AddRange(T[] items) => AddRange(items.AsSpan());

    /// <summary>The storage itself, not a copy. Only the first <see cref="Length"/> items are in use.</summary>
    public T[] AsArray() => buffer;

    void AddRange(ReadOnlySpan<T> items)
    {
        if (Length + items.Length >= Capacity)
            Capacity += Math.Max(items.Length, GrowBy);
        items.CopyTo(buffer.AsSpan(Length));
        Length += items.Length;
    }
}
