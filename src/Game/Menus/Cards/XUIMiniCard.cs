using static Ulvar.EasingFunctions;

/// <summary>A card at the size of a list: its art in a frame of its rarity, with the marks that its owner asks for.</summary>
public sealed partial class XUIMiniCard : XUIWidget
{
    public const float defaultCardWidth = 200;
    public const float defaultCardHeight = 244;

    const float DefaultFadeSeconds = 0.2f;

    public UIBorder? uiBorderRarity;
    public UIBorder? uiBorderEdge;
    public XUIBorderScaler? uiBorderScaler; // without one, the frames keep their thickness
    public UIBorder? uiBorderCardBackground;
    public UIGrid? uiGridPopulated; // the art's row, then two of the footer
    public UIGrid? uiGridFooter;
    public UIImage? uiImageCard;
    public UIImage? uiImageCardGlow;
    public UIImage? uiImageMystery; // in place of the art
    public UITextBlock? uiTextBlockMystery; // large, in the middle
    public UITextBlock? uiTextBlockCard; // small, in the middle
    public UIGrid? uiGridXP;
    public UIGrid? uiGridXPProgress; // two columns: the filled part and the rest
    public UIBorder? uiBorderXPBarBG;
    public UIBorder? uiBorderXPProgress;
    public UITextBlock? uiTextBlockXP;
    public SceneObject? goXPProgressFull; // says that it can be promoted
    public UIGrid? uiGridOverlay;
    public UIBorder? uiBorderOverlayBackground;
    public UITextBlock? uiTextBlockOverlay;
    public UIGrid? uiGridRank;
    public UITextBlock? uiTextBlockRank;
    public UIGrid? uiGridCount;
    public UITextBlock? uiTextBlockCount;
    public UIGrid? uiGridNew;
    public UIGrid? uiGridEquipped;
    public UIFader? uiFader;

    readonly XUIImageLoader imageLoader = new();
    bool autoLoadImage = true;
    MetaCard? metaCard;
    int cardRank = -1;
    string cardIcon = "";
    CardRarity cardRarity = CardRarity.Common;
    long cardCount;
    string cardCountAsString = "";

    /// <param name="autoLoadImage">If false, the art comes with <see cref="LoadImage"/>.</param>
    public static XUIMiniCard? Create(bool autoLoadImage)
    {
        var card = MenuController.uiPrefabs?.prefabMiniCard?.Copy().Get<XUIMiniCard>();
        card?.autoLoadImage = autoLoadImage;
        return card;
    }

    public static float GetCardHeight(float width) => width * defaultCardHeight / defaultCardWidth;

    public static float GetCardWidth(float height) => height * defaultCardWidth / defaultCardHeight;

    public void SetSizeFromWidth(float width)
    {
        GetUI()?.Width = width;
        GetUI()?.Height = GetCardHeight(width);
    }

    public void SetSizeFromHeight(float height) => SetSizeFromWidth(GetCardWidth(height));

    /// <summary>Makes the frames as thick as suits the card's size. Filling the card does so too.</summary>
    public void ApplyScale()
    {
        if (uiBorderScaler == null || GetUI() is not { } card || float.IsNaN(card.Width + card.Height))
            return;
        if (!uiBorderScaler.initialised)
        {
            uiBorderScaler.initialised = true;
            uiBorderScaler.defaultBorderRarity = FetchBorderDefaults(uiBorderRarity);
            uiBorderScaler.defaultBorderEdge = FetchBorderDefaults(uiBorderEdge);
        }
        var scale = new Vector2(card.Width / defaultCardWidth, card.Height / defaultCardHeight);
        ApplyScale(uiBorderRarity, uiBorderScaler.defaultBorderRarity, scale);
        ApplyScale(uiBorderEdge, uiBorderScaler.defaultBorderEdge, scale);
    }

    public static void ApplyScale(UIBorder? uiBorder, RectOffset defValue, Vector2 scale)
    {
        uiBorder?.Border = new RectOffset(
            Scaled(defValue.left, scale.X),
            Scaled(defValue.right, scale.X),
            Scaled(defValue.top, scale.Y),
            Scaled(defValue.bottom, scale.Y)
        );

        static int Scaled(int side, float scale) => (int)MathF.Round(side * scale);
    }

    public static RectOffset FetchBorderDefaults(UIBorder? uiBorder) => uiBorder?.Border ?? new RectOffset();

    public SceneObject GetObject() => SceneObject;

    public UIElement GetUIElement() => GetUI()!;

    public UIButton GetButton() => Get<UIButton>()!;

    /// <summary>Null for a card that only shows a text, a rarity or a membership.</summary>
    public MetaCard? GetMetaCard() => metaCard;

    /// <summary>-1 until a perk or gear is shown.</summary>
    public int GetCardRank() => cardRank;

    /// <summary>Does nothing if the art is loaded or loading. Missing art is replaced, and counts as loaded.</summary>
    public void LoadImage(Action? onLoadComplete)
    {
        if (!imageLoader.GetIsLoaded() && !imageLoader.GetIsLoading())
            LoadArt(onLoadComplete);
    }

    public void DestroyImage() => imageLoader.CleanUp();

    public void CleanUp() => imageLoader.CleanUp();

    /// <param name="duration">0 for the usual one.</param>
    public void BeginFadeIn(float duration, Action? onEnd) => Fade(EaseType.CubicEaseOut, to: 1, duration, onEnd);

    public void BeginFadeOut(float duration, Action? onEnd) => Fade(EaseType.CubicEaseIn, to: 0, duration, onEnd);

    /// <summary>Plays the flourish of the card's rarity.</summary>
    public void PlayTimeline_Reveal()
    {
        var timeline = Helper.FindInChildren<Ulvar.TimelineController>(SceneObject, RevealTimelineOf(cardRarity));
        timeline?.Time = 0;
        timeline?.SceneObject.Active = true;
    }

    public static string RevealTimelineOf(CardRarity rarity) =>
        rarity switch
        {
            CardRarity.Unknown => "Timeline: Reveal Common",
            CardRarity.Mythical => "Timeline: Reveal Super Legendary",
            _ => $"Timeline: Reveal {rarity}",
        };

    protected override void OnDestroyed() => CleanUp();

    void LoadArt(Action? then)
    {
        imageLoader.Bind(uiImageCard, handleImageVisibility: false);
        imageLoader.LoadFromPath(cardIcon, Arrived, addMatExtension: true);

        void Arrived()
        {
            ShowMysteryImage(imageLoader.GetMaterial() == null);
            then?.Invoke();
        }
    }

    void Fade(EaseType ease, float to, float duration, Action? onEnd)
    {
        uiFader?.RestoreOriginalMaterialColours();
        uiFader?.OnComplete(onEnd);
        uiFader?.BeginFade(ease, 1 - to, to, duration > 0 ? duration : DefaultFadeSeconds, 0);
    }
}
