namespace Ulvar;

public static partial class Utils
{
    /// <summary>Texts in the order in which they came, each only once.</summary>
    public sealed class UniqueStringList
    {
        readonly List<string> texts = [];

        /// <summary>The text's index, whether it is new or not.</summary>
        public int Add(string str)
        {
            var index = texts.IndexOf(str);
            if (index >= 0)
                return index;
            texts.Add(str);
            return texts.Count - 1;
        }
    }
}
