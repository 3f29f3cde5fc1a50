/// <summary>One preview picture. Can be waited for while the picture is taken.</summary>
public sealed class CaptureRequestHandle(string id) : UlvarYieldInstruction(id), ILRUCache
{
    /// <summary>Null until the picture is loaded, and after the cache has dropped it.</summary>
    public Texture2D? Texture { get; set; }

    public string? FilePath { get; set; }

    /// <summary>False once it is known that there can't be a picture.</summary>
    public bool TextureValid { get; private set; } = true;

    /// <summary>How often the cache has dropped the picture.</summary>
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
