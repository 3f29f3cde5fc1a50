using System.Collections.ObjectModel;

namespace Ulvar;

public static partial class Utils
{
    /// <summary>Texts in the order in which they came, each only once.</summary>
    public sealed class UniqueStringList() : ReadOnlyCollection<string>(new List<string>())
    {
        /// <summary>The text's index, whether it is new or not.</summary>
        public int Add(string str) => Items.AddUnique(str) ? Count - 1 : IndexOf(str);
    }
}
