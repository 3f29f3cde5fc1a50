namespace Patch2;

public sealed partial class Apply
{
    /// <summary>A failure of the applier itself. Its message is a short code that reports and dialogs go by.</summary>
    public class PatchException(string code) : Exception(code);

    /// <summary>The server has no set that leads to the wanted version.</summary>
    public sealed class MissingSetException() : PatchException(NoHeader);

    /// <summary>Somebody ended the update on purpose.</summary>
    public sealed class AbortException() : PatchException("Abort");
}
