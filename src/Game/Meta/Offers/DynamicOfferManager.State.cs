using System.Globalization;
using System.Text;
using System.Text.Json;

// What is remembered of each kind of offer. A table is stored as "k:kind,v:value", with semicolons between its records.
public sealed partial class DynamicOfferManager
{
    const string lastOfferTimeKey = "LastOfferTime";
    const string presentedOffersKey = "PresentedOffers";
    const string activeOffersKey = "ActiveOffers";
    const string activeInfoKey = "ActiveInfo";
    const string activeReshowKey = "ActiveReshow";
    const StringSplitOptions NoEmptyPieces = StringSplitOptions.RemoveEmptyEntries;

    readonly Dictionary<string, Kind> kinds = new(StringComparer.OrdinalIgnoreCase);
    DateTime lastOfferTime;

    /// <summary>Every kind of which anything is remembered, by its name.</summary>
    public IReadOnlyDictionary<string, Kind> Kinds => kinds;

    /// <summary>Grows when the server no longer sells an offer as shown, so that screens look again.</summary>
    public int Withdrawals { get; private set; }

    public override void OnCreate() => LoadOfferData();

    // Somebody else may have logged in.
    public UlvarYieldInstruction? OnProfileReady(int bootCount)
    {
        LoadOfferData();
        return null;
    }

    /// <summary>What is remembered of a kind, which may be nothing yet. The store keeps its standing offers here too.</summary>
    public Kind Of(string offerType)
    {
        if (!kinds.TryGetValue(offerType, out var kind))
            kinds.Add(offerType, kind = new Kind());
        return kind;
    }

    public void LoadOfferData()
    {
        kinds.Clear();
        lastOfferTime = TimeOf(PlayerPrefsHelper.ReadString(lastOfferTimeKey, "")) ?? default;
        Load(
            presentedOffersKey,
            static (kind, ids) =>
            {
                if (kind.Presented.Count == 0)
                    kind.Presented.AddRange(ids.Replace('`', ';').Split('&', NoEmptyPieces));
            }
        );
        Load(activeOffersKey, static (kind, offer) => kind.Offer ??= Decode(offer));
        Load(activeInfoKey, static (kind, ticks) => kind.RestsUntil ??= TimeOf(ticks) ?? Now);
        Load(
            activeReshowKey,
            static (kind, count) =>
                kind.Occasions ??= int.TryParse(count, CultureInfo.InvariantCulture, out var number) ? number : 0
        );
        BringBackExpiries();
    }

    /// <summary>Expiries that lie too far ahead were set while the clock was wrong.</summary>
    void BringBackExpiries()
    {
        foreach (var (offerType, kind) in kinds)
        {
            if (
                Active(offerType) is { } offer
                && Later(Now, offer.ExpiryHours()) is var latest
                && kind.RestsUntil > latest
            )
                kind.RestsUntil = latest;
        }
    }

    public void SaveOfferData()
    {
        PlayerPrefsHelper.WriteString(lastOfferTimeKey, $"{lastOfferTime.Ticks}");
        Save(
            presentedOffersKey,
            static kind => kind.Presented.Count == 0 ? null : string.Join('&', kind.Presented).Replace(';', '`')
        );
        Save(activeOffersKey, static kind => kind.Offer is { } offer ? Encode(offer) : null);
        Save(activeInfoKey, static kind => kind.RestsUntil is { } until ? $"{until.Ticks}" : null);
        Save(activeReshowKey, static kind => kind.Occasions is { } count ? $"{count}" : null);
    }

    /// <summary>
    /// Drops the offers of weapons that the player now owns, and those that the server sold him while his game was cut
    /// off. Their kinds rest until they expire.
    /// </summary>
    public void ExpireInvalidOffers()
    {
        var owned = Profile.WeaponCards().Select(static weapon => weapon.FID).ToHashSet();
        foreach (var kind in kinds.Values)
        {
            if (
                kind.Offer is not { } offer
                || (offer.Rewards?.Any(owned.Contains) != true && Profile.ConsumedOffers()?.Contains(offer.ID) != true)
            )
                continue;
            kind.Offer = null;
            kind.Presented.Clear();
        }
    }

