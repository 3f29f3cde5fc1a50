public sealed partial class UIFont
{
    /// <summary>One glyph. Its box counts from the pen, with y downwards.</summary>
    public sealed record CharInformation
    {
        public int charID = -1;
        public int uvX; // of a bitmap glyph: texels from the picture's upper left corner
        public int uvY;
        public float w;
        public float h;
        public float offsetX;
        public float offsetY;
        public float advanceX;
        public int[] kerningKeys = []; // of a bitmap glyph: the characters that may follow it
        public int[] kerningValues = [];

        /// <summary>What is drawn, from the pen: the box and a margin around it. Empty where there is nothing to draw.</summary>
        public Rect Quad { get; set; }

        /// <summary>Where the quad's picture is, in shares of the texture from its upper left corner.</summary>
        public Rect UV { get; set; }

        /// <summary>The font file that it is from.</summary>
        internal FontFace? Face { get; init; }

        /// <summary>Its number in that file.</summary>
        internal int Index { get; init; }

        /// <summary>The same glyph in another place, or with another advance.</summary>
        public CharInformation CloneWithOffset(Vector2 offset, float advance) =>
            this with
            {
                offsetX = offsetX + offset.X,
                offsetY = offsetY + offset.Y,
                advanceX = advance,
                Quad = Quad with { X = Quad.X + offset.X, Y = Quad.Y + offset.Y },
            };
    }

    /// <summary>The measures that a font's glyphs share.</summary>
    public sealed class FontInformation
    {
        public float lineHeight = 32;
        public float ascent; // from the top of a line to the pen
        public float maxNumericWidth; // the advance of the widest digit
        public float maxCharacterWidth;
        public CharInformation[] characterInfo = []; // of a bitmap font
    }
}
