using System.Collections;

/// <summary>Takes the preview pictures of one type, and stores them in files.</summary>
public abstract class ImageCapture
{
    /// <summary>False if the key can't have a picture.</summary>
    public abstract bool CanCapture(string key);

    /// <summary>Takes the picture, unless its file is up to date.</summary>
    public abstract IEnumerator Refresh(string key, Camera camera);

    /// <summary>Loads the picture's file into the handle, or a blank picture if there is no file.</summary>
    public abstract void LoadTexture(string key, CaptureRequestHandle handle);
}
