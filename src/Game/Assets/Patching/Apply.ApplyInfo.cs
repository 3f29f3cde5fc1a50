namespace Patch2;

public sealed partial class Apply
{
    /// <summary>The task for one run of the applier.</summary>
    public sealed class ApplyInfo
    {
        public List<ApplySet> ApplySets = []; // one for each pack, in order
        public string ProjectName = "";
        public string PlatformName = "";

        public bool WholeFiles; // whether files have to arrive whole before they are passed on

        /// <summary>Receives the overall progress, from 0 to 1, under the name "Apply".</summary>
        public Action<string, float>? CbProgress;

        /// <summary>Receives the download size in bytes of each pack that needs an update.</summary>
        public Action<string, int>? CbHeader;
    }
}
