namespace Patch2;

public sealed partial class Apply
{
    /// <summary>In the length before a part of a command's path: that part is a folder, and another part follows.</summary>
    public const int FolderBit = 0x8000;

    /// <summary>The commands of a patch set, as the first byte of each says.</summary>
    public enum CmdTypes : byte
    {
        MovFile = 0,
        DelFile = 1,
        DupFile = 2,

        /// <summary>Makes a file anew from parts of what it was and from new data.</summary>
        PatFile1 = 3,

        /// <summary>Writes over parts of a file.</summary>
        PatFile2 = 4,

        PatFile3 = 5, // without effect
        AddFile = 6,
        DelFold = 7,
        AddFold = 8,

        /// <summary>Ends a set.</summary>
        AllDone = 9,
    }
}
