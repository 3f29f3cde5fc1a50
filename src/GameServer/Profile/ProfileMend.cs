namespace Vaskel.GameServer;

/// <summary>
/// Fits a profile to the present tables whenever its game asks for it: they may have other levels, chests, weapons and
/// regions than at the player's last visit. Whatever the tables have no place for now stays in the profile, and comes
/// back with a table that has one.
/// </summary>
static class ProfileMend
{
    const int MostNamed = 10;

    public static void Apply(Player player, Request request)
    {
        var tables = request.Tables;
        List<string> mended = [];
        PutOnTheirRows(player, tables, mended);
        ExchangeChests(player, tables, mended);
        player.CompleteDueUpgrades();
        NewPlayer.AddCommonCards(player, request);
        Ratings.Update(player, tables); // ratings open the slots of loadouts
        FitLoadouts(player, tables, mended);
        var region = player.Region;
        CampaignProgress.Update(player, tables);
        if (player.Region != region)
            mended.Add($"region {player.Region} is open");
        StarBarRewards.ShowOnCard(player, tables);
        if (mended.Count > 0)
            Log.Info(
                $"[SERVER] The tables have changed, and so has the profile {player.Record.PublicId}: "
                    + string.Join(", ", mended.Take(MostNamed))
                    + (mended.Count > MostNamed ? $" and {mended.Count - MostNamed} more" : "")
            );
    }

    static void PutOnTheirRows(Player player, Tables tables, List<string> mended)
    {
        var beyond = player.Record.Notes.BeyondTables;
        Dictionary<string, (MetaCard Card, CardPlace Place)> families = [];
        foreach (var card in player.Cards.ToList())
        {
            if (tables.Levels.PlaceOf(card, beyond.GetValueOrDefault(card.IID!)) is not { } place)
                continue;
            if ((place.Row, place.Value) != (card.FID, card.Value))
            {
                mended.Add($"{card.FID}+{card.Value} is {place.Row}+{place.Value}");
                (card.FID, card.Value) = (place.Row, place.Value);
            }
            if (tables.Card(tables.Card(card.FID)!.levelUpID) == null)
                card.LevelUpTime = null; // the place includes that level already
            if (place.IsBeyondTables)
                beyond[card.IID!] = place.Reached;
            else
                beyond.Remove(card.IID!);
            if (!families.TryAdd(place.Family, (card, place)))
                families[place.Family] = Merge(families[place.Family], (card, place));
        }

        // A player who lost a card to a table may have got its family a second time before the card came back.
        (MetaCard, CardPlace) Merge((MetaCard Card, CardPlace Place) one, (MetaCard Card, CardPlace Place) other)
        {
            var (kept, spare) =
                (one.Place.Reached, one.Place.Value).CompareTo((other.Place.Reached, other.Place.Value)) >= 0
                    ? (one, other)
                    : (other, one);
            if (tables.Card(kept.Card.FID) is EquippableBaseCardDefinition)
                kept.Card.Value += spare.Card.Value + 1;
            foreach (var loadout in player.Cards.Where(static card => card.AssignedIIDs != null))
                loadout.AssignedIIDs = Array.ConvertAll(
                    loadout.AssignedIIDs!,
                    id =>
                        id != spare.Card.IID ? id
                        : loadout.AssignedIIDs!.Contains(kept.Card.IID!) ? MetaID.EmptySlot
                        : kept.Card.IID!
                );
            if (spare.Card.Rewards is [_, ..] waiting)
                kept.Card.Rewards = [.. kept.Card.Rewards ?? [], .. waiting];
            beyond.Remove(spare.Card.IID!);
            player.Remove(spare.Card);
            mended.Add($"{spare.Card.FID} is there once");
            return kept;
        }
    }

    static void ExchangeChests(Player player, Tables tables, List<string> mended)
    {
        foreach (
            var chest in player.Cards.Where(card => CardRequests.IsChest(card.FID) && tables.Card(card.FID) == null)
        )
        {
            if (StandIns.ForChest(chest.FID!, tables) is not { } other)
                continue; // the card waits
            mended.Add($"{chest.FID} is {other}");
            chest.FID = other;
        }
    }

    static void FitLoadouts(Player player, Tables tables, List<string> mended)
    {
        foreach (var loadout in player.Cards.Where(static card => card.AssignedIIDs != null))
        {
            if (LoadoutRequests.WhatFits(loadout, player, tables) is not { } fitting)
                continue;
            mended.Add($"{loadout.FID} holds what fits");
            loadout.AssignedIIDs = fitting;
        }
        LoadoutRequests.ShareCampaignPerks(player, tables);
    }
}
