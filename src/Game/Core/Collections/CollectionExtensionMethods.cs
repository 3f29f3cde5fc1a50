using System.Buffers.Binary;
using static Ulvar.Rand;

/// <summary>Short methods for picking from, searching and changing lists, dictionaries and byte arrays.</summary>
public static class CollectionExtensionMethods
{
    /// <summary>The index wraps round, so -1 is the last element.</summary>
    public static T Get<T>(this IList<T> list, int index) => list[Wrapped(list, index)];

    /// <summary>Removes an element and returns it. The index wraps round, as in <see cref="Get"/>.</summary>
    public static T Pop<T>(this IList<T> list, int index)
    {
        index = Wrapped(list, index);
        var value = list[index];
        list.RemoveAt(index);
        return value;
    }

    public static TValue Pop<TKey, TValue>(this IDictionary<TKey, TValue> dict, TKey key)
    {
        var value = dict[key];
        dict.Remove(key);
        return value;
    }

    public static T GetRandom<T>(this IList<T> list) => list[GlobalRandom.Range(0, list.Count)];

    public static T GetRandom<T>(this IList<T> list, RandClass rf) => list[rf.RandomInt(0, list.Count)];

    public static T PopRandom<T>(this IList<T> list) => list.Pop(GlobalRandom.Range(0, list.Count));

    public static T PopRandom<T>(this IList<T> list, RandClass rf) => list.Pop(rf.RandomInt(0, list.Count));

    /// <summary>False if the list already had the value.</summary>
    public static bool AddUnique<T>(this IList<T> list, T val)
    {
        if (list.Contains(val))
            return false;
        list.Add(val);
        return true;
    }

    public static void AddUnique<T>(this IList<T> self, IEnumerable<T> items)
    {
        foreach (var item in items)
            self.AddUnique(item);
    }

    /// <summary>The index of the first match at or after a start index, or -1.</summary>
    public static int FindIndex<T>(this IList<T> source, int startIndex, Predicate<T> match)
    {
        for (var i = startIndex; i < source.Count; i++)
        {
            if (match(source[i]))
                return i;
        }
        return -1;
    }

    public static bool TrueForAny<T>(this IList<T> list, Predicate<T> match) => list.FindIndex(0, match) >= 0;

    public static void Swap<T>(this IList<T> list, int idx0, int idx1)
    {
        if ((uint)idx0 >= (uint)list.Count || (uint)idx1 >= (uint)list.Count)
            throw new InvalidOperationException();
        (list[idx0], list[idx1]) = (list[idx1], list[idx0]);
    }

    public static void Map<T>(this IList<T> list, Action<T> fn)
    {
        for (var i = 0; i < list.Count; i++)
            fn(list[i]);
    }

    /// <summary>Replaces every element with the function's result for it.</summary>
    public static void Apply<T>(this IList<T> list, Func<T, T> fn)
    {
        for (var i = 0; i < list.Count; i++)
            list[i] = fn(list[i]);
    }

    /// <summary>Writes four bytes, the least significant first.</summary>
    public static void PutU32(this byte[] array, int index, uint value)
    {
        for (var i = 0; i < sizeof(uint); i++)
            array[index + i] = (byte)(value >> (8 * i));
    }

    public static uint GetU32(this byte[] array, int index) =>
        BinaryPrimitives.ReadUInt32LittleEndian(array.AsSpan(index, sizeof(uint)));

    static int Wrapped<T>(IList<T> list, int index)
    {
        if (list.Count == 0)
            throw new ArgumentOutOfRangeException(nameof(index), "An empty list has no element to give");
        index %= list.Count;
        return index < 0 ? index + list.Count : index;
    }
}
