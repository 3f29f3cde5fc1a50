namespace Patch2;

public sealed partial class Apply
{
    /// <summary>A patch set's description. Its variants lead to the same version in different ways.</summary>
    public sealed class PatchHeader
    {
        public List<VariantInfo> Vars = [];
    }

    /// <summary>One way to store a set: packed files, each split into fragments.</summary>
    public sealed class VariantInfo
    {
        public int Id;

        // How the set was packed; never read.
        public int PTyp;
        public int PLev;
        public int PAlg;
        public int MaxPakLen;
        public int MaxUnpLen;

        /// <summary>The unpacked length of each packed file.</summary>
        public List<int> ULens = [];

        /// <summary>For each packed file, the lengths of its fragments.</summary>
        public List<List<int>> PLens = [];

        internal int DownloadLength => checked(PLens.Sum(static fragments => fragments.Sum()));

        internal long UnpackedLength => ULens.Sum(static length => (long)length);

        /// <exception cref="InvalidDataException">The lengths are impossible.</exception>
        internal void Check()
        {
            var isPossible =
                ULens.Count > 0
                && ULens.Count == PLens.Count
                && ULens.TrueForAll(static length => length >= 0)
                && PLens.TrueForAll(static fragments =>
                    fragments.Count > 0 && fragments.TrueForAll(static length => length > 0)
                )
                && PLens.Sum(static fragments => fragments.Sum(static length => (long)length)) <= int.MaxValue;
            if (!isPossible)
                throw new InvalidDataException("The header of a patch set has lengths that can't be");
        }
    }
}
