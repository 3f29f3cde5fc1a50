using System.Diagnostics;

namespace Ulvar;

public static partial class Utils
{
    /// <summary>An error with a text for the developer who caused it.</summary>
    public sealed class UlvarException(string str) : Exception(str)
    {
        public string Text => Message;

        /// <summary>Writes an error to the debugger, together with the build in which it happened.</summary>
        public static void ExceptionMsg(string msg)
        {
            var version = GetProductVersion(out var timeStamp);
            Trace.WriteLine($"\nError\n\n{msg}\n\nVersion\t= {version}\nBuilt\t= {timeStamp}\n");
        }
    }
}
