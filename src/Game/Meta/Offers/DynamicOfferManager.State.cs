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

    readonly Dictionary<string, List<string>> presentedOffers = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, MetaOffer> activeOffers = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, DateTime> activeExpiryTimes = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, int> activeReshowCount = new(StringComparer.OrdinalIgnoreCase);
    DateTime lastOfferTime;

    /// <summary>The store keeps its standing offers here too.</summary>
    public Dictionary<string, MetaOffer> ActiveOffers => activeOffers;

    /// <summary>Grows when the server no longer sells an offer as shown, so that screens look again.</summary>
    public int Withdrawals { get; private set; }

    /// <summary>The time until which the server isn't asked again, for each kind.</summary>
    public Dictionary<string, DateTime> ActiveExpiryTimes => activeExpiryTimes;

    public override void OnCreate() => LoadOfferData();

    // Somebody else may have logged in.
    public UlvarYieldInstruction? OnProfileReady(int bootCount)
    {
        LoadOfferData();
        return null;
    }

    public void LoadOfferData()
    {
        lastOfferTime = TimeOf(PlayerPrefsHelper.ReadString(lastOfferTimeKey, "")) ?? default;
        Load(presentedOffersKey, presentedOffers, static ids => [.. ids.Replace('`', ';').Split('&', NoEmptyPieces)]);
        Load(activeOffersKey, activeOffers, Decode);
        Load(activeInfoKey, activeExpiryTimes, static ticks => TimeOf(ticks) ?? Now);
        BringBackExpiries();
        Load(
            activeReshowKey,
            activeReshowCount,
            static count => int.TryParse(count, CultureInfo.InvariantCulture, out var number) ? number : 0
        );
    }

    /// <summary>Expiries that lie too far ahead were set while the clock was wrong.</summary>
    void BringBackExpiries()
    {
        foreach (var (offerType, expiry) in activeExpiryTimes.ToList())
        {
            if (Active(offerType) is { } offer && Later(Now, offer.ExpiryHours()) is var latest && expiry > latest)
                activeExpiryTimes[offerType] = latest;
        }
    }

    public void SaveOfferData()
    {
        PlayerPrefsHelper.WriteString(lastOfferTimeKey, $"{lastOfferTime.Ticks}");
        Save(
            presentedOffersKey,
            presentedOffers.Where(static kind => kind.Value.Count > 0),
            static ids => string.Join('&', ids).Replace(';', '`')
        );
        Save(activeOffersKey, activeOffers, Encode);
        Save(activeInfoKey, activeExpiryTimes, static expiry => $"{expiry.Ticks}");
        Save(activeReshowKey, activeReshowCount, static count => $"{count}");
    }

    /// <summary>
    /// Drops the offers of weapons that the player now owns, and those that the server sold him while his game was cut
    /// off. Their kinds rest until they expire.
    /// </summary>
    public void ExpireInvalidOffers()
    {
        var owned = Profile.WeaponCards().Select(static weapon => weapon.FID).ToHashSet();
        foreach (var (offerType, offer) in activeOffers)
        {
            if (offer.Rewards?.Any(owned.Contains) != true && Profile.ConsumedOffers()?.Contains(offer.ID) != true)
                continue;
            activeOffers.Remove(offerType);
            presentedOffers.Remove(offerType);
        }
    }

    /// <param name="expireRefresh">Lets the next occasion bring another offer of the kind at once.</param>
    public void RemoveActiveOffer(string offerType, bool expireRefresh)
    {
        activeOffers.Remove(offerType);
        activeReshowCount.Remove(offerType);
        if (expireRefresh)
            activeExpiryTimes.Remove(offerType);
        SaveOfferData();
    }

    /// <summary>
    /// Drops an offer that the server no longer sells as the player was shown it, and gets what it sells in its place: mostly
    /// the same at another price.
    /// </summary>
    public void Withdraw(string id)
    {
        foreach (var (offerType, offer) in activeOffers.ToList())
        {
            if (offer.ID != id)
                continue;
            Forget(offerType);
            presentedOffers.GetValueOrDefault(offerType)?.Remove(id);
            UIHelper.AskServer(
                done => Profile.RequestOffer(offerType, Presented(offerType), done),
                reply =>
                {
                    if (reply.ResponseFail || Profile.Offer is not { ID.Length: > 0 } replacement)
                        return;
                    Keep(offerType, replacement);
                    activeReshowCount[offerType] = BeyondAnyRepeatLimit; // the next occasion shows him what has changed
                    SaveOfferData();
                }
            );
        }
        SaveOfferData();
        Withdrawals++;
    }

    static void Save<T>(string key, IEnumerable<KeyValuePair<string, T>> table, Func<T, string> write) =>
        PlayerPrefsHelper.WriteString(
            key,
            string.Join(';', table.Select(record => $"k:{record.Key},v:{write(record.Value)}"))
        );

    static void Load<T>(string key, Dictionary<string, T> table, Func<string, T?> read)
    {
        table.Clear();
        foreach (var record in PlayerPrefsHelper.ReadString(key, "").Split(';', NoEmptyPieces))
        {
            if (Member(record, "k") is { } offerType && read(Member(record, "v") ?? "") is { } value)
                table.TryAdd(offerType, value);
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

    List<string> Presented(string offerType) => [.. presentedOffers.GetValueOrDefault(offerType) ?? []];

    OfferController.ItemData Keep(string offerType, MetaOffer record)
    {
        var offer = new OfferController.ItemData(offerType, record);
        presentedOffers.TryAdd(offerType, []);
        presentedOffers[offerType].Add(record.ID!);
        activeOffers[offerType] = record;
        activeExpiryTimes[offerType] = Later(Now, offer.ExpiryHours());
        return offer;
    }

    void Forget(string offerType)
    {
        activeOffers.Remove(offerType);
        activeExpiryTimes.Remove(offerType);
        activeReshowCount.Remove(offerType);
    }
}
