/*
 * Compares the served table of constants with the fields of MetaConsts, then tests values that
 * have to be complete. The names come from the raw JSON, because a misspelt member leaves no trace
 * in the object read from it. Findings are produced while the caller enumerates them. The
 * experiments are read last, so an invalid date there throws only after the other findings have
 * been handed out.
 */
using System.Text.Json;

/// <summary>A constant with a misspelt name keeps its default, and one with a wrong value doesn't fully work.</summary>
sealed class ConstantsMakeSense : TableRule
{
    static readonly string table = ProfileManager.CreateTweakFileName();

    public override IEnumerable<TableFault> Check(TableContents tables)
    {
        var consts = tables.Consts;
        foreach (var member in tables.Served.Read<JsonElement>(table).EnumerateObject())
        {
            // GetField finds public fields only and minds the case, so a name with one wrong
            // capital is reported.
            if (typeof(MetaConsts).GetField(member.Name) == null)
                yield return Odd($"{table}: there is no constant \"{member.Name}\"");
        }
        foreach (var range in consts.nameBlackListCodes.Where(static text => !Names.TryParseRange(text, out _)))
            yield return Odd(
                $"{table}: nameBlackListCodes has \"{range}\", which is no pair of hexadecimal numbers such as 3C,3E"
            );
        (string Name, int[] Table)[] rates =
        [
            (nameof(consts.timeToHard), consts.timeToHard),
            (nameof(consts.cashToHard), consts.cashToHard),
        ];
        // Two pairs are four numbers. Only the length is tested, not the numbers themselves.
        foreach (var (name, _) in rates.Where(static rate => rate.Table.Length < 4))
            yield return Odd($"{table}: {name} needs two pairs of numbers, so nothing can be had at once for gold");
        (string Name, string Energy, string[] Price)[] energies =
        [
            (nameof(consts.energyCost), Commodities.Energy, consts.energyCost),
            (nameof(consts.pvpEnergyCost), Commodities.DuelEnergy, consts.pvpEnergyCost),
            (nameof(consts.eventEnergyCost), Commodities.EventEnergy, consts.eventEnergyCost),
        ];
        foreach (var (name, energy, price) in energies)
        {
            // An empty list and a list with one empty text both mean that there is no price.
            if (price is [] or [""])
                yield return Odd($"{table}: {name} has no price, so nobody can buy {energy}");
            // The pattern fails on null, so a missing card isn't reported here.
            if (tables.Card(energy) is { produceCap: <= 0 })
                yield return Odd($"{DataFiles.Cards}: {energy} has the produceCap 0 or less, so none comes by itself");
        }
        _ = tables.Served.Read(MetaExperimentsManager.FileName, MetaExperiments.Read); // throws if a date is invalid
    }
}
