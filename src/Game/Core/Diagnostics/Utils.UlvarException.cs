using System.Diagnostics;

namespace Ulvar;

public static partial class Utils
{
    /// <summary>An error whose text is meant for the developer who caused it.</summary>
    public sealed class UlvarException(string str) : Exception(str)
    {
        public string Text => Message;

        /// <summary>Writes an error to the debugger, with the build that it happened in.</summary>
        public static void ExceptionMsg(string msg)
        {
            var version = GetProductVersion(out var timeStamp);
            Trace.WriteLine($"\nError\n\n{msg}\n\nVersion\t= {version}\nBuilt\t= {timeStamp}\n");
        }
    }
}
