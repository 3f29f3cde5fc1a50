/// <summary>A queue of fixed size that only allocates when it is created.</summary>
public sealed class RingBuffer<T>(int size)
{
    readonly T[] objects = new T[size];
    int read;
    int write;
    int count;

    public bool Empty => count == 0;

    public bool Full => count == size;

    public void Write(T item)
    {
        Demand(!Full, "Queue Full!");
        objects[write] = item;
        write = (write + 1) % size;
        count++;
    }

    /// <summary>Writes all items, or throws without writing any if there isn't enough room.</summary>
    public void Write(T[] src)
    {
        Demand(!Full, "Queue Full!");
        Demand(src.Length <= size - count, "Queue Almost Full!");
        var first = Math.Min(src.Length, size - write);
        Array.Copy(src, 0, objects, write, first);
        Array.Copy(src, first, objects, 0, src.Length - first);
        write = (write + src.Length) % size;
        count += src.Length;
    }

    public T Read()
    {
        Demand(!Empty, "Queue Empty!");
        var item = objects[read];
        read = (read + 1) % size;
        count--;
        return item;
    }

    /// <summary>Fills the whole array, or throws without reading any if there aren't enough items.</summary>
    public void Read(T[] dest)
    {
        Demand(!Empty, "Queue Empty!");
        Demand(dest.Length <= count, "Queue Almost Empty!");
        var first = Math.Min(dest.Length, size - read);
        Array.Copy(objects, read, dest, 0, first);
        Array.Copy(objects, 0, dest, first, dest.Length - first);
        read = (read + dest.Length) % size;
        count -= dest.Length;
    }

    static void Demand(bool condition, string otherwise)
    {
        if (!condition)
            throw new IndexOutOfRangeException(otherwise);
    }
}
