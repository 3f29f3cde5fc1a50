using System.Buffers.Binary;
using System.Diagnostics;
using System.Text;
using Patch2;
using static Patch2.Apply;

namespace LibPatchApply;

/// <summary>Has the commands of the first generation carried out as those of the second, which they differ little from.</summary>
sealed class CommandTranslator(PatchCommands target)
{
    const int FolderBit = 0x8000;

    readonly MyBuffer buffer = new(1 << 16);
    readonly Stopwatch patching = new();
    PatchCmds last;
    int dataLeft; // of the last command; it goes on in the next file

    enum PatchCmds : byte
    {
        DelFile = 0,
        DelFold = 1,
        PatFile = 2,
        AddFold = 3,
        AddFile = 4,
        CngFold = 5,
    }

    /// <summary>The folder below which the next names stand.</summary>
    public string CurDir { get; private set; } = "";

    /// <summary>What it has taken to make files from old ones.</summary>
    public TimeSpan PatTime => patching.Elapsed;

    /// <summary>Takes one unpacked file, in which so many commands begin.</summary>
    public void Translate(ReadOnlySpan<byte> file, int count)
    {
        for (file = PassOn(file); count > 0; file = PassOn(file), count--)
        {
            var command = (PatchCmds)file[0];
            var nameLength = BinaryPrimitives.ReadUInt16LittleEndian(file[1..]);
            var name = Encoding.Unicode.GetString(file.Slice(3, nameLength));
            file = file[(3 + nameLength)..];
            Translate(command, name);
            if (command is not (PatchCmds.PatFile or PatchCmds.AddFile))
                continue;
            dataLeft = BinaryPrimitives.ReadInt32LittleEndian(file);
            Run(file[..sizeof(int)]);
            file = file[sizeof(int)..];
        }
    }

    public void End()
    {
        if (dataLeft > 0)
            throw new InvalidDataException("The last command is cut off");
    }

    void Translate(PatchCmds command, string name)
    {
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
                CurDir = PackPath.Of(name);
                break;
        }
    }

    void Begin(CmdTypes command, string folder, string name)
    {
        var path = Encoding.Unicode.GetBytes(PackPath.Join(CurDir, PackPath.Of(folder)));
        var file = Encoding.Unicode.GetBytes(name);
        Run([
            (byte)command,
            1,
            0,
            .. BitConverter.GetBytes((ushort)(path.Length | FolderBit)),
            .. path,
            .. BitConverter.GetBytes((ushort)file.Length),
            .. file,
        ]);
    }

    /// <summary>Hands the last command the data that it still needs, and answers what is left.</summary>
    ReadOnlySpan<byte> PassOn(ReadOnlySpan<byte> file)
    {
        var data = file[..Math.Min(file.Length, dataLeft)];
        dataLeft -= data.Length;
        Run(data);
        return file[data.Length..];
    }

    void Run(ReadOnlySpan<byte> bytes)
    {
        if (last == PatchCmds.PatFile)
            patching.Start();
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
