using System.Globalization;
using System.Reflection;

namespace Ulvar;

// Which program this is.
public static partial class Utils
{
    static readonly AssemblyName program = (Assembly.GetEntryAssembly() ?? typeof(Utils).Assembly).GetName();

    public static string GetProductName() => program.Name!;

    /// <summary>Names this installation of the game.</summary>
    public static string DeviceUniqueIdentifier() => SystemFacts.UniqueId;

    /// <param name="timeStamp">
    /// When it was built, if the version says so: its third number counts days since 2000, its fourth pairs of seconds.
    /// </param>
    public static string GetProductVersion(out string timeStamp)
    {
        var version = program.Version!;
        var built = new DateTime(2000, 1, 1).AddDays(version.Build).AddSeconds(version.Revision * 2);
        timeStamp = built.ToString(CultureInfo.InvariantCulture);
        return version.ToString();
    }
}
