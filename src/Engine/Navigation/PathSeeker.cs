namespace Vaskel;

/// <summary>Finds paths for its character. The answer comes in a later frame.</summary>
public sealed class PathSeeker : ScriptComponent
{
    // When a whole camp is alarmed at once, its searches are spread over a few frames.
    const int MostSearchesAFrame = 8;

    static int searches,
        searchFrame;

    Vector3 from,
        to;

    NavigationPath spare = new();

    static PathSeeker() => Engine.Ended += static () => searchFrame = 0;

    /// <summary>Called with every path found. A path without points means that there is nothing to walk on.</summary>
    [NotAuthored]
    public Action<NavigationPath>? pathCompleted;

    public bool IsSearching { get; private set; }

    /// <summary>The last path found. It stays unchanged until the search after the next.</summary>
    public NavigationPath? Path { get; private set; }

    /// <summary>Begins a search. One that is still running is abandoned.</summary>
    public void Search(Vector3 start, Vector3 end)
    {
        (from, to) = (start, end);
        IsSearching = true;
    }

    protected internal override void OnFrame()
    {
        if (!IsSearching || !MaySearch())
            return;
        IsSearching = false;
        var path = spare;
        spare = Path ?? new NavigationPath();
        path.Clear();
        Navigation.Mesh?.FindPath(from, to, path);
        if (Get<PathFunnel>() is { Enabled: true })
            path.Straighten();
        Path = path;
        pathCompleted?.Invoke(path);
    }

    static bool MaySearch()
    {
        if (searchFrame != Time.FrameCount)
            (searchFrame, searches) = (Time.FrameCount, 0);
        return searches++ < MostSearchesAFrame;
    }
}
