/// <summary>Named pictures that the server sends to change a layout's look. May extend another skin.</summary>
public sealed class UISkin()
{
    public string name = "";
    public string content = "Server/data";
    public string? derivedFrom;
    public List<UIStyle> styles = [];

    public UISkin(string name)
        : this() => this.name = name;

    public static string GetServerSkinPath() => "UI/Skins";

    /// <summary>The named style in the skin of an element's root.</summary>
    public static UIStyle? StyleFor(UIElement element, string? styleName) =>
        UIManager.GetSkin(element)?.GetStyle(styleName);

    /// <summary>This skin's style of that name, or else that of the nearest skin that it derives from.</summary>
    public UIStyle? GetStyle(string? styleName) =>
        Chain().SelectMany(static skin => skin.styles).FirstOrDefault(style => style.name == styleName);

    /// <summary>
    /// The name of a style's texture among the remote content; empty if a part of the name is missing. A different
    /// picture needs a different name, since a known name keeps its address.
    /// </summary>
    public string ContentID(UIStyle? style) =>
        string.IsNullOrEmpty(content) || string.IsNullOrEmpty(name) || style == null
            ? ""
            : $"{content}:{name}:{style.name}:{style.texture}";

    /// <summary>This skin and the registered ones that it derives from, each once even if there is a loop.</summary>
    public List<UISkin> Chain()
    {
        var chain = new List<UISkin>();
        for (var skin = this; skin != null && !chain.Contains(skin); skin = UIManager.GetSkin(skin.derivedFrom))
            chain.Add(skin);
        return chain;
    }

    /// <summary>One picture of a skin.</summary>
    public sealed class UIStyle
    {
        public string name = "";
        public string texture = ""; // its name in the skin's content
        public RectOffset border = new(); // pixels
        public bool mirrorHorizontally;
        public bool mirrorVertically;

        /// <summary>Null until the texture has been fetched.</summary>
        public Texture? Texture { get; set; }

        public UIPicture GetPicture() =>
            UIPicture
                .Whole(UIMaterialManager.UlvarGUITransparentMaterial(clone: false), Texture)
                .WithBorder(border) with
            {
                MirrorsHorizontally = mirrorHorizontally,
                MirrorsVertically = mirrorVertically,
            };
    }
}
