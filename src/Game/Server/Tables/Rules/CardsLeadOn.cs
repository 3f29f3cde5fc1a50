/// <summary>All cards and buffs that a card refers to exist.</summary>
sealed class CardsLeadOn : TableRule
{
    /// <summary>
    /// Findings come in two passes: first the ids that occur more than once, then the faults of
    /// each card.
    /// </summary>
    public override IEnumerable<TableFault> Check(TableContents tables)
    {
        // DistinctBy keeps the first row of each friendlyID. Without it, ToDictionary would throw
        // on a repeated one and end the whole check.
        var buffs = tables
            .Served.Rows<BuffDefinition>(DataFiles.Buffs)
            .DistinctBy(static buff => buff.friendlyID)
            .ToDictionary(static buff => buff.friendlyID);
        foreach (var (id, count) in tables.AllCards.CountBy(static card => card.friendlyID))
        {
            // Counting by id gives one finding for a repeated card, however many rows share the
            // id.
            if (count > 1)
                yield return Odd($"{DataFiles.Cards}: {id} is there {count} times, and the first counts");
        }
        foreach (var card in tables.AllCards)
        {
            // Both helpers return only the end of a sentence. The table and the card are put in
            // front here, so their texts must read on from the friendlyID.
            foreach (var fault in Names(card, tables).Concat(Buffs(card, tables, buffs)))
                yield return Odd($"{DataFiles.Cards}: {card.friendlyID} {fault}");
        }
    }

    /// <summary>
    /// Gathers each name that the card points to with the class expected there, then tests them all
    /// alike. A family, which has an empty baseID, must have a first level: "scarf" needs a card
    /// "scarf_1_1" of its own class. A level must point back to a card of its class instead.
    /// </summary>
    static IEnumerable<string> Names(CardDefinition card, TableContents tables)
    {
        if (card.cardType != KindOf(card))
            yield return $"has the type \"{card.cardType}\" among those of \"{KindOf(card)}\"";
        (string Name, Type Kind)[] named =
        [
            (card.levelUpID, card.GetType()),
            (card.produceFID, typeof(CommodityCardDefinition)),
            .. card switch
            {
                WeaponCardDefinition weapon => weapon.initialParts.Select(static part =>
                    (part, typeof(WeaponPartCardDefinition))
                ),
                WeaponPartCardDefinition part => [(part.baseWeaponID, typeof(WeaponCardDefinition))],
                BoostCardDefinition boost => [(boost.baseID, typeof(BoostCardDefinition))],
                EquippableBaseCardDefinition { baseID: "" } family => [($"{family.friendlyID}_1_1", family.GetType())],
                EquippableBaseCardDefinition level => [(level.baseID, level.GetType())],
                _ => Enumerable.Empty<(string, Type)>(),
            },
        ];
        foreach (var (name, kind) in named)
        {
            // An empty name means that there is no reference. IsInstanceOfType is false for null,
            // so a missing card and one of the wrong class are both caught here.
            if (name.Length > 0 && !kind.IsInstanceOfType(tables.Card(name)))
                yield return $"points to \"{name}\", which is no {kind.Name}";
        }
        // Equal heights are reported too, so a card that levels up to itself is found.
        if (card is not MiscCardDefinition && tables.Card(card.levelUpID) is { } next && Height(next) <= Height(card))
            yield return $"levels up to {next.friendlyID}, which is no higher";
        if (card is WeaponCardDefinition { initialParts: var parts })
        {
            // OfType drops missing cards and those that are no weapon parts, since the loop over
            // the names has already reported them.
            foreach (var part in parts.Select(tables.Card).OfType<WeaponPartCardDefinition>())
            {
                if (part.baseWeaponID != card.friendlyID)
                    yield return $"has {part.friendlyID}, a part of another weapon";
            }
        }
    }

    /// <summary>
    /// Pairs names of buffs with the number of values given for them. A weapon writes both in one
    /// text, so "burn:3:5" is the buff "burn" with 2 values, and each text is checked alone. A
    /// level has only values and takes the names from its family, so its values are checked against
    /// all the family's buffs together.
    /// </summary>
    static IEnumerable<string> Buffs(
        CardDefinition card,
        TableContents tables,
        Dictionary<string, BuffDefinition> buffs
    )
    {
        (string[] Names, int Values)[] uses = card switch
        {
            WeaponCardDefinition weapon =>
            [
                .. weapon
                    .buffs.Select(static text => text.Split(':'))
                    .Select(static buff => (buff[..1], buff.Length - 1)),
            ],
            EquippableBaseCardDefinition { baseID: not "", buffValues: [_, ..] values } level
                when tables.Card(level.baseID) is EquippableBaseCardDefinition family =>
            [
                (family.buffs, values.Length),
            ],
            _ => [],
        };
        foreach (var (names, values) in uses)
        {
            foreach (var name in names.Where(name => !buffs.ContainsKey(name)))
                yield return $"has the buff {name}, which is not there";
            // If a family has two buffs that take 1 and 2 values, each of its levels needs 3. An
            // unknown buff counts as taking 0, so values given for it lead to a second finding.
            var taken = names.Sum(name => buffs.GetValueOrDefault(name)?.defaultValues.Length ?? 0);
            if (taken != values)
                yield return $"has {values} values for buffs that take {taken}";
        }
    }

    /// <summary>
    /// Goes by the class of the card, not by its text. A class without an arm of its own counts as
    /// "misc", so a new kind of card needs an arm here.
    /// </summary>
    static string KindOf(CardDefinition card) =>
        card switch
        {
            WeaponCardDefinition => "weapon",
            WeaponPartCardDefinition => "wpart",
            CommodityCardDefinition => "commodity",
            PerkCardDefinition => "perk",
            GearCardDefinition => "gear",
            BoostCardDefinition => "boost",
            HeroCardDefinition => "hero",
            _ => "misc",
        };

    /// <summary>
    /// The rank outweighs the level while levels stay below 1000: rank 1 with level 10 is 1010, and
    /// rank 2 with level 1 is 2001. Only the order of these numbers matters. Other kinds of card
    /// all have the height 0.
    /// </summary>
    static int Height(CardDefinition card) =>
        card switch
        {
            EquippableBaseCardDefinition equippable => equippable.rank * 1000 + equippable.level,
            WeaponPartCardDefinition part => part.level,
            BoostCardDefinition boost => boost.level,
            HeroCardDefinition hero => hero.level,
            _ => 0,
        };
}
