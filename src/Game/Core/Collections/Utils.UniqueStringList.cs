using System.Collections.ObjectModel;

namespace Ulvar;

public static partial class Utils
{
    /// <summary>Texts in the order in which they were added, without duplicates.</summary>
    public sealed class UniqueStringList() : ReadOnlyCollection<string>(new List<string>())
    {
        /// <summary>Adds a text unless it is there already, and returns its index.</summary>
        public int Add(string str) => Items.AddUnique(str) ? Count - 1 : IndexOf(str);
    }
}
