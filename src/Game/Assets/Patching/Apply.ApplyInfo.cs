namespace Patch2;

public sealed partial class Apply
{
    /// <summary>What one run of the applier is to do.</summary>
    public sealed class ApplyInfo
    {
        public List<ApplySet> ApplySets = []; // one for each pack, in their order
        public string ProjectName = "";
        public string PlatformName = "";

        public bool WholeFiles; // have to arrive before any of them is passed on

        /// <summary>Hears of the overall progress, from 0 to 1, under the name "Apply".</summary>
        public Action<string, float>? CbProgress;

        /// <summary>Hears how many bytes each pack that needs an update will download.</summary>
        public Action<string, int>? CbHeader;
    }
}
