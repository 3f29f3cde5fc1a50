/// <summary>An element that may draw from an atlas.</summary>
public interface IAtlas
{
    /// <summary>Lets go of the atlas's texture until the element is next built, so that it can be unloaded.</summary>
    void ReleaseAtlasReferences();
}
