/// <summary>Draws its entries in rounds, each in a new random order, without repeating one directly.</summary>
public sealed class ShuffledOrder<T>(List<T> entries)
{
    readonly int[] order = [.. Enumerable.Range(0, entries.Count)];
    int next = entries.Count;
    int last = -1;

    public List<T> Entries => entries;

    /// <summary>There must be at least one entry.</summary>
    public T Draw()
    {
        if (next == order.Length)
            Shuffle();
        return entries[last = order[next++]];
    }

    void Shuffle()
    {
        for (var left = order.Length; left > 1; left--)
            order.Swap(GlobalRandom.Range(0, left), left - 1);
        next = order.Length > 1 && order[0] == last ? 1 : 0;
    }
}
