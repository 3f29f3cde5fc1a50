namespace Vaskel.Tests;

/// <summary>An empty save folder, as a new player has it, until this is disposed.</summary>
sealed class FreshSaves : IDisposable
{
    readonly string before = Folders.Persistent;

    public FreshSaves() => Folders.Persistent = Path.Combine(before, Path.GetRandomFileName());

    public void Dispose() => Folders.Persistent = before;
}
