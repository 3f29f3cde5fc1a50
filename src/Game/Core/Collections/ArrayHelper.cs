namespace Ulvar;

/// <summary>Grows and shrinks arrays by replacing them with new ones.</summary>
public static class ArrayHelper
{
    /// <summary>Appends the item <paramref name="count"/> times.</summary>
    public static void Add<T>(ref T[] array, T item, int count)
    {
        var longer = new T[array.Length + count];
        array.CopyTo(longer, 0);
        Array.Fill(longer, item, array.Length, count);
        array = longer;
    }

    /// <summary>An index outside the array changes nothing.</summary>
    public static void RemoveAt<T>(ref T[] array, int index)
    {
        if ((uint)index < (uint)array.Length)
            array = [.. array.AsSpan(0, index), .. array.AsSpan(index + 1)];
    }
}
