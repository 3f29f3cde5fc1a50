namespace Patch2;

public sealed partial class Apply
{
    /// <summary>A failure of the applier itself. The message is a short code that reports and dialogs use.</summary>
    public class PatchException(string code) : Exception(code);

    /// <summary>The server has no set that leads to the wanted version.</summary>
    public sealed class MissingSetException() : PatchException(NoHeader);

    /// <summary>The update was ended on purpose.</summary>
    public sealed class AbortException() : PatchException("Abort");
}
