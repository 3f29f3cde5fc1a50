/*
 * Reads first-generation patch files command by command and feeds the same work, re-encoded, to a
 * second-generation `PatchCommands`. `Translate` parses one head, sends the new head through
 * `Begin` and `Run`, then lets `PassOn` forward the data behind it. Folder, last command and
 * missing data length carry over from file to file, so a new file has to go through `PassOn`
 * before `Translate` reads its next command, and `End` belongs after the last file.
 */
using System.Buffers.Binary;
using System.Diagnostics;
using System.Text;
using Patch2;
using static Patch2.Apply;

namespace LibPatchApply;

/// <summary>Translates first-generation commands to those of the second generation, which differ little.</summary>
sealed class CommandTranslator(PatchCommands target)
{
    readonly ByteQueue buffer = new(1 << 16);
    readonly Stopwatch patching = new();
    PatchCmds last;
    int dataLeft; // of the last command, which continues in the next file

    enum PatchCmds : byte
    {
        DelFile = 0,
        DelFold = 1,
        PatFile = 2,
        AddFold = 3,
        AddFile = 4,
        CngFold = 5,
    }

    /// <summary>The folder to which the following names are relative.</summary>
    public string CurDir { get; private set; } = "";

    /// <summary>The time spent making files from old ones.</summary>
    public TimeSpan PatTime => patching.Elapsed;

    /// <summary>Executes the command at the start of a file's remaining data, and returns what is left.</summary>
    public ReadOnlyMemory<byte> Translate(ReadOnlyMemory<byte> file)
    {
        var command = (PatchCmds)Take(sizeof(byte))[0];
        // Counted in bytes, not characters: "a.txt" has 10.
        var nameLength = BinaryPrimitives.ReadUInt16LittleEndian(Take(sizeof(ushort)));
        Translate(command, Encoding.Unicode.GetString(Take(nameLength)));
        if (command is PatchCmds.PatFile or PatchCmds.AddFile)
        {
            // The same four bytes are parsed here and forwarded unchanged, since the target needs
            // the length ahead of the data.
            var length = Take(sizeof(int));
            dataLeft = BinaryPrimitives.ReadInt32LittleEndian(length);
            Run(length);
        }
        return PassOn(file);

        ReadOnlySpan<byte> Take(int count)
        {
            // Only data may continue in the next file; a head has to be complete in one.
            if (count > file.Length)
                throw new InvalidDataException("A file ends in the head of a command");
            var taken = file.Span[..count];
            file = file[count..];
            return taken;
        }
    }

    /// <summary>Passes the last command the data that it still needs, and returns what is left.</summary>
    public ReadOnlyMemory<byte> PassOn(ReadOnlyMemory<byte> file)
    {
        // With 100 bytes missing and 60 in the file, all 60 go out, 40 stay due and the result is
        // empty.
        var data = file.Span[..Math.Min(file.Length, dataLeft)];
        dataLeft -= data.Length;
        Run(data);
        return file[data.Length..];
    }

    public void End()
    {
        if (dataLeft > 0)
            throw new InvalidDataException("The last command is cut off");
    }

    void Translate(PatchCmds command, string name)
    {
        // Set before `Begin`, because `Run` uses it to decide whether to count the time.
        last = command;
        switch (command)
        {
            case PatchCmds.DelFile:
                Begin(CmdTypes.DelFile, "", name);
                break;
            case PatchCmds.DelFold:
                Begin(CmdTypes.DelFold, name, "");
                break;
            case PatchCmds.PatFile:
                Begin(CmdTypes.PatFile1, "", name);
                break;
            case PatchCmds.AddFold:
                Begin(CmdTypes.AddFold, name, "");
                break;
            case PatchCmds.AddFile:
                Begin(CmdTypes.AddFile, "", name);
                break;
            case PatchCmds.CngFold:
                // Replaces the folder instead of extending it, and sends nothing: later heads
                // carry the full path.
                CurDir = PackPath.Of(name);
                break;
        }
    }

    /// <summary>
    /// Builds a head with one folder entry, marked by `FolderBit` in its length, and one name.
    /// Either may be empty.
    /// </summary>
    void Begin(CmdTypes command, string folder, string name)
    {
        var path = Encoding.Unicode.GetBytes(PackPath.Join(CurDir, PackPath.Of(folder)));
        var file = Encoding.Unicode.GetBytes(name);
        Run([
            (byte)command,
            .. BitConverter.GetBytes((ushort)1), // of its entries
            .. BitConverter.GetBytes((ushort)(path.Length | FolderBit)),
            .. path,
            .. BitConverter.GetBytes((ushort)file.Length),
            .. file,
        ]);
    }

    void Run(ReadOnlySpan<byte> bytes)
    {
        if (last == PatchCmds.PatFile)
            patching.Start();
        // Input larger than the free room goes in pieces, so the loop relies on the target
        // emptying the buffer.
        while (bytes.Length > 0)
        {
            var piece = bytes[..Math.Min(bytes.Length, buffer.Room)];
            buffer.Enqueue(piece);
            bytes = bytes[piece.Length..];
            target.CopyLeft = int.MaxValue;
            target.Run(buffer);
        }
        patching.Stop();
    }
}
