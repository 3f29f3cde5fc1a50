using System.Globalization;
using System.Reflection;

namespace Ulvar;

// Information about this program.
public static partial class Utils
{
    static readonly AssemblyName program = (Assembly.GetEntryAssembly() ?? typeof(Utils).Assembly).GetName();

    public static string GetProductName() => program.Name!;

    /// <summary>Identifies this installation of the game.</summary>
    public static string DeviceUniqueIdentifier() => SystemFacts.UniqueId;

    /// <param name="timeStamp">
    /// The build's time, if the version has it: the third number counts days since 2000, the fourth seconds in pairs.
    /// </param>
    public static string GetProductVersion(out string timeStamp)
    {
        var version = program.Version!;
        var built = new DateTime(2000, 1, 1).AddDays(version.Build).AddSeconds(version.Revision * 2);
        timeStamp = built.ToString(CultureInfo.InvariantCulture);
        return version.ToString();
    }
}
