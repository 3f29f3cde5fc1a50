namespace Vaskel;

/// <summary>
/// How one type of asset is stored in binary. The engine finds every class that derives from it; adding one is enough.
/// Assets without a format are stored as text, by their authored fields, and only those may refer to other assets.
/// </summary>
/// <param name="extension">The extension of the type's files, such as ".mesh".</param>
public abstract class AssetFormat<T>(string extension) : AssetFormat(extension)
    where T : Asset
{
    public abstract void Write(T asset, BinaryWriter writer);

    /// <summary>
    /// Makes the asset. The bytes are as they were written, but the writer may be an old version or hostile: read
    /// arrays with <see cref="BinaryValues.ReadArray{T}"/>, and throw <see cref="InvalidDataException"/> where values
    /// contradict each other.
    /// </summary>
    public abstract T Read(BinaryReader reader);

    /// <summary>Shown in place of a file that can't be read, so that the loss is seen; null for nothing.</summary>
    protected virtual T? MakeStandIn() => null;

    internal sealed override Type AssetType => typeof(T);

    internal sealed override void WriteAsset(Asset asset, BinaryWriter writer) => Write((T)asset, writer);

    internal sealed override Asset ReadAsset(BinaryReader reader) => Read(reader);

    internal sealed override Asset? StandIn() => MakeStandIn();
}

/// <summary>An <see cref="AssetFormat{T}"/> of any type of asset.</summary>
public abstract class AssetFormat
{
    private protected AssetFormat(string extension) => Extension = extension;

    public string Extension { get; }

    internal abstract Type AssetType { get; }

    internal abstract void WriteAsset(Asset asset, BinaryWriter writer);

    internal abstract Asset ReadAsset(BinaryReader reader);

    internal abstract Asset? StandIn();
}

/// <summary>A format that takes long to read. Bundles that open in the background do most of it there.</summary>
interface IReadAhead
{
    /// <summary>Called on any thread, and so makes no engine object yet.</summary>
    /// <returns>Makes the asset from what was read.</returns>
    Func<Asset> ReadAhead(BinaryReader reader);
}
