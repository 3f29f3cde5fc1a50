/*
 * Holds fixed colours and turns the colour names in a text into hexadecimal tags. Expand finds
 * each "<C:name>", looks the name up in the token map and writes the colour through ToTextToken
 * and ToHex. Get and Fetch read the same map for callers that need the colour itself, and differ
 * only in the fallback.
 */
using System.Text.RegularExpressions;

/// <summary>The colours that texts and icons share. Texts can use some by name, as in "&lt;C:Gld&gt;".</summary>
public static partial class UIPalette
{
    /// <summary>
    /// Counted from the start of the text. Tokens after the hundredth stay as they were written.
    /// </summary>
    const int MostTokens = 100;

    public static readonly Colour cW = Bytes(255, 255, 255);
    public static readonly Colour cGyL = Bytes(206, 206, 206);
    public static readonly Colour cGyM = Bytes(134, 135, 137);
    public static readonly Colour cGyD = Bytes(100, 101, 103);
    public static readonly Colour cGyVD = Bytes(26, 26, 27);
    public static readonly Colour cBk = Bytes(0, 0, 0);
    public static readonly Colour cO = Bytes(255, 122, 3);
    public static readonly Colour cOD = Bytes(148, 78, 8);
    public static readonly Colour cY = Bytes(255, 179, 0);
    public static readonly Colour cR = Bytes(161, 6, 6);
    public static readonly Colour cRL = Bytes(255, 29, 30);
    public static readonly Colour cG = Bytes(5, 189, 79);
    public static readonly Colour cB = Bytes(19, 127, 186);
    public static readonly Colour cGld = Bytes(255, 242, 13);
    public static readonly Colour cStB = Bytes(0, 195, 254);
    public static readonly Colour cStO = Bytes(246, 105, 0);
    public static readonly Colour cStG = Bytes(6, 187, 82);
    public static readonly Colour cMcG = Bytes(120, 163, 118);
    public static readonly Colour cMcO = Bytes(255, 122, 3);
    public static readonly Colour cMcR = Bytes(161, 6, 6);
    public static readonly Colour cPntsC = Bytes(196, 56, 20);
    public static readonly Colour cPntsG = Bytes(71, 207, 17);
    public static readonly Colour cPntsP = Bytes(174, 32, 255);
    public static readonly Colour cPntsW = Bytes(255, 200, 0);
    public static readonly Colour cPntsXP = Bytes(0, 153, 255);
    public static readonly Colour cTu = Bytes(255, 255, 255);
    public static readonly Colour cTuH = Bytes(255, 242, 13);
    public static readonly Colour cSec = Bytes(64, 178, 84);
    public static readonly Colour cRank1st = Bytes(212, 175, 55);
    public static readonly Colour cRank2nd = Bytes(192, 192, 192);
    public static readonly Colour cRank3rd = Bytes(166, 125, 61);
    public static readonly Colour cRank4th = Bytes(255, 0, 0);
    public static readonly Colour cArenaPlr1 = Bytes(21, 89, 169);
    public static readonly Colour cArenaEnm1 = Bytes(206, 6, 6);
    public static readonly Colour cArenaEnm2 = Bytes(255, 174, 0);
    public static readonly Colour cArenaEnm3 = Bytes(0, 221, 111);
    public static readonly Colour cArenaPlr1Border = Bytes(0, 171, 255);

    /// <summary>
    /// Must stay below the colours: static fields are initialised in the order of the text, and the
    /// map reads them. Names are case-sensitive. A colour without an entry, such as cRank1st or
    /// cPntsG, can't be named in a text.
    /// </summary>
    static readonly Dictionary<string, Colour> tokenColourMap = new()
    {
        ["W"] = cW,
        ["GyL"] = cGyL,
        ["GyM"] = cGyM,
        ["GyD"] = cGyD,
        ["GyVD"] = cGyVD,
        ["Bk"] = cBk,
        ["O"] = cO,
        ["OD"] = cOD,
        ["Y"] = cY,
        ["R"] = cR,
        ["RL"] = cRL,
        ["G"] = cG,
        ["B"] = cB,
        ["Gld"] = cGld,
        ["StB"] = cStB,
        ["StO"] = cStO,
        ["StG"] = cStG,
        ["McG"] = cMcG,
        ["McO"] = cMcO,
        ["McR"] = cMcR,
        ["Tu"] = cTu,
        ["TuH"] = cTuH,
        ["Sec"] = cSec,
    };

    /// <summary>Magenta if no colour has the name.</summary>
    public static Colour Get(string token) => Fetch(token, new Colour(1, 0, 1));

    /// <summary>
    /// An unknown name gives the fallback, but null throws, because a dictionary accepts no null
    /// key.
    /// </summary>
    public static Colour Fetch(string colourToken, Colour fallback) =>
        tokenColourMap.GetValueOrDefault(colourToken, fallback);

    /// <summary>Replaces the colour names in a text with tags. Removes unknown names.</summary>
    public static string Expand(string text) =>
        ColourToken()
            .Replace(
                text,
                static token =>
                    tokenColourMap.TryGetValue(token.Groups[1].Value, out var colour) ? ToTextToken(colour) : "",
                MostTokens
            );

    /// <summary>
    /// cGld, for example, becomes "&lt;#FFF20D&gt;". The colour's alpha is lost.
    /// </summary>
    public static string ToTextToken(Colour colour) => $"<#{ToHex(colour)}>";

    /// <summary>
    /// Two digits for each part keep the leading zero, so the result has six digits: 13 becomes
    /// "0D", not "D".
    /// </summary>
    public static string ToHex(Colour colour) => $"{Byte(colour.R):X2}{Byte(colour.G):X2}{Byte(colour.B):X2}";

    /// <summary>
    /// Clamping keeps a part within two hexadecimal digits. Rounding gives back the byte that Bytes
    /// divided, where a cast alone could fall one short; 0.5 gives 127.5 and so 128.
    /// </summary>
    static int Byte(float part) => (int)MathF.Round(Math.Clamp(part, 0, 1) * 255);

    static Colour Bytes(byte red, byte green, byte blue) => new(red / 255f, green / 255f, blue / 255f);

    /// <summary>
    /// Group 1 is whatever stands before the next "&gt;", even nothing, so "&lt;C:&gt;" also
    /// matches and is removed as unknown. "&lt;c:Gld&gt;" doesn't match and stays.
    /// </summary>
    [GeneratedRegex("<C:([^>]*)>")]
    private static partial Regex ColourToken();
}
