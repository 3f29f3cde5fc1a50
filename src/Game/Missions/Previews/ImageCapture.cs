using System.Collections;

/// <summary>Makes the preview pictures of one type, and keeps them in files.</summary>
public abstract class ImageCapture
{
    /// <summary>False for a key that can have no picture.</summary>
    public abstract bool CanCapture(string key);

    /// <summary>Takes the picture, unless its file is up to date.</summary>
    public abstract IEnumerator Refresh(string key, Camera camera);

    /// <summary>Fills the handle from the picture's file; without one, with a blank.</summary>
    public abstract void LoadTexture(string key, CaptureRequestHandle handle);
}
