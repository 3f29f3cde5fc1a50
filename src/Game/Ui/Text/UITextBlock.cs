using System.Runtime.CompilerServices;

/// <summary>An element that shows a text, or the text for a key in the player's language.</summary>
public partial class UITextBlock : UIElement
{
    const InvalidateFlags Redraw = InvalidateFlags.Render | InvalidateFlags.Mesh;
    const InvalidateFlags Relayout = InvalidateFlags.Measure | Redraw;

    [Authored]
    string text = "";

    [Authored]
    string textManagerMessage = "";

    [Authored]
    bool singleLine;

    [Authored]
    ScaleToFitType scaleToFit;

    [Authored]
    bool verticalPack;

    [Authored]
    float verticalPackSpacing;

    [Authored]
    TextHorizontalAlignmentType textHorizontalAlignment;

    [Authored]
    TextVerticalAlignmentType textVerticalAlignment;

    [Authored]
    TextOrientationType textOrientation;

    [Authored]
    UIFontStyle? fontStyle;

    [Authored]
    UIFontStyle?[] fontStyles = [];

    [Authored]
    bool richTextFormat = true;

    [Authored]
    FontSchemeType fontScheme;

    [Authored]
    float fontScale = 1;

    [Authored]
    UIFont.FontSpacing fontSpacing;

    [Authored]
    DecomposeMethodType decomposeMethod;

    [Authored]
    TextureMappingType horizontalMapping;

    [Authored]
    TextureMappingType verticalMapping;

    readonly UISurface surface;

    public UITextBlock() => surface = new UISurface(this);

    /// <summary>Lets a screen rewrite the text of the key. Gets the key and its text.</summary>
    public event Func<string, string, string>? onFormatTextEvent;

    /// <summary>Setting a different text drops the key.</summary>
    [System.Diagnostics.CodeAnalysis.AllowNull]
    public string Text
    {
        get => text;
        set
        {
            if (text != (value ??= ""))
                textManagerMessage = "";
            ChangeText(ref text, value);
        }
    }

    /// <summary>The key of a text in the player's language. Takes precedence over <see cref="Text"/>.</summary>
    [System.Diagnostics.CodeAnalysis.AllowNull]
    public string TextManagerMessage
    {
        get => textManagerMessage;
        set => ChangeText(ref textManagerMessage, value ?? "");
    }

    /// <summary>Whether lines break only where the text says so.</summary>
    public bool SingleLine
    {
        get => singleLine;
        set => ChangeText(ref singleLine, value);
    }

    public ScaleToFitType ScaleToFit
    {
        get => scaleToFit;
        set => Change(ref scaleToFit, value, Relayout);
    }

    /// <summary>Whether lines are only as high as their glyphs.</summary>
    public bool VerticalPack
    {
        get => verticalPack;
        set => Change(ref verticalPack, value, Relayout);
    }

    /// <summary>The space between two lines, packed or not, in reference units.</summary>
    public float VerticalPackSpacing
    {
        get => verticalPackSpacing;
        set => Change(ref verticalPackSpacing, value, Relayout);
    }

    public TextHorizontalAlignmentType TextHorizontalAlignment
    {
        get => textHorizontalAlignment;
        set => Change(ref textHorizontalAlignment, value, Relayout);
    }

    public TextVerticalAlignmentType TextVerticalAlignment
    {
        get => textVerticalAlignment;
        set => Change(ref textVerticalAlignment, value, Relayout);
    }

    public TextOrientationType TextOrientation
    {
        get => textOrientation;
        set => Change(ref textOrientation, value, Relayout);
    }

    /// <summary>If null, nothing is shown.</summary>
    public UIFontStyle? FontStyle
    {
        get => fontStyle;
        set => ChangeText(ref fontStyle, value);
    }

    /// <summary>The styles that font tags choose from, counting from 1.</summary>
    public UIFontStyle?[] FontStyles
    {
        get => fontStyles;
        set => ChangeText(ref fontStyles, value);
    }

    /// <summary>Whether tags are read. See <see cref="RichText"/>.</summary>
    public bool RichTextFormat
    {
        get => richTextFormat;
        set => ChangeText(ref richTextFormat, value);
    }

    /// <summary>The scheme for texts that name none of their own.</summary>
    public static FontSchemeType DefaultFontScheme { get; set; } = FontSchemeType.LightMono;

    public FontSchemeType FontScheme
    {
        get => fontScheme;
        set => Change(ref fontScheme, value);
    }

    /// <summary>For content to read: it doesn't change how the text looks.</summary>
    public FontSchemeType ResolvedFontScheme => fontScheme == FontSchemeType.Default ? DefaultFontScheme : fontScheme;

    public float FontScale
    {
        get => fontScale;
        set => Change(ref fontScale, value, Relayout);
    }

    public UIFont.FontSpacing FontSpacing
    {
        get => fontSpacing;
        set => Change(ref fontSpacing, value, Relayout);
    }

    public DecomposeMethodType DecomposeMethod
    {
        get => decomposeMethod;
        set => ChangeText(ref decomposeMethod, value);
    }

    public TextureMappingType HorizontalMapping
    {
        get => horizontalMapping;
        set => Change(ref horizontalMapping, value, Redraw);
    }

    public TextureMappingType VerticalMapping
    {
        get => verticalMapping;
        set => Change(ref verticalMapping, value, Redraw);
    }

    /// <summary>The visible text, without its tags and what escapes them.</summary>
    public string RichTextStrippedText =>
        string.Concat(ReadUnits().Where(static unit => !RichText.IsEscape(unit.Character)));

    public override bool HasMesh => true;

    /// <summary>Escapes a text that a player has written, so that it appears exactly as written.</summary>
    public static string EscapeTags(string? text) => RichText.Escape(text ?? "");

    /// <summary>The key's text; the literal text while no language is loaded.</summary>
    public string GetTextFromManager()
    {
        if (textManagerMessage.Length == 0)
            return "";
        if (TextManager.LocalisedMessages is not { Count: > 0 })
            return text;
        var found = TextManager.Msg(textManagerMessage);
        return found.Length == 0 ? textManagerMessage : onFormatTextEvent?.Invoke(textManagerMessage, found) ?? found;
    }

    public override void ForceCleanup()
    {
        base.ForceCleanup();
        surface.Release(immediate: true);
        OnTextChanged();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        ShownTexts.Add(this);
        isParsed = false;
    }

    protected override void OnDisabled()
    {
        ShownTexts.Remove(this);
        surface.Release();
        base.OnDisabled();
    }

    /// <summary>Makes the next layout read the text again.</summary>
    internal void OnTextChanged()
    {
        isParsed = false;
        Invalidate(Relayout);
    }

    void ChangeText<T>(ref T field, T value, [CallerMemberName] string property = "")
    {
        if (Change(ref field, value, property: property))
            OnTextChanged();
    }
}
