using System.Net;
using Patch2;
using Vaskel.Content;

namespace Vaskel.Tests.Assets;

/// <summary>Patch sets on a web server of this machine, and the packs that are updated from it.</summary>
sealed class PatchNetwork : IDisposable
{
    const string Project = "Vaskel1";
    const string Platform = "Windows";
    const string Pack = "common";

    readonly string folder = Directory.CreateTempSubdirectory("patches").FullName;
    readonly LocalServer server;
    readonly Engine engine = new();

    public PatchNetwork() => server = new LocalServer(Answer);

    /// <summary>Changes a file on its way: gets the response, the file's path and its bytes.</summary>
    public Action<HttpListenerResponse, string, byte[]> Serve { get; set; } =
        (response, _, bytes) => response.Close(bytes, willBlock: true);

    public string Address => server.Address;

    /// <summary>Runs a frame that gives the network plenty of time, so that a slow machine needs no more of them.</summary>
    public void Step() => engine.Step(Time.LargestFrame);

    public string Sets => $"{folder}/sets";

    public bool WholeFiles { get; set; }

    public int BytesAFrame { get; set; } = int.MaxValue;

    /// <summary>The folder of the packs that are updated.</summary>
    public string Packs { get; set; } = "";

    public string Installed => $"{Packs}/{Pack}";

    /// <summary>Whether the server sends the rest of a file to whoever has its beginning.</summary>
    public bool KnowsRanges { get; set; } = true;

    public List<string> Requests { get; } = [];

    public void Dispose()
    {
        engine.Dispose();
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Makes a version of the pack from its files.</summary>
    public PackVersion Version(string id, params (string Path, byte[] Content)[] files)
    {
        var version = new PackVersion(id, $"{folder}/versions/{id}");
        foreach (var (path, content) in files)
            SafeFile.Write($"{version.Folder}/{path}", content);
        return version;
    }

    public void Publish(PackVersion from, PackVersion to) => PatchSet.Write(Sets, Project, Platform, Pack, from, to);

    public PackedFiles SetFiles(string from, string to, int fileLength = 1 << 20, int fragmentLength = 1 << 20) =>
        new($"{Sets}/{Apply.VersionBaseFolder(Project, Platform, from, to, Pack)}")
        {
            FileLength = fileLength,
            FragmentLength = fragmentLength,
        };

    public Apply.ApplyInfo Want(string version) =>
        new()
        {
            ProjectName = Project,
            PlatformName = Platform,
            WholeFiles = WholeFiles,
            ApplySets =
            {
                new()
                {
                    PatchDataSrcPath = server.Address,
                    PatchDataFolder = Pack,
                    NewVersionPath = Packs,
                    NewVersionId = version,
                    UnpackChunkSize = BytesAFrame,
                    FileCopyChunkSize = BytesAFrame,
                },
            },
        };

    /// <summary>Brings the pack to a version, and answers what went wrong.</summary>
    public Exception? Update(string version, Action? eachFrame = null)
    {
        using var applier = new Apply();
        var info = Want(version);
        Run(applier.DoGetHeaders(info), eachFrame);
        if (!Apply.ResultError)
            Run(applier.DoApplyPatch(info), eachFrame);
        return Apply.ResultException;
    }

    public void Run(System.Collections.IEnumerator phase, Action? eachFrame = null)
    {
        var running = AssetManager.Instance.StartCoroutine(phase);
        for (var frame = 0; !running.Finished; frame++)
        {
            Assert.True(frame < 100_000, "The update does not end");
            eachFrame?.Invoke();
            Step();
        }
    }

    /// <summary>Checks that the pack is exactly this version, and says so.</summary>
    public void AssertInstalled(PackVersion version)
    {
        Assert.Equal(version.Id, Apply.GetInstalledVersion(Want(version.Id).ApplySets[0]));
        Assert.Equal(Contents(version.Folder), Contents(Installed));
    }

    static Dictionary<string, string> Contents(string folder) =>
        Directory.Exists(folder)
            ? Directory
                .GetFiles(folder, "*", SearchOption.AllDirectories)
                .Where(file => Path.GetFileName(file) is not ("_pver_.ver" or "_full_.ver"))
                .ToDictionary(
                    file => Path.GetRelativePath(folder, file),
                    file => Convert.ToHexString(File.ReadAllBytes(file))
                )
            : [];

    void Answer(HttpListenerContext request)
    {
        var path = request.Request.Url!.AbsolutePath;
        lock (Requests)
            Requests.Add(path);
        if (!File.Exists(Sets + path))
        {
            request.Response.StatusCode = 404;
            return;
        }
        var bytes = File.ReadAllBytes(Sets + path);
        if (KnowsRanges && request.Request.Headers["Range"] is { } range)
        {
            bytes = bytes[int.Parse(range["bytes=".Length..^1])..];
            request.Response.StatusCode = 206;
        }
        Serve(request.Response, path, bytes);
    }
}
