/// <summary>The colours that texts and icons of the screens share.</summary>
public static class UIPalette
{
    public static readonly Colour cPntsC = Bytes(196, 56, 20);
    public static readonly Colour cPntsG = Bytes(71, 207, 17);
    public static readonly Colour cPntsP = Bytes(174, 32, 255);
    public static readonly Colour cPntsW = Bytes(255, 200, 0);
    public static readonly Colour cPntsXP = Bytes(0, 153, 255);

    static Colour Bytes(byte red, byte green, byte blue) => new(red / 255f, green / 255f, blue / 255f);
}
