namespace Vaskel;

/// <summary>Opens a bundle, reading its file in the background.</summary>
public sealed class BundleOperation : EngineOperation
{
    readonly string file;
    readonly Task<byte[]> reading;

    internal BundleOperation(string file)
    {
        this.file = Folders.FromAddress(file) ?? file;
        reading = Task.Run(() => PatientFile.Read(this.file));
    }

    /// <summary>Null until the operation is done, and if it failed.</summary>
    public Bundle? Bundle { get; private set; }

    protected internal override void OnFrame()
    {
        if (!IsDue(reading))
            return;
        Bundle = Bundle.Open(file, () => reading.GetAwaiter().GetResult(), out var error);
        Finish(error);
    }
}
