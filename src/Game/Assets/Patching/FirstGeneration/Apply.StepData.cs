namespace LibPatchApply;

public sealed partial class Apply
{
    /// <summary>What the applier wants its owner to do.</summary>
    public enum StepCmds
    {
        /// <summary>Fetch the file, once, and pass it in as <see cref="StepData.Data"/>.</summary>
        AsyncDownloadFile = 0,

        /// <summary>Take the next step.</summary>
        Working = 1,

        Done = 2,
        Error = 3,

        /// <summary>Take the next step; all remaining files are known now.</summary>
        PreloadFiles = 4,
    }

    /// <summary>The applier's progress, shared with its owner.</summary>
    public sealed class StepData
    {
        byte[]? data;

        public StepCmds Cmd { get; internal set; } = StepCmds.Working;

        /// <summary>What ended the work; null if it succeeded.</summary>
        public Exception? Excep { get; internal set; }

        /// <summary>The last requested file, relative to the root of all patches.</summary>
        public string Filename { get; internal set; } = "";

        public string[] PreloadFilenames { get; internal set; } = [];

        // The executed commands and their total, for the whole set and for the last file.
        public int CmdCountCur { get; internal set; }

        public int CmdCountMax { get; internal set; }

        public int FileCmdCountCur { get; internal set; }

        public int FileCmdCountMax { get; internal set; }

        public DateTime StartTime { get; } = WallClock.UtcNow;

        /// <summary>From the start to the last step.</summary>
        public TimeSpan TotTime { get; internal set; }

        /// <summary>The time spent making files from old ones.</summary>
        public TimeSpan PatTime { get; internal set; }

        /// <summary>The time spent unpacking.</summary>
        public TimeSpan UnpTime { get; internal set; }

        /// <summary>The requested file.</summary>
        public byte[]? Data
        {
            get => data;
            set
            {
                data = value;
                Cmd = StepCmds.Working;
            }
        }
    }
}
