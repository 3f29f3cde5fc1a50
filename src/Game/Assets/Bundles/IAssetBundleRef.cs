using Ulvar;

/// <summary>A bundle that was loaded as a whole.</summary>
public interface IAssetBundleRef
{
    /// <summary>The load has ended, whether it found a bundle or not.</summary>
    bool Loaded { get; }

    /// <summary>Why the bundle couldn't be fetched by its address; empty if it could.</summary>
    string Error { get; }

    /// <summary>The bundle's own list of what is in it, if it has one.</summary>
    AssetList? FileList { get; }

    /// <summary>Releases the bundle; false if it wasn't loaded.</summary>
    bool UserUnload();
}
