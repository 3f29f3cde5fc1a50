namespace Ulvar;

public static partial class Utils
{
    /// <summary>Sorts numbers from the largest to the smallest.</summary>
    public sealed class ReverseComparer : IComparer<int>
    {
        public int Compare(int x, int y) => y.CompareTo(x);
    }
}
