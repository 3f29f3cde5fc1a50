using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;

namespace Patch2;

/// <summary>Executes the commands of one patch set on a pack. They arrive in pieces that may end anywhere.</summary>
/// <param name="streamLength">The length of all commands together; none may claim more.</param>
sealed partial class PatchCommands(PackUpdate pack, long streamLength) : IDisposable
{
    // Yielded by steps that can't continue.
    const bool NeedsInput = true;
    const bool NeedsTime = false;

    readonly byte[] field = new byte[1 << 16];
    readonly string[] folders = ["", ""]; // for a command's new and old path; each stays until it is changed
    readonly string[] paths = ["", ""];
    IEnumerator<bool>? steps;
    Apply.ByteQueue input = null!;
    long unread = streamLength;
    int gathered;
    int? pathWord;

    /// <summary>Whether the set has ended, and nothing has begun since.</summary>
    public bool IsComplete { get; private set; }

    /// <summary>Whether to refuse deltas that don't contain the hash of the resulting file.</summary>
    public bool NeedsHashes { get; init; }

    /// <summary>How many bytes may still be copied from old files in this frame.</summary>
    public int CopyLeft { get; set; }

    /// <summary>Consumes everything in the buffer. False if there was too much to copy for this frame.</summary>
    /// <exception cref="InvalidDataException">The commands make no sense, or don't fit the pack.</exception>
    public bool Run(Apply.ByteQueue input)
    {
        this.input = input;
        steps ??= CarryOutAll();
        return steps.MoveNext() && steps.Current == NeedsInput;
    }

    public void Dispose() => steps?.Dispose();

    IEnumerator<bool> CarryOutAll()
    {
        while (true)
        {
            while (!Gather(sizeof(byte)))
                yield return NeedsInput;
            var command = (Apply.CmdTypes)field[0];
            IsComplete = command == Apply.CmdTypes.AllDone;
            if (IsComplete)
                continue;
            while (!Gather(sizeof(ushort)))
                yield return NeedsInput;
            var count = command is Apply.CmdTypes.PatFile3 or > Apply.CmdTypes.AllDone ? 0 : ReadUInt16();
            for (; count > 0; count--)
            {
                while (!ReadPath(0))
                    yield return NeedsInput;
                while (command is Apply.CmdTypes.MovFile or Apply.CmdTypes.DupFile && !ReadPath(1))
                    yield return NeedsInput;
                using var data = CarryOut(command);
                while (data?.MoveNext() == true)
                    yield return data.Current;
            }
        }
    }

    /// <summary>Returns the remaining steps if the command has data.</summary>
    IEnumerator<bool>? CarryOut(Apply.CmdTypes command)
    {
        var (path, oldPath) = (paths[0], paths[1]);
        switch (command)
        {
            case Apply.CmdTypes.MovFile:
                pack.Move(path, oldPath);
                return null;
            case Apply.CmdTypes.DelFile:
                pack.Delete(path);
                return null;
            case Apply.CmdTypes.DupFile:
                pack.Duplicate(path, oldPath);
                return null;
            case Apply.CmdTypes.DelFold:
                pack.DeleteFolder(folders[0]);
                return null;
            case Apply.CmdTypes.AddFold:
                pack.CreateFolder(folders[0]);
                return null;
            case Apply.CmdTypes.AddFile:
                return AddFile(path);
            case Apply.CmdTypes.PatFile1:
                return MakeAnew(path);
            default:
                return WriteOver(path);
        }
    }

    IEnumerator<bool> AddFile(string path)
    {
        while (!Gather(sizeof(int)))
            yield return NeedsInput;
        var left = TakeLength();
        pack.TakeRoom(left);
        using var file = pack.Create(path);
        while (!Write(file, ref left))
            yield return NeedsInput;
    }

    IEnumerator<bool> WriteOver(string path)
    {
        while (!Gather(sizeof(int)))
            yield return NeedsInput;
        var end = unread - TakeLength();
        using var file = pack.OpenToChange(path);
        while (unread > end)
        {
            while (!Gather(sizeof(int) + sizeof(ushort)))
                yield return NeedsInput;
            var place = BinaryPrimitives.ReadInt32LittleEndian(field);
            long left = BinaryPrimitives.ReadUInt16LittleEndian(field.AsSpan(sizeof(int))) + 1;
            if (left > unread - end || place < 0 || place > file.Length)
                throw new InvalidDataException($"{path} can't be changed at {place}");
            file.Position = place;
            while (!Write(file, ref left))
                yield return NeedsInput;
        }
    }

    /// <summary>Reads folders and a name, each as a length and its text. False until the name is complete.</summary>
    bool ReadPath(int slot)
    {
        while (true)
        {
            if (pathWord == null)
            {
                if (!Gather(sizeof(ushort)))
                    return false;
                pathWord = ReadUInt16();
            }
            var length = pathWord.Value & ~Apply.FolderBit;
            if (!Gather(length))
                return false;
            if (length % sizeof(char) != 0)
                throw new InvalidDataException("Half a character is missing in a path");
            var path = PackPath.Of(Encoding.Unicode.GetString(field, 0, length));
            var isFolder = (pathWord & Apply.FolderBit) != 0;
            pathWord = null;
            if (isFolder)
            {
                folders[slot] = path;
                continue;
            }
            paths[slot] = PackPath.Join(folders[slot], path);
            return true;
        }
    }

    /// <summary>Collects the next bytes at the start of <see cref="field"/>. False until all have arrived.</summary>
    bool Gather(int count)
    {
        var taken = input.Queued[..Math.Min(input.QueuedLength, count - gathered)];
        taken.CopyTo(field.AsSpan(gathered));
        gathered += taken.Length;
        Took(taken.Length);
        if (gathered < count)
            return false;
        gathered = 0;
        return true;
    }

    /// <summary>Writes the next bytes to a file. False until all have been written.</summary>
    bool Write(FileStream file, ref long left, IncrementalHash? hash = null)
    {
        var taken = input.Queued[..(int)Math.Min(input.QueuedLength, left)];
        file.Write(taken);
        hash?.AppendData(taken);
        left -= taken.Length;
        Took(taken.Length);
        return left == 0;
    }

    void Took(int count)
    {
        input.Dequeue(count);
        unread -= count;
    }

    ushort ReadUInt16() => BinaryPrimitives.ReadUInt16LittleEndian(field);

    /// <summary>Reads the length of a command's data, before any of the data.</summary>
    long TakeLength()
    {
        var length = BinaryPrimitives.ReadInt32LittleEndian(field);
        return length >= 0 && length <= unread
            ? length
            : throw new InvalidDataException($"A command claims {length} bytes, but only {unread} are left");
    }
}
