namespace Vaskel;

/// <summary>Opens a bundle. Reads its file in the background, and what takes long in it.</summary>
public sealed class BundleOperation : EngineOperation
{
    readonly string file;
    readonly Task<BundleFiles> reading;

    internal BundleOperation(string file)
    {
        this.file = Folders.FromAddress(file) ?? file;
        reading = Task.Run(() =>
        {
            var files = new BundleFiles(PatientFile.Read(this.file));
            files.ReadAhead();
            return files;
        });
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
