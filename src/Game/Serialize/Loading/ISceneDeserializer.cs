using System.Collections;

namespace Ulvar;

/// <summary>Where layouts and their skins come from. Each routine settles its promise.</summary>
public interface ISceneDeserializer
{
    /// <summary>Fetches a layout's text.</summary>
    IEnumerator LoadLoayout(string layout, Promise<string> promise);

    /// <summary>Registers the root's skin and its base skins, for as long as the root exists.</summary>
    IEnumerator LoadSkin(UIRoot? root, Promise promise);
}
