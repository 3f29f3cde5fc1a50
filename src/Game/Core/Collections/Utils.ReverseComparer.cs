namespace Ulvar;

public static partial class Utils
{
    public static void Swap<T>(ref T lhs, ref T rhs) => (lhs, rhs) = (rhs, lhs);

    /// <summary>Sorts numbers from the largest to the smallest.</summary>
    public sealed class ReverseComparer : IComparer<int>
    {
        public int Compare(int x, int y) => y.CompareTo(x);
    }
}
