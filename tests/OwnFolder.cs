using System.Runtime.CompilerServices;

namespace Vaskel.Tests;

/// <summary>
/// Gives each test run a folder of its own for what the game saves, and leaves the player's alone, and his desktop too.
/// </summary>
static class OwnFolder
{
    [ModuleInitializer]
    internal static void Set()
    {
        var folder = Directory.CreateTempSubdirectory("vaskel-tests-").FullName;
        Folders.Persistent = folder;
        SessionBus.Address = null;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(folder, recursive: true);
    }
}
