using System.Runtime.InteropServices;
using System.Runtime.InteropServices.Marshalling;
using Tmds.DBus.Protocol;

namespace Vaskel;

/// <summary>
/// Whether the network charges by the byte, as a phone's does. NetworkManager knows it on Linux, and Windows itself.
/// macOS has no plain call or command for it, only a callback in Objective-C, so nobody is asked there.
/// </summary>
public static partial class MeteredNetwork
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

    /// <summary>Whether there is anybody to ask.</summary>
    public static bool IsKnown { get; set; } = OperatingSystem.IsLinux() || OperatingSystem.IsWindows();

    /// <summary>The address of Linux's system bus.</summary>
    public static string Address { get; set; } = DBusAddress.System ?? "";

    /// <summary>Asks every time, since the player may have changed the network. False if unknown.</summary>
    public static async Task<bool> IsInUse()
    {
        if (!IsKnown)
            return false;
        try
        {
            if (OperatingSystem.IsWindows())
                return AskWindows();
            using var bus = new DBusConnection(Address);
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

    static bool AskWindows()
    {
        const int InThisProcess = 1;
        const int InService = 4; // where Windows has it; Wine has it in the process
        const uint Fixed = 2; // a sum for so many bytes
        const uint Variable = 4;
        const uint Roaming = 0x40000;
        Marshal.ThrowExceptionForHR(
            CoCreateInstance(
                new Guid("dcb00c01-570f-4a9b-8d69-199fdba5723b"),
                0,
                InThisProcess | InService,
                typeof(INetworkCostManager).GUID,
                out var manager
            )
        );
        manager.GetCost(out var cost, 0);
        return (cost & (Fixed | Variable | Roaming)) != 0;
    }

    [LibraryImport("ole32")]
    private static partial int CoCreateInstance(
        in Guid kind,
        nint outer,
        int place,
        in Guid wanted,
        out INetworkCostManager made
    );

    [GeneratedComInterface, Guid("dcb00008-570f-4a9b-8d69-199fdba5723b")]
    internal partial interface INetworkCostManager
    {
        /// <param name="address">Of another machine; 0 for the way to the internet.</param>
        void GetCost(out uint cost, nint address);
    }
}
