/*
 * Turns each file operation into bytes and hands them to PackedFiles at once. A folder is written
 * only when it differs from the last one in the same position, so the output depends on the order
 * of calls. End comes last, and the caller then finishes the PackedFiles itself.
 */
using System.Text;
using static Patch2.Apply;

namespace Vaskel.Content;

/// <summary>Writes the commands of a patch set. Paths are relative to the package.</summary>
public sealed class PatchCommandWriter
{
    readonly PackedFiles files;
    readonly MemoryStream command = new();
    readonly BinaryWriter writer;
    readonly string[] folders = ["", ""]; // the folders of the last command's new and old path

    public PatchCommandWriter(PackedFiles files)
    {
        this.files = files;
        writer = new BinaryWriter(command);
    }

    public void MoveFile(string to, string from) => Write(CmdTypes.MovFile, [to, from]);

    /// <param name="to">There must be no file there yet.</param>
    public void DuplicateFile(string to, string from) => Write(CmdTypes.DupFile, [to, from]);

    public void DeleteFile(string path) => Write(CmdTypes.DelFile, [path]);

    /// <summary>
    /// The slash makes Write take the whole path as the folder and leaves the name empty.
    /// </summary>
    public void DeleteFolder(string path) => Write(CmdTypes.DelFold, [$"{path}/"]);

    public void AddFile(string path, ReadOnlySpan<byte> content) => Write(CmdTypes.AddFile, [path], content);

    /// <param name="delta">As <see cref="Delta"/> makes it.</param>
    public void PatchFile(string path, ReadOnlySpan<byte> delta) => Write(CmdTypes.PatFile1, [path], delta);

    /// <summary>Ends the set.</summary>
    public void End() => files.Write([(byte)CmdTypes.AllDone]);

    void Write(CmdTypes type, ReadOnlySpan<string> paths)
    {
        command.SetLength(0);
        writer.Write((byte)type);
        writer.Write((ushort)1);
        for (var i = 0; i < paths.Length; i++)
        {
            // After "a/b", "a/c" writes only "c"; a file at the top then writes an empty folder,
            // to leave "a/".
            var nameAt = paths[i].LastIndexOf('/') + 1;
            var folder = paths[i][..nameAt];
            if (folder != folders[i])
                WriteText(folders[i] = folder, FolderBit);
            WriteText(paths[i][nameAt..], 0);
        }
        files.Write(command.GetBuffer().AsSpan(0, (int)command.Length));
    }

    void Write(CmdTypes type, ReadOnlySpan<string> paths, ReadOnlySpan<byte> data)
    {
        Write(type, paths);
        files.Write(BitConverter.GetBytes(data.Length));
        files.Write(data);
    }

    /// <summary>
    /// The length counts bytes, two per char, and shares its ushort with the mark: "abc" gives 6.
    /// </summary>
    void WriteText(string text, int mark)
    {
        writer.Write((ushort)(text.Length * sizeof(char) | mark));
        writer.Write(Encoding.Unicode.GetBytes(text));
    }
}
