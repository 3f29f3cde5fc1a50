using System.Text.Json;

/// <summary>What a participant says of himself when he joins a match. It travels as JSON, hence the short names.</summary>
public sealed class PVPClientData
{
    const int BotMask = 15;
    const int ClosedFlag = 16;

    public byte f; // the bot's number, and a flag for a closed match
    public List<string> a = []; // skin parts
    public string n = ""; // name
    public PVPSessionBuffs b = new();
    public string w = ""; // weapon
    public string y = ""; // who he is to the analytics
    public string c = ""; // and his cartel

    public PVPClientData() { }

    public PVPClientData(
        int botID,
        MetaUTF8String name,
        string analID,
        string analClanID,
        List<string> skinParts,
        string weaponID,
        PVPSessionBuffs buffs
    ) =>
        (f, n, y, c, a, w, b) = (
            (byte)(botID & BotMask),
            name.SendString(),
            analID,
            analClanID,
            skinParts,
            weaponID,
            buffs
        );

    /// <summary>Null if the text makes no sense: it may come from anybody.</summary>
    public static PVPClientData? FromJson(string text)
    {
        try
        {
            var data = Json.Read<PVPClientData>(text);
            if (data is not { a: not null, n: not null, b: not null, w: not null, y: not null, c: not null })
                return null;
            _ = data.ClientName();
            return data.b.Finite() ? data : null;
        }
        catch (Exception error) when (error is JsonException or OverflowException or FormatException)
        {
            return null;
        }
    }

    /// <summary>0 for a player.</summary>
    public int BotID() => f & BotMask;

    public bool MatchClosed() => (f & ClosedFlag) != 0;

    public string ClientName() => MetaUTF8String.Decode(n);

    public string ToJson() => Json.Write(this);
}
