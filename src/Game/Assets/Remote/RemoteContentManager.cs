using System.Collections;

/// <summary>
/// Pictures that the game downloads on demand. All users of an address share its texture, which stays for a while after
/// the last of them has released it.
/// </summary>
public sealed class RemoteContentManager : MonoSingletonAuto<RemoteContentManager>
{
    const int SecondsForDownload = 30; // the player is usually waiting for the picture, behind the wait screen

    readonly Dictionary<string, RemoteContentInfo> remoteContentMap = [];
    readonly Dictionary<string, RemoteTexture> remoteTextureMap = []; // by address

    public enum ContentType
    {
        texture = 0,
    }

    /// <summary>Registers an identifier for downloadable content. A known identifier keeps its content.</summary>
    /// <param name="srcAsset">The asset that the content stands for.</param>
    /// <param name="url">Without a host, that of one of the server's public files.</param>
    /// <param name="mipMap">Whether the texture gets smaller copies for distant surfaces.</param>
    public void RegisterRemoteAsset(string id, ContentType type, string srcAsset, string url, bool mipMap)
    {
        if (remoteContentMap.TryAdd(id, new RemoteContentInfo(type, srcAsset, url, mipMap)))
            remoteTextureMap.TryAdd(url, new RemoteTexture());
    }

    public bool HasRemoteAsset(string id) => remoteContentMap.ContainsKey(id);

    /// <summary>Starts using a texture, and downloads it if necessary. Match each call with a release.</summary>
    /// <param name="del">Receives true if the texture isn't available.</param>
    public void LoadRemoteTexture(string id, Action<bool> del)
    {
        if (remoteContentMap.TryGetValue(id, out var info))
            StartCoroutine(Load(id, info, remoteTextureMap[info.Url], del));
        else
            del(true);
    }

    /// <summary>Null until the texture is loaded.</summary>
    public Texture2D? GetRemoteTexture(string id) => Find(id)?.content;

    /// <param name="immediate">Whether to unload the texture at once if nobody else uses it.</param>
    public void ReleaseRemoteTexture(string? id, bool immediate)
    {
        if (id == null || Find(id) is not { } texture)
            return;
        texture.count = Math.Max(0, texture.count - 1);
        if (immediate && texture.count == 0)
            texture.LetGo();
    }

    /// <summary>Unloads every unused texture.</summary>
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
            yield return null; // somebody has requested it again
        if (texture.content == null)
        {
            using var request = texture.download = WebRequest
                .Get(ServerDataManager.WholeAddress(info.Url), SecondsForDownload)
                .Send();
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
        public int count; // loads that haven't been released
        public float releaseTimeout; // seconds to keep it when unused; 0 for ever
        public WebRequest? download;
        public Texture2D? content;

        public void LetGo()
        {
            content?.DestroyNow();
            content = null;
        }
    }
}
