using Ulvar;

/// <summary>What all screens need: numbers and times as texts, tokens, colours, rewards, and small services on elements.</summary>
public static partial class MenuMode_Helpers
{
    public static void SetTextBlockText(SceneObject? root, string controlID, string text) =>
        Helper.FindInChildren<UITextBlock>(root, controlID)?.Text = text;

    public static void SetTextBlockLocalisedText(SceneObject? root, string controlID, string text) =>
        SetTextBlockText(root, controlID, TextManager.Msg(text));

    public static void SetImageAtlasSprite(SceneObject? root, string controlID, string atlasSprite) =>
        Helper.FindInChildren<UIImage>(root, controlID)?.AtlasSprite = atlasSprite;

    public static void ShowUIElement(SceneObject? root, string controlID, bool state) =>
        Helper.FindInChildren<UIElement>(root, controlID)?.SceneObject.Active = state;

    public static void ShowUIElement(string root, string controlID, bool state) =>
        ShowUIElement(MenuController.GetSceneRootNode(root), controlID, state);

    public static void ForceUpdate(SceneObject? go) => go?.Get<UIElement>()?.ForceUpdate();

    /// <summary>Returns what came from a pool to that pool.</summary>
    public static void DestroyUIObject(SceneObject? go, bool removeFromParentUI)
    {
        if (!go.Alive())
            return;
        if (removeFromParentUI && go.Get<UIElement>() is { } element)
            element.Parent?.RemoveChild(element);
        if (go.Get<PoolObject>() != null)
            ObjectPoolManager.Instance.Destroy(go);
        else
            go.Destroy();
    }

    /// <summary>Makes the linked templates below an object create their copies, even where switched off.</summary>
    public static void WakeTemplateLinks(SceneObject root)
    {
        foreach (var link in root.GetAllBelow<PrefabLink>(includeInactive: true))
            link.Wake();
    }

    /// <summary>Addresses also come from messages, so only web pages open.</summary>
    public static void ViewWebPage(string? address) => UlvarWebManager.WebView(address);

    /// <summary>Whether the back key has gone down in this frame, at a time when it means something.</summary>
    public static bool TestForAndroidBackButton() =>
        Input.KeyPressed(Key.Escape)
        && UIManager.ProcessControlEvents
        && !WaitUIManager.Instance.GetIsWaiting()
        && MenuController.InStableMode;
}
