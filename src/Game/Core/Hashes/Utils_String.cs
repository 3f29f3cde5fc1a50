/// <summary>Data and servers store these hashes of texts, so they must never change.</summary>
public static class Utils_String
{
    const uint Seed = 0x15051505;

    /// <summary>
    /// A variant of MurmurHash3: two characters form a block, a single last character forms a whole block too, and the
    /// length is in characters.
    /// </summary>
    public static int GetHashCodeMM3Method(this string _this)
    {
        var hash = Seed;
        for (var i = 0; i < _this.Length; i += 2)
        {
            var second = i + 1 < _this.Length ? _this[i + 1] : 0u;
            Helper.MM3AddHash(_this[i] | (second << 16), ref hash);
        }
        return (int)Helper.MM3Finalization(hash, _this.Length);
    }

    public static int GetHashCodeRuntimeMethod(this string _this) => AddToHash(0, _this);

    /// <summary>Continues a hash with more text.</summary>
    internal static int AddToHash(int hash, ReadOnlySpan<char> text)
    {
        foreach (var c in text)
            hash = unchecked(31 * hash + c);
        return hash;
    }
}
