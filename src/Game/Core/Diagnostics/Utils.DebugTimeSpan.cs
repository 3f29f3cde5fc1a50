using System.Diagnostics;

namespace Ulvar;

public static partial class Utils
{
    /// <summary>Measures how long something takes, and logs it once for developers.</summary>
    public class DebugTimeSpan
    {
        /// <summary>If false, only spans with <c>alwaysLog</c> are logged.</summary>
        public static bool enableLogging = true;

        readonly string info;
        readonly Stopwatch stopWatch = Stopwatch.StartNew();
        bool logCalled;

        static DebugTimeSpan() => Engine.Ended += static () => enableLogging = true;

        public DebugTimeSpan(string str, bool alwaysLog = false)
        {
            info = str;
            logCalled = !enableLogging && !alwaysLog;
        }

        public void Log()
        {
            if (logCalled)
                return;
            logCalled = true;
            DoLog();
        }

        /// <summary>The time so far and what it is for. After this call, nothing more is logged.</summary>
        public string LogText()
        {
            logCalled = true;
            var time = stopWatch.Elapsed;
            return $"[{time.Minutes:00} : {time.Seconds:00} : {time.Milliseconds:000}] - {info}";
        }

        protected virtual void DoLog() => DebugLog.Info(LogText());
    }
}
