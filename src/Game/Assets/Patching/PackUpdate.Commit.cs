namespace Patch2;

// The change from one version to the next. First a list of the files that stay is written; from then on the new version
// counts, and every step can be taken again: the files that stay move over, the old folder goes, the new one takes its
// place, the list goes.
public sealed partial class PackUpdate
{
    // In the folder of a pack that isn't what its version says: only a full set can update it.
    const string DistrustMark = "_full_.ver";

    const int FlushesAtOnce = 4;

    public void WriteVersion(string version) => File.WriteAllText(Staged(VersionFile), version);

    /// <summary>
    /// Brings everything new to the disk, so that not even a loss of power can take it back. It may take long, so any
    /// thread may call it.
    /// </summary>
    public void Flush()
    {
        // Side by side, because the disk serves flushes that wait together in one go.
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
    /// Puts the new version, once it is flushed, in the place of the present one, in steps for the caller to take. Wherever
    /// that is interrupted, the pack is whole: as it was before the first step, and new after <see cref="Finish"/>.
    /// </summary>
    public IEnumerable<Action> Commit()
    {
        CheckPlaces();
        yield return WriteMoves;
        foreach (var step in StepsToFinish(folder))
            yield return step;
    }

    /// <summary>Ends a change that was interrupted. Whoever reads a pack calls this first.</summary>
    public static void Finish(string folder)
    {
        if (!File.Exists(MovesBeside(folder)))
            return;
        using var turn = PackLock.TryTake(folder);
        if (turn == null)
            return; // whoever has the pack is finishing it
        FinishOrGiveUp(folder);
    }

    public static bool HasVersion(string folder) => File.Exists($"{folder}/{VersionFile}");

    /// <summary>From now on the pack counts as not installed, so the next update brings all of it.</summary>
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

    /// <summary>Whether the present version turned out to be other than it should be.</summary>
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
    /// While there is a way back, refuses a version that has both a file and a folder of one name, or a name that the disk
    /// won't take.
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

    /// <summary>A change that can't be finished leaves no pack at all, so that the next update brings a full set.</summary>
    static void FinishOrGiveUp(string folder)
    {
        try
        {
            foreach (var step in StepsToFinish(folder))
                step();
        }
        catch (IOException error) when (error is not HeldFileException) // else it goes on as soon as the file is free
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
        if (Directory.Exists(staged)) // else it has taken its place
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
