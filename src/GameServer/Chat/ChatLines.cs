using System.Text;

namespace Vaskel.GameServer;

/// <summary>Makes the lines of all chats. What others see of a player comes from his record, not his game.</summary>
static class ChatLines
{
    const string TypedText = "TX_CHATMESSAGE_Player";

    static readonly TimeSpan leastBetweenLines = TimeSpan.FromSeconds(1);

    /// <summary>What the player has sent, if he may write and it is nothing but plain text.</summary>
    /// <param name="mayBrag">Whether he may also send the key of a text that tells of a card or a success.</param>
    public static MetaChatMessage Typed(
        Player player,
        Request request,
        MetaChatType type,
        int longest,
        bool mayBrag = false
    )
    {
        var (key, value) = (request.TypedText(0), request.TextCount > 1 ? request.TypedText(1).Trim() : "");
        if (mayBrag && key.StartsWith(Tables.BragPrefix, StringComparison.Ordinal))
        {
            // The game names some by what the player leads, and not all of that may have words.
            if (!request.Tables.Brags.Contains(key))
                throw Refusal.Graceful("UnknownBrag");
            value = value == "" ? "" : CardIn(value, request.Tables);
        }
        else
        {
            Refusal.Unless(key == TypedText, "Not a line that can be written here");
            RefuseUnlessPlain(value, longest);
        }
        TakeTurn(player, request);
        return From(player.Record, request.Store, type, key, value);
    }

    /// <summary>Refuses a player who is banned or has just written. Call it for all that others will read.</summary>
    public static void TakeTurn(Player player, Request request)
    {
        RefuseIfBanned(player, request);
        if ((request.Now - player.Record.Notes.LastChatLine).Duration() < leastBetweenLines)
            throw Refusal.Graceful("ChatTooFast");
        player.Record.Notes.LastChatLine = request.Now;
    }

    /// <summary>For names and invitations, which can insult as well as lines do.</summary>
    public static void RefuseIfBanned(Player player, Request request)
    {
        if (player.Profile.ChatBanUntil?.Time > request.Now)
            throw Refusal.Graceful("ChatBanned");
    }

    /// <summary>Refuses gracefully a text that nobody could read, so that the player can correct it.</summary>
    public static void RefuseUnlessPlain(string text, int longest, bool mayBeEmpty = false)
    {
        // The game's keyboard lets one letter more through than it is asked to.
        var letters = text.EnumerateRunes().ToList();
        if (
            (!mayBeEmpty && !Names.CanBeSeen(text))
            || letters.Count > longest + 1
            || letters.Exists(static letter => Rune.IsControl(letter) || letter == Rune.ReplacementChar)
        )
            throw Refusal.Graceful("UnreadableText");
    }

    /// <summary>What a player says, without asking whether he may.</summary>
    public static MetaChatMessage Said(PlayerRecord player, Store store, MetaChatType type, string text) =>
        From(player, store, type, TypedText, text);

    public static MetaChatMessage From(PlayerRecord player, Store store, MetaChatType type, params string[] texts)
    {
        var membership = store.CartelOf(player.Id);
        var cartel = membership == null ? null : store.CartelWithId(membership.Cartel);
        return new MetaChatMessage
        {
            TimeStamp = new ServerTime(WallClock.UtcNow),
            MsgType = type,
            Strs = Array.ConvertAll(texts, static text => new MetaUTF8String(text)),
            Name = player.Profile.Name,
            ProfileID = player.PublicId,
            XP = (int)Amount(player, Commodities.Experience),
            MemberFlags = MetaChatMessage.FlagsOf(
                membership?.Rank ?? MetaCartelRank.Unknown,
                (int)Amount(player, "miscLeagueLevel"),
                player.Profile.NGC4826 switch
                {
                    0 => MetaChatUserRole.Player,
                    5082 => MetaChatUserRole.CustomerSupport,
                    _ => MetaChatUserRole.UlvarMember,
                }
            ),
            CartelID = cartel?.InternalID,
            CartelName = cartel?.Name,
            CartelIcon = cartel?.Icon ?? 0,
        };
    }

    /// <summary>Sends the latest lines of a room, or nothing if the game has them already.</summary>
    /// <param name="known">The hash that came with the lines that the game has.</param>
    /// <param name="muted">The players whose lines don't count. The game hides those that it still has.</param>
    public static void Send(
        Request request,
        string room,
        int count,
        string known,
        MetaChatType? hidden = null,
        string[]? muted = null
    )
    {
        count = Math.Clamp(count, 1, Store.LinesKept);
        var hash = request.Store.HashOfLatestLines(room, count, hidden, muted);
        request.Reply.Result(
            hash == known
                ? new MetaChatMessageAll()
                : new MetaChatMessageAll
                {
                    Hash = hash,
                    Messages = request.Store.LatestLines(room, count, hidden, muted),
                }
        );
    }

    /// <summary>Writes the card anew, so that nothing else comes along with it.</summary>
    static string CardIn(string text, Tables tables)
    {
        var (name, count) = Amounts.Parse(text);
        Refusal.Unless(tables.Card(name) != null, "There is no such card");
        return tables.Card(name) is CommodityCardDefinition ? $"{name}:{count}" : name;
    }

    static long Amount(PlayerRecord player, string card) => player.Cards.Find(owned => owned.FID == card)?.Value ?? 0;
}
