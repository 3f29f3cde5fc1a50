namespace Patch2;

public sealed partial class Apply
{
    /// <summary>A flag in the length of a path's part: the part is a folder, and another part follows.</summary>
    public const int FolderBit = 0x8000;

    /// <summary>The commands of a patch set, identified by their first byte.</summary>
    public enum CmdTypes : byte
    {
        MovFile = 0,
        DelFile = 1,
        DupFile = 2,

        /// <summary>Rebuilds a file from parts of its old content and new data.</summary>
        PatFile1 = 3,

        /// <summary>Overwrites parts of a file.</summary>
        PatFile2 = 4,

        PatFile3 = 5, // no effect
        AddFile = 6,
        DelFold = 7,
        AddFold = 8,

        /// <summary>Ends a set.</summary>
        AllDone = 9,
    }
}
