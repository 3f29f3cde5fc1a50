/// <summary>The texts that are on a screen now. Reads them again when glyphs or the language have changed.</summary>
static class ShownTexts
{
    static readonly HashSet<UITextBlock> blocks = [];
    static bool isListening;

    static ShownTexts() =>
        Engine.Ended += static () =>
        {
            blocks.Clear();
            isListening = false;
        };

    public static void Add(UITextBlock block)
    {
        blocks.Add(block);
        if (isListening)
            return;
        isListening = true;
        EventManager.AddListener(UIFontManager.FontChangedEvent, static (_, _) => Refresh());
    }

    public static void Remove(UITextBlock block) => blocks.Remove(block);

    public static void Refresh()
    {
        foreach (var block in blocks)
            block.OnTextChanged();
    }
}
