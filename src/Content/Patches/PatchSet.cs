using System.Security.Cryptography;

namespace Vaskel.Content;

/// <summary>
/// Makes patch sets: the files that a game downloads to bring a package from one version to another. A web server can
/// hand out a folder of them as it is.
/// </summary>
public static class PatchSet
{
    /// <param name="root">The folder of all sets.</param>
    /// <param name="from">What players have; <see cref="PackVersion.None"/> for players who have nothing.</param>
    public static void Write(
        string root,
        string project,
        string platform,
        string pack,
        PackVersion from,
        PackVersion to
    )
    {
        var folder = $"{root}/{Patch2.Apply.VersionBaseFolder(project, platform, from.Id, to.Id, pack)}";
        if (Directory.Exists(folder))
            Directory.Delete(folder, recursive: true);
        var files = new PackedFiles(folder);
        WriteCommands(new PatchCommandWriter(files), from, to);
        files.Finish();
    }

    static void WriteCommands(PatchCommandWriter commands, PackVersion from, PackVersion to)
    {
        var old = from.HashFiles();
        var next = to.HashFiles();
        var gone = old.Keys.Except(next.Keys).ToHashSet();
        var known = old.ToLookup(file => file.Value, file => file.Key);

        // Copies come first, while every old file is still unchanged.
        var moves = new List<(string To, string From)>();
        foreach (var path in next.Keys.Except(old.Keys).Where(path => known.Contains(next[path])))
        {
            if (known[next[path]].FirstOrDefault(gone.Remove) is { } moved)
                moves.Add((path, moved));
            else
                commands.DuplicateFile(path, known[next[path]].First());
        }
        foreach (var (path, moved) in moves)
            commands.MoveFile(path, moved);
        foreach (var path in gone)
            commands.DeleteFile(path);
        foreach (var path in next.Keys.Where(path => !known.Contains(next[path]) || IsChanged(path)))
            WriteContent(path);
        commands.End();

        bool IsChanged(string path) => old.TryGetValue(path, out var hash) && hash != next[path];

        void WriteContent(string path)
        {
            var content = to.Read(path);
            var delta = old.ContainsKey(path) ? Delta.Make(from.Read(path), content) : content;
            if (delta.Length < content.Length)
                commands.PatchFile(path, delta);
            else
                commands.AddFile(path, content);
        }
    }

    internal static string Hash(byte[] content) => Convert.ToHexString(SHA256.HashData(content));
}
