using System.Collections;
using System.Text.Json;
using Ulvar;

/// <summary>Fetches layouts and skins from the server's data files, and skins' pictures from its downloads.</summary>
public sealed class XSceneDeserializer : ISceneDeserializer
{
    static bool WantsPictures => BootSettings.Instance is { useLocalUIDeserialize: false };

    public IEnumerator LoadLoayout(string layout, Promise<string> promise)
    {
        string? text = null;
        yield return Fetch(SceneSerialization.LayoutFolder, layout, $"UIL:{layout}", arrived => text = arrived);
        if (text != null)
            promise.Resolve(text);
        else
            promise.Reject(SceneDeserializer.Failed);
    }

    public IEnumerator LoadSkin(UIRoot? root, Promise promise)
    {
        var held = new List<UISkin>();
        var sound = true;
        for (var name = root?.Skin; sound && !string.IsNullOrEmpty(name) && !Repeats(name, held); )
        {
            UISkin? fetched = null;
            if (UIManager.GetSkin(name) == null)
                yield return Fetch(
                    UISkin.GetServerSkinPath(),
                    name,
                    $"UIS:{name}.json",
                    text => fetched = Read(name, text)
                );
            // If another layout has registered the skin meanwhile, that one is used.
            if ((UIManager.GetSkin(name) ?? fetched) is not { } skin)
            {
                sound = false;
                break;
            }
            UIManager.RegisterSkin(skin);
            held.Add(skin);
            if (WantsPictures)
            {
                yield return LoadPictures(skin);
                sound = skin.styles.TrueForAll(static style => style.Texture != null);
            }
            name = skin.derivedFrom;
        }
        Settle(promise, root, held, sound && (root == null || root.Alive()));
    }

    static void Settle(Promise promise, UIRoot? root, List<UISkin> held, bool sound)
    {
        if (sound)
        {
            root?.ReleaseSkinOnDestroy = held.Count > 0;
            promise.Resolve();
            return;
        }
        held.ForEach(UIManager.ReleaseSkin);
        promise.Reject(SceneDeserializer.Failed);
    }

    static bool Repeats(string name, List<UISkin> chain)
    {
        var repeats = chain.Exists(skin => skin.name == name);
        if (repeats)
            Log.Warning($"[LAYOUT] The skin {name} derives from itself; its chain ends there");
        return repeats;
    }

    /// <param name="arrived">Not called if the file isn't available.</param>
    static IEnumerator Fetch(string folder, string name, string requestID, Action<string> arrived)
    {
        // The name is used as that of a file in the cache.
        if (name.Contains("..") || name.AsSpan().ContainsAny('\\', ':'))
        {
            Log.Error($"[LAYOUT] \"{name}\" is no name for a file in {folder}, and is not fetched");
            yield break;
        }
        var text = "";
        var file = new ProfileManager.FileRequestAction(
            static () => 1,
            () => ServerDataManager.Instance.RequestDataFile($"{folder}/{name}.json", data => text = data)
        );
        var request = new ProfileManager.ServerFileGroup([file]).RequestFiles(requestID);
        while (!request.ResponseComplete)
            yield return null;
        if (!request.AckResponse())
            arrived(text);
    }

    static UISkin? Read(string name, string text)
    {
        var fault = "it lacks its name or its styles";
        try
        {
            if (
                UlvarJson.ToObject<UISkin>(text, UlvarJson.JsonLib.MapperJson)
                    is { styles: not null, content: not null } skin
                && skin.name == name
                && skin.styles.TrueForAll(static style => style is { texture: not null, border: not null })
            )
                return skin;
        }
        catch (Exception error) when (error is JsonException or NotSupportedException)
        {
            fault = error.Message;
        }
        Log.Error($"[LAYOUT] The skin {name} is refused: {fault}");
        return null;
    }

    static IEnumerator LoadPictures(UISkin skin)
    {
        OfferContentManager.Instance.RegisterRemoteContent(skin);
        var remote = RemoteContentManager.Instance;
        var waiting = skin.styles.Count;
        foreach (var style in skin.styles)
            remote.LoadRemoteTexture(skin.ContentID(style), _ => waiting--);
        while (waiting > 0)
            yield return null;
        foreach (var style in skin.styles)
            style.Texture = remote.GetRemoteTexture(skin.ContentID(style));
    }
}
