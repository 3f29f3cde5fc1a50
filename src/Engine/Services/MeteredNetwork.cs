using Tmds.DBus.Protocol;

namespace Vaskel;

/// <summary>Whether the network charges by the byte, as a phone's does. On Linux, NetworkManager knows.</summary>
public static class MeteredNetwork
{
    const string Manager = "org.freedesktop.NetworkManager";

    // Its answers for metered networks; the others mean that the network is free or that nothing is known.
    const uint Yes = 1;
    const uint Probably = 3;

    static readonly (string, string, string) manager = (
        Manager,
        "/org/freedesktop/NetworkManager",
        "org.freedesktop.DBus.Properties"
    );

    /// <summary>The address of the system bus; null if there is none.</summary>
    public static string? Address { get; set; } = OperatingSystem.IsLinux() ? DBusAddress.System : null;

    /// <summary>Asks every time, since the player may have changed the network. False if unknown.</summary>
    public static async Task<bool> IsInUse()
    {
        if (Address is not { Length: > 0 } address)
            return false;
        try
        {
            using var bus = new DBusConnection(address);
            await bus.ConnectAsync();
            var answer = await bus.Call(
                manager,
                "Get",
                "ss",
                static (ref writer) =>
                {
                    writer.WriteString(Manager);
                    writer.WriteString("Metered");
                },
                static reader => reader.ReadVariantValue().GetUInt32()
            );
            return answer is Yes or Probably;
        }
        catch (Exception error)
        {
            Log.Info($"[NETWORK] Nobody says whether it costs by the byte: {error.Message}");
            return false;
        }
    }
}
