namespace LibPatchApply;

/// <summary>What the header of an applier's set says about its download; -1 until that is known.</summary>
public static class PatchHelper
{
    /// <summary>Includes the header.</summary>
    public static int NumPatchFiles(this Apply applier) => applier.Options.GetValueOrDefault("NumOutputFiles", -1);

    /// <summary>In bytes.</summary>
    public static int TotalDownloadSize(this Apply applier) =>
        applier.Options.GetValueOrDefault("TotalOutputFileLen", -1);
}
