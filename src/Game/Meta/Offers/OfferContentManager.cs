/// <summary>Knows the addresses of the pictures for an offer's skin.</summary>
public sealed class OfferContentManager : MonoSingletonAuto<OfferContentManager>
{
    const string AuthorsFolder = "Server/Data/";

    /// <summary>The path of a style's picture among the server's downloads.</summary>
    public static string PathOf(UISkin skin, UISkin.UIStyle style, UIDefinition definition)
    {
        // The authoring folder is cut out wherever it stands and whatever its case; a path without
        // it is kept whole.
        var at = skin.content.IndexOf(AuthorsFolder, StringComparison.OrdinalIgnoreCase);
        var folder = at < 0 ? skin.content : skin.content.Remove(at, AuthorsFolder.Length);
        var file =
            definition == UIDefinition.HD
                ? style.texture.Replace(".png", "@2x.png").Replace(".jpg", "@2x.jpg")
                : style.texture;
        return $"{folder}/{file}".Replace("//", "/");
    }

    public void RegisterRemoteContent(UISkin? skin)
    {
        // A null skin or style list registers nothing, which is why the body may take skin as
        // present.
        foreach (var style in skin?.styles ?? [])
            RemoteContentManager.Instance.RegisterRemoteAsset(
                skin!.ContentID(style),
                RemoteContentManager.ContentType.texture,
                srcAsset: "",
                PathOf(skin, style, UIManager.Definition),
                mipMap: false
            );
    }
}