    /// <param name="expireRefresh">Lets the next occasion bring another offer of the kind at once.</param>
    public void RemoveActiveOffer(string offerType, bool expireRefresh)
    {
        var kind = Of(offerType);
        (kind.Offer, kind.Occasions) = (null, null);
        if (expireRefresh)
            kind.RestsUntil = null;
        SaveOfferData();
    }

    /// <summary>
    /// Drops an offer that the server no longer sells as the player was shown it, and gets what it sells in its place: mostly
    /// the same at another price.
    /// </summary>
    public void Withdraw(string id)
    {
        foreach (var (offerType, kind) in kinds)
        {
            if (kind.Offer?.ID != id)
                continue;
            kind.Forget();
            kind.Presented.Remove(id);
            UIHelper.AskServer(
                done => Profile.RequestOffer(offerType, [.. kind.Presented], done),
                reply =>
                {
                    if (reply.ResponseFail || Profile.Offer is not { ID.Length: > 0 } replacement)
                        return;
                    Keep(offerType, replacement);
                    Of(offerType).Occasions = BeyondAnyRepeatLimit; // the next occasion shows him what has changed
                    SaveOfferData();
                }
            );
        }
        SaveOfferData();
        Withdrawals++;
    }

    /// <param name="write">Null for a kind that has nothing to store there.</param>
    void Save(string key, Func<Kind, string?> write) =>
        PlayerPrefsHelper.WriteString(
            key,
            string.Join(
                ';',
                from record in kinds
                let value = write(record.Value)
                where value != null
                select $"k:{record.Key},v:{value}"
            )
        );

    /// <param name="read">Ignores a value that the kind already has.</param>
    void Load(string key, Action<Kind, string> read)
    {
        foreach (var record in PlayerPrefsHelper.ReadString(key, "").Split(';', NoEmptyPieces))
        {
            if (Member(record, "k") is { } offerType)
                read(Of(offerType), Member(record, "v") ?? "");
        }
    }

    static string? Member(string record, string name) =>
        record
            .Split(',')
            .Select(static part => part.Split(':', NoEmptyPieces))
            .LastOrDefault(pieces => pieces is [var key, _] && key == name)
            ?[1];

    static DateTime? TimeOf(string text) =>
        long.TryParse(text, CultureInfo.InvariantCulture, out var ticks)
        && (ulong)ticks <= (ulong)DateTime.MaxValue.Ticks
            ? new DateTime(ticks)
            : null;

    static string Encode(MetaOffer offer) =>
        Convert.ToBase64String(Encoding.UTF8.GetBytes(UlvarJson.ToJson(offer, UlvarJson.JsonLib.MapperJson)));

    static MetaOffer? Decode(string text)
    {
        try
        {
            var json = Encoding.UTF8.GetString(Convert.FromBase64String(text));
            return UlvarJson.ToObject<MetaOffer>(json, UlvarJson.JsonLib.MapperJson);
        }
        catch (Exception e) when (e is FormatException or JsonException)
        {
            Log.Warning($"[OFFER] A stored offer can't be read and is forgotten: {e.Message}");
            return null;
        }
    }

    OfferController.ItemData Keep(string offerType, MetaOffer record)
    {
        var (offer, kind) = (new OfferController.ItemData(offerType, record), Of(offerType));
        kind.Presented.Add(record.ID!);
        (kind.Offer, kind.RestsUntil) = (record, Later(Now, offer.ExpiryHours()));
        return offer;
    }

    /// <summary>What is remembered of the offers that one moment of the game can bring.</summary>
    public sealed class Kind
    {
        /// <summary>The offers that the player has been shown. The server first gives him the others.</summary>
        public List<string> Presented { get; } = [];

        public MetaOffer? Offer { get; set; }

        /// <summary>The server isn't asked for another offer before.</summary>
        public DateTime? RestsUntil { get; set; }

        /// <summary>Counts the occasions from the one on which the offer was last shown. Null if it never was.</summary>
        public int? Occasions { get; set; }

        /// <summary>Lets the next occasion bring another offer.</summary>
        public void Forget() => (Offer, RestsUntil, Occasions) = (null, null, null);
    }
}
