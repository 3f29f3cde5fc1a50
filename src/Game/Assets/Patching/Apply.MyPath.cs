namespace Patch2;

public sealed partial class Apply
{
    /// <summary>Paths and addresses with forward slashes, whichever system they come from.</summary>
    public static class MyPath
    {
        const string ServerMark = @"\\"; // before a machine's name; stays as Windows needs it

        public static string MakePath(string path)
        {
            if (!path.StartsWith(ServerMark, StringComparison.Ordinal))
                return AssetManager.FixPath(path);
            var kept = Math.Max(ServerMark.Length, path.IndexOf('\\', ServerMark.Length) + 1);
            return path[..kept] + AssetManager.FixPath(path[kept..]);
        }

        /// <summary>The path below the root; unchanged if it begins with a slash.</summary>
        public static string MakeAbsPath(string root, string path) =>
            MakePath(path is ['/' or '\\', ..] ? path : EnsureEndSeparator(root) + path);

        /// <summary>An empty path stays empty.</summary>
        public static string EnsureEndSeparator(string path) => path is "" or [.., '/' or '\\'] ? path : $"{path}/";
    }
}
