/*
 * Applies a delta as a resumable iterator that pauses whenever queued input or the frame's copy
 * allowance runs out. MakeAnew reads the header, then lets CopyOld or AddNew append each part to a
 * file set aside, while both feed one running hash. The target path is replaced only after the
 * length and hash checks pass.
 */
using System.Buffers.Binary;
using System.Security.Cryptography;

namespace Patch2;

sealed partial class PatchCommands
{
    /// <summary>Rebuilds a file from parts of its old content and new data.</summary>
    IEnumerator<bool> MakeAnew(string path)
    {
        while (!Gather(sizeof(int)))
            yield return NeedsInput;
        // Since unread counts down, the delta ends when it has fallen to this value: with 1000
        // unread and a length of 300, at 700.
        var end = unread - TakeLength();
        while (!Gather(DeltaFormat.HeaderLength))
            yield return NeedsInput;
        // Copied because later Gather calls overwrite field.
        var expected = DeltaFormat.HashIn(field.AsSpan(0, DeltaFormat.HeaderLength)).ToArray();
        if (NeedsHashes && expected.Length == 0)
            throw new InvalidDataException($"The delta for {path} is none, or of an unknown kind");
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA1);
        // Both streams must be closed before PutInPlace moves the new file, possibly over the old
        // one.
        using (var old = pack.OpenToRead(path))
        using (var file = pack.CreateAside())
        {
            while (unread > end)
            {
                while (!Gather(sizeof(byte)))
                    yield return NeedsInput;
                using var part = field[0] switch
                {
                    DeltaFormat.Copy => CopyOld(old, file, hash),
                    DeltaFormat.Data => AddNew(file, hash, end),
                    _ => null,
                };
                while (part?.MoveNext() == true)
                    yield return part.Current;
            }
        }
        // Gathering a part's fields doesn't stop at end, so unread can drop below it.
        if (unread != end)
            throw new InvalidDataException($"The delta for {path} is cut off");
        if (expected.Length > 0 && !hash.GetHashAndReset().AsSpan().SequenceEqual(expected))
            throw new InvalidDataException($"{path} is not what its delta should make of it");
        pack.PutInPlace(path);
    }

    IEnumerator<bool> CopyOld(FileStream old, FileStream file, IncrementalHash hash)
    {
        while (!Gather(2 * sizeof(long)))
            yield return NeedsInput;
        var from = BinaryPrimitives.ReadInt64LittleEndian(field);
        var left = BinaryPrimitives.ReadInt64LittleEndian(field.AsSpan(sizeof(long)));
        // Subtracting avoids the overflow that from + left could cause. With 100 old bytes and
        // left 40, from may be at most 60.
        if (from < 0 || left < 0 || from > old.Length - left)
            throw new InvalidDataException($"A delta wants more than {old.Name} has");
        pack.TakeRoom(left);
        old.Position = from;
        while (left > 0)
        {
            // Checked once per piece, so each resumption copies at least one, and CopyLeft can go
            // negative by less than field's length.
            if (CopyLeft <= 0)
                yield return NeedsTime;
            var piece = field.AsSpan(0, (int)Math.Min(left, field.Length));
            old.ReadExactly(piece);
            file.Write(piece);
            hash.AppendData(piece);
            left -= piece.Length;
            CopyLeft -= piece.Length;
        }
    }

    IEnumerator<bool> AddNew(FileStream file, IncrementalHash hash, long end)
    {
        while (!Gather(sizeof(long)))
            yield return NeedsInput;
        var left = BinaryPrimitives.ReadInt64LittleEndian(field);
        // Keeps the data from running into the next command.
        if (left < 0 || left > unread - end)
            throw new InvalidDataException($"A delta claims {left} bytes of data, more than it has");
        pack.TakeRoom(left);
        while (!Write(file, ref left, hash))
            yield return NeedsInput;
    }
}
