using Tmds.DBus.Protocol;

namespace Vaskel.Tests.Assets;

/// <summary>Stands for the system's service of that name, on the bus that the test has.</summary>
sealed class NetworkManager : IPathMethodHandler, IDisposable
{
    readonly DBusConnection bus = new(SessionBus.Address!);
    readonly uint metered;

    NetworkManager(uint metered) => this.metered = metered;

    public string Path => "/org/freedesktop/NetworkManager";

    public bool HandlesChildPaths => false;

    /// <summary>It answers on threads of its own, also while the test's waits.</summary>
    public static Task<NetworkManager> Start(uint metered) =>
        Task.Run(async () =>
        {
            var manager = new NetworkManager(metered);
            await manager.bus.ConnectAsync();
            manager.bus.AddMethodHandler(manager);
            await manager.bus.RequestNameAsync("org.freedesktop.NetworkManager");
            (MeteredNetwork.IsKnown, MeteredNetwork.Address) = (true, SessionBus.Address!);
            await Task.Yield(); // else the test would go on in the thread that reads from the bus
            return manager;
        });

    public ValueTask HandleMethodAsync(MethodContext context)
    {
        using var writer = context.CreateReplyWriter("v");
        writer.WriteVariantUInt32(metered);
        context.Reply(writer.CreateMessage());
        return default;
    }

    public void Dispose()
    {
        MeteredNetwork.IsKnown = false;
        bus.Dispose();
    }
}
