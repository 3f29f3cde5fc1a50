using System.Collections;

/// <summary>
/// Pictures that the game downloads when somebody needs them. All who want one address share its texture, which stays for
/// a while after the last of them has gone.
/// </summary>
public sealed class RemoteContentManager : MonoSingletonAuto<RemoteContentManager>
{
    const int SecondsForDownload = 30; // mostly the player waits for the picture, behind the wait screen

    readonly Dictionary<string, RemoteContentInfo> remoteContentMap = [];
    readonly Dictionary<string, RemoteTexture> remoteTextureMap = []; // by address

    public enum ContentType
    {
        texture = 0,
    }

    /// <summary>Gives downloadable content an identifier. One that is known keeps what it has.</summary>
    /// <param name="srcAsset">The asset that the content stands for.</param>
    /// <param name="mipMap">Whether the texture gets smaller copies for far surfaces.</param>
    public void RegisterRemoteAsset(string id, ContentType type, string srcAsset, string url, bool mipMap)
    {
        if (remoteContentMap.TryAdd(id, new RemoteContentInfo(type, srcAsset, url, mipMap)))
            remoteTextureMap.TryAdd(url, new RemoteTexture());
    }

    public bool HasRemoteAsset(string id) => remoteContentMap.ContainsKey(id);

    /// <summary>Takes a texture into use, and downloads it if it isn't there. Match each call with a release.</summary>
    /// <param name="del">Gets true if it can't be had.</param>
    public void LoadRemoteTexture(string id, Action<bool> del)
    {
        if (remoteContentMap.TryGetValue(id, out var info))
            StartCoroutine(Load(id, info, remoteTextureMap[info.Url], del));
        else
            del(true);
    }

    /// <summary>None before it is loaded.</summary>
    public Texture2D? GetRemoteTexture(string id) => Find(id)?.content;

    /// <param name="immediate">Lets go of the texture at once, if nobody else uses it.</param>
    public void ReleaseRemoteTexture(string? id, bool immediate)
    {
        if (id == null || Find(id) is not { } texture)
            return;
        texture.count = Math.Max(0, texture.count - 1);
        if (immediate && texture.count == 0)
            texture.LetGo();
    }

    /// <summary>Lets go of every texture that nobody uses.</summary>
    public void Flush()
    {
        foreach (var texture in remoteTextureMap.Values)
        {
            if (texture.count == 0)
                texture.LetGo();
        }
    }

    protected override void OnFrame()
    {
        foreach (var texture in remoteTextureMap.Values)
        {
            if (texture.count > 0 || texture.content == null || texture.releaseTimeout <= 0)
                continue;
            texture.releaseTimeout -= Time.Delta;
            if (texture.releaseTimeout <= 0)
                texture.LetGo();
        }
    }

    RemoteTexture? Find(string id) =>
        remoteContentMap.TryGetValue(id, out var info) ? remoteTextureMap[info.Url] : null;

    static IEnumerator Load(string id, RemoteContentInfo info, RemoteTexture texture, Action<bool> del)
    {
        texture.releaseTimeout = MetaConstsManager.metaConsts?.dynamicOfferRemoteContentCacheTimeout ?? 0;
        texture.count++;
        while (texture.download != null)
            yield return null; // somebody else has asked for it
        if (texture.content == null)
        {
            using var request = texture.download = WebRequest.Get(info.Url, SecondsForDownload).Send();
            yield return request;
            texture.download = null;
            texture.content = Decode(id, info, request);
        }
        del(texture.content == null);
    }

    static Texture2D? Decode(string id, RemoteContentInfo info, WebRequest request)
    {
        if (request.Error != null)
        {
            Log.Error($"WWW ERROR : {request.Error} [URL:{info.Url}]");
            return null;
        }
        var texture = new Texture2D(8, 8, mipMaps: info.MipMap) { Name = id, Wrap = TextureWrap.Clamp };
        if (texture.Load(request.Bytes))
            return texture;
        texture.DestroyNow();
        return null;
    }

    sealed record RemoteContentInfo(ContentType Type, string SrcAsset, string Url, bool MipMap);

    sealed class RemoteTexture
    {
        public int count; // loads that nobody has released
        public float releaseTimeout; // seconds to keep it unused; 0 for ever
        public WebRequest? download;
        public Texture2D? content;

        public void LetGo()
        {
            content?.DestroyNow();
            content = null;
        }
    }
}
