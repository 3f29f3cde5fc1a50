public sealed partial class UIFont
{
    /// <summary>One glyph. Its box counts from the pen, y down.</summary>
    public sealed record CharInformation
    {
        public int charID = -1;
        public int uvX; // for a bitmap glyph: texels from the picture's upper left corner
        public int uvY;
        public float w;
        public float h;
        public float offsetX;
        public float offsetY;
        public float advanceX;
        public int[] kerningKeys = []; // for a bitmap glyph: the characters that may follow it
        public int[] kerningValues = [];

        /// <summary>For a bitmap glyph: the drawn area, relative to the pen.</summary>
        public Rect Quad { get; set; }

        /// <summary>For a bitmap glyph: the picture's place in the texture, as shares from the upper left corner.</summary>
        public Rect UV { get; set; }

        /// <summary>The font file that the glyph comes from.</summary>
        internal FontFace? Face { get; init; }

        /// <summary>The glyph's number in that file.</summary>
        internal int Index { get; init; }

        /// <summary>The same glyph in another place, or with another advance.</summary>
        public CharInformation CloneWithOffset(Vector2 offset, float advance) =>
            this with
            {
                offsetX = offsetX + offset.X,
                offsetY = offsetY + offset.Y,
                advanceX = advance,
            };
    }

    /// <summary>The measures that all glyphs of a font share.</summary>
    public sealed class FontInformation
    {
        public float lineHeight = 32;
        public float ascent; // from the top of a line to the pen
        public float maxNumericWidth; // the advance of the widest digit
        public float maxCharacterWidth;
        public CharInformation[] characterInfo = []; // for a bitmap font
    }
}
