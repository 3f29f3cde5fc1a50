using System.Diagnostics.CodeAnalysis;

/// <summary>A few lines of text with icons, in a bubble that points at an element. Any click closes it.</summary>
public sealed class ModalDialog_ToolTip : ModalDialog<ModalDialog_ToolTip.Payload>
{
    const string RewardKey = "TX_TOOLTIP_ChestRewards_";

    public UIElement? uiCanvasItem; // the bubble
    public UIImage[] uiImageLines = [];
    public UITextBlock[] uiTextBlockLines = [];
    public UIElement? uiElementTabAbove;
    public UIElement? uiElementTabBelow;
    public UIElement? uiElementTabLeft;
    public UIElement? uiElementTabRight;

    bool placed;
    MenuController.MenuModes shownOn;

    /// <summary>Returns the lines anew in each frame; null closes the tool tip.</summary>
    public delegate List<string>? ToolTipUpdateDel();

    public enum Layout
    {
        AboveItem,
        BelowItem,
        LeftItem,
        RightItem,
        OnItem,
    }

    UIElement? Tab =>
        payloadData.layout switch
        {
            Layout.AboveItem => uiElementTabBelow,
            Layout.BelowItem => uiElementTabAbove,
            Layout.LeftItem => uiElementTabRight,
            Layout.RightItem => uiElementTabLeft,
            _ => null,
        };

    /// <param name="texts">Ready texts, not keys.</param>
    /// <param name="sprites">One for each line, which may carry a colour of the palette.</param>
    public static void Show(
        UIElement? uiFocus,
        List<string>? texts,
        List<string>? sprites,
        Layout layout,
        bool useFader = false,
        ToolTipUpdateDel? updateDelegate = null,
        Action? closeDelegate = null
    ) => Show(new Payload { uiFocus = uiFocus }, texts, sprites, layout, useFader, updateDelegate, closeDelegate);

    /// <param name="atPosition">In shares of the picture's width and height.</param>
    public static void Show(
        Vector2 atPosition,
        List<string>? texts,
        List<string>? sprites,
        Layout layout,
        bool useFader = false,
        ToolTipUpdateDel? updateDelegate = null,
        Action? closeDelegate = null
    ) => Show(new Payload { atPosition = atPosition }, texts, sprites, layout, useFader, updateDelegate, closeDelegate);

    /// <summary>Makes the lines that say what chests and commodities hold.</summary>
    public static bool BuildForRewards(
        IEnumerable<string>? rewards,
        [NotNullWhen(true)] out List<string>? texts,
        [NotNullWhen(true)] out List<string>? sprites
    )
    {
        var lines = (rewards ?? []).SelectMany(RewardLines).ToList();
        texts = lines.Count == 0 ? null : lines.ConvertAll(static line => line.Text);
        sprites = lines.Count == 0 ? null : lines.ConvertAll(static line => line.Sprite);
        return lines.Count > 0;
    }

    public void ShowTexts(List<string>? texts)
    {
        for (var i = 0; i < uiTextBlockLines.Length; i++)
        {
            var text = texts?.ElementAtOrDefault(i);
            uiTextBlockLines[i].SetPresent(!string.IsNullOrEmpty(text));
            if (!string.IsNullOrEmpty(text))
                uiTextBlockLines[i].Text = UIPalette.Expand(text);
        }
    }

    public void ShowImages(List<string>? sprites)
    {
        for (var i = 0; i < uiImageLines.Length; i++)
        {
            var sprite = sprites?.ElementAtOrDefault(i);
            uiImageLines[i].SetPresent(!string.IsNullOrEmpty(sprite));
            if (string.IsNullOrEmpty(sprite))
                continue;
            MenuMode_Helpers.ExtractToken("C:", ref sprite, out string? colour);
            uiImageLines[i].VertexColour = UIPalette.Fetch(colour ?? "", Colour.White);
            uiImageLines[i].AtlasSprite = sprite;
        }
    }

