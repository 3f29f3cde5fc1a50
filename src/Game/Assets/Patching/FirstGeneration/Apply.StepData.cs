namespace LibPatchApply;

public sealed partial class Apply
{
    /// <summary>What the applier wants of its owner.</summary>
    public enum StepCmds
    {
        /// <summary>Bring the file, once, and hand it over as <see cref="StepData.Data"/>.</summary>
        AsyncDownloadFile = 0,

        /// <summary>Take the next step.</summary>
        Working = 1,

        Done = 2,
        Error = 3,

        /// <summary>Take the next step; all files to come are known now.</summary>
        PreloadFiles = 4,
    }

    /// <summary>How far the applier has come. It shares this with its owner.</summary>
    public sealed class StepData
    {
        byte[]? data;

        public StepCmds Cmd { get; internal set; } = StepCmds.Working;

        /// <summary>What ended the work; none if it went well.</summary>
        public Exception? Excep { get; internal set; }

        /// <summary>The file that was asked for last, below the root of all patches.</summary>
        public string Filename { get; internal set; } = "";

        public string[] PreloadFilenames { get; internal set; } = [];

        // Commands that are carried out, and how many there are: in the whole set, and in the last file.
        public int CmdCountCur { get; internal set; }

        public int CmdCountMax { get; internal set; }

        public int FileCmdCountCur { get; internal set; }

        public int FileCmdCountMax { get; internal set; }

        public DateTime StartTime { get; } = WallClock.UtcNow;

        /// <summary>From the start to the last step.</summary>
        public TimeSpan TotTime { get; internal set; }

        /// <summary>What it has taken to make files from old ones.</summary>
        public TimeSpan PatTime { get; internal set; }

        /// <summary>What unpacking has taken.</summary>
        public TimeSpan UnpTime { get; internal set; }

        /// <summary>The file that was asked for.</summary>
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
