namespace Ulvar;

/// <summary>Removes from lists whose order doesn't matter.</summary>
public static class ListHelper
{
    /// <summary>Fills the gap with the last element.</summary>
    public static void RemoveReplaceLast<T>(IList<T> itemList, T item)
    {
        var index = itemList.IndexOf(item);
        if (index < 0)
            return;
        itemList[index] = itemList[^1];
        itemList.RemoveAt(itemList.Count - 1);
    }
}
