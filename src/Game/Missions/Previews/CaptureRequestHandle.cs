/// <summary>One preview picture. It keeps waiting while the picture is taken.</summary>
public sealed class CaptureRequestHandle(string id) : UlvarYieldInstruction(id), ILRUCache
{
    /// <summary>None before it has been loaded, and after the cache has let go of it.</summary>
    public Texture2D? Texture { get; set; }

    public string? FilePath { get; set; }

    /// <summary>False for good once it is known that there can be no picture.</summary>
    public bool TextureValid { get; private set; } = true;

    /// <summary>How often the cache has let go of it.</summary>
    public int CacheCycles { get; private set; }

    public void InvalidateHandle() => TextureValid = false;

    public void OnEvicted()
    {
        if (Texture == null)
            return;
        Texture.Destroy();
        Texture = null;
        CacheCycles++;
    }
}
