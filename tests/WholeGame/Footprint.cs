/*
 * Clears away garbage before it measures, so that two footprints differ by what is still held and
 * not by what merely waits to be collected.
 */
using System.Diagnostics;

namespace Vaskel.Tests;

/// <summary>What the game holds in memory at a moment.</summary>
sealed record Footprint(int Megabytes, int ManagedMegabytes, int Objects, int Materials, int Meshes, int Textures)
{
    public static Footprint Take()
    {
        // Finalizers may let go of further objects, which only a later collection can free, so one
        // round isn't enough.
        for (var round = 0; round < 3; round++)
        {
            GC.Collect();
            GC.WaitForPendingFinalizers();
        }
        using var process = Process.GetCurrentProcess();
        return new(
            (int)(process.PrivateMemorySize64 >> 20),
            (int)(GC.GetTotalMemory(forceFullCollection: true) >> 20),
            Count<Transform>(),
            Count<Material>(),
            Count<Mesh>(),
            Count<Texture>()
        );
    }

    static int Count<T>()
        where T : class => Find.Everything<T>().Count;
}
