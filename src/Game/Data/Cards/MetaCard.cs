/// <summary>
/// One card that the player owns. Money, energy and points are cards too: their value is the amount. The meaning of the
/// server's short field names depends on the kind of card.
/// </summary>
public sealed class MetaCard
{
    string? cardType;

    public MetaID? IID;
    public string? J; // a whole card as JSON, when the server sends one inside another
    public long V;
    public ServerTime? T;
    public ServerTime? CT;
    public float VS;
    public string[]? R;
    public ServerTime[]? TS;
    public string[]? GSA;
    public string[]? GSA2;
    public long GI;
    public long GI2;
    public long[]? GIA;
    public MetaID[]? AI;

    public MetaCard() { }

    /// <summary>A deep copy.</summary>
    public MetaCard(MetaCard pc)
    {
        FID = pc.FID;
        IID = pc.IID;
        V = pc.V;
        T = pc.T;
        CT = pc.CT;
        VS = pc.VS;
        R = Copy(pc.R);
        TS = Copy(pc.TS);
        GSA = Copy(pc.GSA);
        GSA2 = Copy(pc.GSA2);
        GI = pc.GI;
        GI2 = pc.GI2;
        GIA = Copy(pc.GIA);
        AI = Copy(pc.AI);
    }

    /// <summary>A new card of the same kind as one described in JSON.</summary>
    public MetaCard(string s)
    {
        FID = UlvarJson.ToObject<MetaCard>(s, UlvarJson.JsonLib.MapperJson)?.FID;
        IID = MetaID.DebugFreeID();
    }

    /// <summary>The name of the card's definition.</summary>
    public string? FID { get; set; }

    /// <summary>The amount of a commodity; the levels that a perk, gear, part or boost has gained.</summary>
    public long Value
    {
        get => V;
        set => V = value;
    }

    /// <summary>When the current level-up or unlocking will be done.</summary>
    public ServerTime? LevelUpTime
    {
        get => T;
        set => T = value;
    }

    /// <summary>When the player last collected what the card produces.</summary>
    public ServerTime? LastCollectTime
    {
        get => CT;
        set => CT = value;
    }

    /// <summary>How much the card had produced by <see cref="LastCollectTime"/>.</summary>
    public float ValueStore
    {
        get => VS;
        set => VS = value;
    }

    public string[]? Rewards
    {
        get => R;
        set => R = value;
    }

    public ServerTime[]? TimeStamps
    {
        get => TS;
        set => TS = value;
    }

    public string[]? GenericStringA
    {
        get => GSA;
        set => GSA = value;
    }

    public string[]? GenericStringA2
    {
        get => GSA2;
        set => GSA2 = value;
    }

    public long GenericI
    {
        get => GI;
        set => GI = value;
    }

    public long GenericI2
    {
        get => GI2;
        set => GI2 = value;
    }

    public long[]? GenericIntA
    {
        get => GIA;
        set => GIA = value;
    }

    /// <summary>The cards in a loadout, in the order of its slots.</summary>
    public MetaID[]? AssignedIIDs
    {
        get => AI;
        set => AI = value;
    }

    /// <summary>The type from the card's definition, kept from the first call on.</summary>
    public string Type => cardType ??= Definition?.cardType ?? "Unknown";

    public bool IsCommodityCard => Type == "commodity";

    CardDefinition? Definition => CardDefinitionManager.Instance.CardDefinition(FID);

    public bool ValidTimeTillUpgrade() => T != null;

    public bool ValidLastCollectionTime() => CT != null;

    /// <summary>Zero once the level-up is done, or if there is none.</summary>
    public TimeSpan TimeTillUpgrade() =>
        T != null && T.SpanToServer is var left && left > TimeSpan.Zero ? left : default;

    /// <param name="cap">The most that the card produces before the player collects it.</param>
    public void GetProductionValues(out bool produces, out float rate, out int cap)
    {
        var definition = Definition;
        produces = definition is { produceFID.Length: > 0 };
        (rate, cap) = produces ? (definition!.produceRate, definition.produceCap) : (0, 0);
    }

    /// <summary>What the card has produced since the player last collected it.</summary>
    public float ProductionValue() => ProductionValue(Definition, ProfileManager.Instance.GetServerTime());

    /// <summary>The production at a given time. The server uses this too.</summary>
    public float ProductionValue(CardDefinition? definition, DateTime now)
    {
        if (definition is not { produceFID.Length: > 0, produceRate: var rate, produceCap: var cap } || CT == null)
            return 0;
        var days = (now - CT.Time).TotalDays;
        if (days < 0)
            return VS;
        // Energy refills only up to its cap; other cards produce up to their cap in addition to what is there.
        float most = FID is Commodities.Energy or Commodities.DuelEnergy or Commodities.EventEnergy
            ? Math.Max(0, cap - V)
            : cap;
        return MathF.Max(0, MathF.Min((float)days * rate + VS, most));
    }

    public override string ToString() => $"{FID}\nIntID = {IID}\n";

    static T[]? Copy<T>(T[]? values) => (T[]?)values?.Clone();
}
