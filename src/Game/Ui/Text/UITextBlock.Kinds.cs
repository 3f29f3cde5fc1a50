public partial class UITextBlock
{
    public enum FontSchemeType
    {
        Default = 0,
        LightMono = 1,
        DarkMono = 2,
    }

    public enum TextHorizontalAlignmentType
    {
        Left = 0,
        Center = 1,
        Right = 2,
        Justify = 3,

        /// <summary>Left-aligned in an Asian language, otherwise centred.</summary>
        CenterAsianLeft = 4,

        /// <summary>Where lines begin in the game's language: left, or right in Arabic.</summary>
        Start = 5,
    }

    public enum TextVerticalAlignmentType
    {
        Top = 0,
        Center = 1,
        Bottom = 2,
    }

    public enum TextOrientationType
    {
        Normal = 0,

        /// <summary>Reads downwards.</summary>
        Right = 1,

        /// <summary>Reads upwards.</summary>
        Left = 2,
        UpsideDown = 3,
    }

    [Flags]
    public enum ScaleToFitType
    {
        None = 0,
        Down = 1,
        Up = 2,
        Both = Down | Up,
    }

    /// <summary>How pictures among the letters are shown.</summary>
    public enum DecomposeMethodType
    {
        /// <summary>Not shown; they leave gaps.</summary>
        None = 0,

        /// <summary>As an image of the sprite.</summary>
        Native = 1,

        /// <summary>As the element that the <see cref="TokenHandler"/> creates.</summary>
        Callback = 2,
    }

    /// <summary>The area that the second texture coordinates span.</summary>
    public enum TextureMappingType
    {
        Character = 0,
        Line = 1,
        Paragraph = 2,
    }
}