    protected override void Populate()
    {
        ShowImages(payloadData.sprites);
        ShowTexts(payloadData.texts);
        ShowTab();
        Bubble.Park(uiCanvasItem);
        shownOn = MenuController.GetMode();
        backgroundFaderLayer = MenuLayers.ConfirmationOverlay;
        uiRoot.MoveToLayer(backgroundFaderLayer); // the root's own layer too, or it would take no clicks
        MenuController.PushCameraUsage_ConfirmationOverlay(SceneObject);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!placed)
            Place();
        var texts = payloadData.updateDelegate?.Invoke();
        if (MenuController.GetMode() != shownOn || (payloadData.updateDelegate != null && texts is not [_, ..]))
            OnAndroidBackButton();
        else if (texts != null)
            ShowTexts(texts);
    }

    protected override void OnAndroidBackButton() => CloseThen(payloadData.closeDelegate);

    protected override void OnHideComplete()
    {
        MenuController.PopCameraUsage_ConfirmationOverlay(SceneObject);
        base.OnHideComplete();
    }

    void Place()
    {
        var (focus, point) = (payloadData.uiFocus, payloadData.atPosition);
        var side = Bubble.SideWithRoom(uiCanvasItem, payloadData.layout, focus, point);
        if (side != payloadData.layout)
        {
            payloadData.layout = side;
            ShowTab();
        }
        placed = Bubble.TryPlace(uiCanvasItem, Tab, side, focus, point);
    }

    void ShowTab()
    {
        foreach (var tab in new[] { uiElementTabAbove, uiElementTabBelow, uiElementTabLeft, uiElementTabRight })
            tab.SetPresent(tab == Tab);
    }

    static void Show(
        Payload payload,
        List<string>? texts,
        List<string>? sprites,
        Layout layout,
        bool useFader,
        ToolTipUpdateDel? updateDelegate,
        Action? closeDelegate
    )
    {
        (payload.texts, payload.sprites, payload.layout) = (texts, sprites, layout);
        (payload.updateDelegate, payload.closeDelegate) = (updateDelegate, closeDelegate);
        Show(payload, MenuController.uiPrefabs?.prefabDialogToolTip, useFader ? FaderType.Dark : FaderType.None);
    }

    static IEnumerable<(string Text, string Sprite)> RewardLines(string reward)
    {
        if (GachaManager.Instance.Get(reward) is not { } chest)
        {
            if (new FriendlyIDData(reward).GetCommodityValue(out var type, out var amount))
                yield return CommodityLine(type, amount, amount);
            yield break;
        }
        foreach (var commodity in chest.commodities)
            yield return CommodityLine(commodity.type, commodity.min, commodity.max);
        if (chest.totalCards < 1)
            yield break;
        yield return (
            MenuMode_Helpers.WithValue(RewardKey + "CardCount_Text", chest.totalCards),
            "<C:W>MET_Icon_Cards"
        );
        var rarities = string.Concat(
            chest.cardRarities.Where(static cards => cards.Key != CardRarity.Common).Select(RarityLine)
        );
        if (rarities != "")
            yield return (
                MenuMode_Helpers.WithValue(RewardKey + "CardRarities_TextPrefix", rarities),
                "<C:O>MET_Icon_Cards"
            );
    }

    static string RarityLine(KeyValuePair<CardRarity, int> cards) =>
        "\n"
        + MenuMode_Helpers
            .WithValue(RewardKey + "CardRarities_Text", cards.Value)
            .Replace("<TYPE>", TextManager.Msg($"TX_RARITY_{cards.Key}"));

    static (string Text, string Sprite) CommodityLine(string type, long min, long max) =>
        (
            MenuMode_Helpers
                .WithValue(RewardKey + (min == max ? "Commodity_TextSingle" : "Commodity_TextPlural"), min)
                .Replace("<LIMIT>", MenuMode_Helpers.FormatNumber(max)),
            $"<C:W>{MenuMode_Helpers.GetCommodityAtlasSprite(type, ensureGreyscale: false)}"
        );

    public sealed class Payload : DialogBasePayload
    {
        public UIElement? uiFocus;
        public Vector2 atPosition;
        public List<string>? texts;
        public List<string>? sprites;
        public Layout layout;
        public ToolTipUpdateDel? updateDelegate;
        public Action? closeDelegate;
    }
}
