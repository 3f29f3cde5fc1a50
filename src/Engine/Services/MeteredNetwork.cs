using Tmds.DBus.Protocol;

namespace Vaskel;

/// <summary>Whether the network costs by the byte, as a phone's does. On Linux desktops NetworkManager knows.</summary>
public static class MeteredNetwork
{
    const string Manager = "org.freedesktop.NetworkManager";

    // What it answers; others are for networks that cost nothing, and for those of which nobody knows.
    const uint Yes = 1;
    const uint Probably = 3;

    static readonly (string, string, string) manager = (
        Manager,
        "/org/freedesktop/NetworkManager",
        "org.freedesktop.DBus.Properties"
    );

    /// <summary>Where the system's services listen; none where the system has no such bus.</summary>
    public static string? Address { get; set; } = OperatingSystem.IsLinux() ? DBusAddress.System : null;

    /// <summary>Asks anew, since the player may have changed the network. False where nobody knows.</summary>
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
