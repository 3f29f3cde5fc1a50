/// <summary>An element that may draw from an atlas.</summary>
public interface IAtlas
{
    /// <summary>Releases the atlas's texture until the element is next built, so that it can be unloaded.</summary>
    void ReleaseAtlasReferences();
}
