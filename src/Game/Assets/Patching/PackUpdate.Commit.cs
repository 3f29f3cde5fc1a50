namespace Patch2;

// The change from one version to the next. First a list of the unchanged files is written. From then on the new version
// counts, and every step can be repeated: move the unchanged files over, delete the old folder, put the new one in its
// place, delete the list.
public sealed partial class PackUpdate
{
    // Marks a pack whose contents don't match its version: only a full set can update it.
    const string DistrustMark = "_full_.ver";

    const int FlushesAtOnce = 4;

    public void WriteVersion(string version) => File.WriteAllText(Staged(VersionFile), version);

    /// <summary>
    /// Writes everything new to the disk, so that not even a power cut can undo it. This may take long, so any thread
    /// may call it.
    /// </summary>
    public void Flush()
    {
        // In parallel, because the disk handles simultaneous flushes together.
        var files = Directory.EnumerateFiles(staged, "*", SearchOption.AllDirectories);
        var options = new ParallelOptions { MaxDegreeOfParallelism = FlushesAtOnce };
        Parallel.ForEachAsync(files, options, FlushFile).GetAwaiter().GetResult();

        static ValueTask FlushFile(string file, CancellationToken _)
        {
            using var handle = File.OpenHandle(file, FileMode.Open, FileAccess.ReadWrite);
            RandomAccess.FlushToDisk(handle);
            return ValueTask.CompletedTask;
        }
    }

    /// <summary>
    /// Replaces the current version with the new one, after <see cref="Flush"/>, in steps that the caller runs. If
    /// interrupted, the pack is still whole: unchanged before the first step, and new after <see cref="Finish"/>.
    /// </summary>
    public IEnumerable<Action> Commit()
    {
        CheckPlaces();
        yield return WriteMoves;
        foreach (var step in StepsToFinish(folder))
            yield return step;
    }

    /// <summary>Finishes an interrupted change. Call this before reading a pack.</summary>
    public static void Finish(string folder)
    {
        if (!File.Exists(MovesBeside(folder)))
            return;
        using var turn = PackLock.TryTake(folder);
        if (turn == null)
            return; // whoever has the lock is finishing it
        FinishOrGiveUp(folder);
    }

    public static bool HasVersion(string folder) => File.Exists($"{folder}/{VersionFile}");

    /// <summary>Makes the pack count as not installed, so that the next update downloads all of it.</summary>
    public static void DropVersion(string folder)
    {
        Log.Warning($"[PATCH] {folder} is damaged, so the pack is fetched anew");
        try
        {
            PatientFile.Delete($"{folder}/{VersionFile}");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"[PATCH] {folder} stays as it is: {error.Message}");
        }
    }

    /// <summary>Whether the current version turned out not to match its contents.</summary>
    public static bool IsDistrusted(string folder) => File.Exists($"{folder}/{DistrustMark}");

    public void Distrust()
    {
        try
        {
            if (Directory.Exists(folder))
                File.Create($"{folder}/{DistrustMark}").Dispose();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"[PATCH] The next update of {folder} tries the same set again: {error.Message}");
        }
    }

    /// <summary>
    /// While the change can still be undone, rejects a version in which a file and a folder share a name, or with a
    /// name that the disk refuses.
    /// </summary>
    void CheckPlaces()
    {
        foreach (var to in kept.Keys)
            Directory.CreateDirectory(Path.GetDirectoryName($"{staged}/{to}")!);
        if (kept.Keys.FirstOrDefault(to => Path.Exists($"{staged}/{to}")) is { } taken)
            throw new InvalidDataException($"The pack has two things called {taken}");
        foreach (var (to, _) in kept.Where(move => move.Key != move.Value))
            File.Create($"{staged}/{to}", 1, FileOptions.DeleteOnClose).Dispose();
    }

    void WriteMoves()
    {
        var moves = new MemoryStream();
        using (var writer = new BinaryWriter(moves))
        {
            foreach (var (to, from) in kept)
            {
                writer.Write(from);
                writer.Write(to);
            }
        }
        SafeFile.Write(MovesBeside(folder), moves.ToArray());
    }

    /// <summary>Deletes a pack whose change can't be finished, so that the next update brings a full set.</summary>
    static void FinishOrGiveUp(string folder)
    {
        try
        {
            foreach (var step in StepsToFinish(folder))
                step();
        }
        catch (IOException error) when (error is not HeldFileException) // otherwise it continues once the file is free
        {
            Log.Error(
                $"[PATCH] The update of {folder} can't be finished, so the pack is fetched anew: {error.Message}"
            );
            PatientFile.DeleteFolder(folder);
            PatientFile.Delete(MovesBeside(folder));
        }
    }

    static IEnumerable<Action> StepsToFinish(string folder)
    {
        var moves = MovesBeside(folder);
        if (!File.Exists(moves))
            yield break;
        var staged = StagedBeside(folder);
        if (Directory.Exists(staged)) // otherwise it has already replaced the old one
        {
            if (File.Exists($"{folder}/{VersionFile}"))
                yield return () => PatientFile.Delete($"{folder}/{VersionFile}");
            foreach (var (from, to) in ReadMoves(moves).ToArray())
            {
                if (File.Exists($"{folder}/{from}"))
                    yield return () => MoveOver($"{folder}/{from}", $"{staged}/{to}");
            }
            yield return () => PatientFile.DeleteFolder(folder);
            yield return () => PatientFile.MoveFolder(staged, folder);
        }
        if (Directory.Exists(ArrivedBeside(folder)))
            yield return () => PatientFile.DeleteFolder(ArrivedBeside(folder));
        yield return () => PatientFile.Delete(moves);
    }

    static IEnumerable<(string From, string To)> ReadMoves(string file)
    {
        using var reader = new BinaryReader(PatientFile.Open(file));
        while (reader.BaseStream.Position < reader.BaseStream.Length)
            yield return (reader.ReadString(), reader.ReadString());
    }

    static void MoveOver(string from, string to)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(to)!);
        PatientFile.Move(from, to, overwrite: true);
    }

    static string StagedBeside(string folder) => $"{folder}.new";

    static string MovesBeside(string folder) => $"{folder}.moves";
}
