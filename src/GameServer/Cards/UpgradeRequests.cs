/*
 * Handles the requests that raise a card, start a part or cut a wait short. LevelUp picks the way
 * by the type of the card's row. Parts and chests either start a wait, kept as an end time on the
 * card, or are paid in gold and completed at once; Finish ends such a wait early through the same
 * Complete. Perks, gear, boosts and the hero rise without waiting. Payment comes before the card
 * changes, so a refused payment leaves its level as it was.
 */
using static RequestArguments;

namespace Vaskel.GameServer;

/// <summary>Raises parts, perks, gear, boosts, chests and the hero, for the prices that the screens show.</summary>
static class UpgradeRequests
{
    /// <summary>A part has no card until its first level.</summary>
    public static void StartPart(Player player, Request request)
    {
        var tables = request.Tables;
        var part = tables.Card(request.Text(0)) as WeaponPartCardDefinition;
        // The whole chain is searched, because a part that has risen is on a later row; looking
        // for the first row alone would let it start again.
        Refusal.Unless(
            part != null
                && tables.Card(part.baseWeaponID) is WeaponCardDefinition weapon
                && weapon.initialParts.Contains(part.friendlyID)
                && !tables.Chain(part).Any(level => player.FindCard(level.friendlyID) != null),
            "That is no part without a level"
        );
        RaisePart(player, request, player.CardNamed(part.friendlyID), part, request.Number(0));
    }

    public static void LevelUp(Player player, Request request)
    {
        var asked = request.Arguments<LevelUp>();
        var card = player.OwnedCard(asked.Card);
        switch (request.Tables.Card(card.FID))
        {
            case HeroCardDefinition level:
                RaiseHero(player, request, card, level, Refusal.UnlessWithin(asked.Levels, least: 1));
                break;
            case WeaponPartCardDefinition part when Refusal.UnlessWithin(asked.Levels) == 1:
                RaisePart(player, request, card, part, asked.Immediate);
                break;
            case EquippableBaseCardDefinition level:
                Promote(player, request.Tables, card, level);
                break;
            case BoostCardDefinition boost:
                RaiseBoost(player, request.Tables, card, boost);
                break;
            // A chest whose row has no next one is unlocked already. It falls through to the
            // refusal.
            case MiscCardDefinition { levelUpID.Length: > 0 } chest when CardRequests.IsChest(card.FID):
                UnlockChest(player, request, card, chest, asked.Immediate);
                break;
            default:
                throw new Refusal("That card can't be raised");
        }
    }

    /// <summary>Never costs more than a game whose clock is a little ahead has shown; free after the wait.</summary>
    public static void Finish(Player player, Request request)
    {
        var card = player.OwnedCard(request.Id(0));
        // With no wait running, the request does nothing: no gold is taken, and it isn't refused.
        if (card.LevelUpTime is not { } end)
            return;
        PayGold(player, Prices.ForTime(request.Consts, end.Time - request.Now - Player.ClockAllowance));
        Complete(player, request.Tables, card);
    }

    /// <summary>One chest at a time unlocks by waiting. Another can be opened meanwhile, for gold.</summary>
    static void UnlockChest(Player player, Request request, MetaCard card, MiscCardDefinition chest, int? immediate)
    {
        var wait = TimeSpan.FromSeconds(chest.levelUpTime);
        if (Refusal.UnlessWithin(immediate, 0, 1) == 1)
        {
            PayGold(player, Prices.ForTime(request.Consts, wait));
            Complete(player, request.Tables, card);
            return;
        }
        // Only other chests are looked at, so a repeated request for the same chest passes. The
        // end time that it has already is kept below, and the wait doesn't start over.
        Refusal.Unless(
            !player.Cards.Any(other => other != card && CardRequests.IsChest(other.FID) && other.LevelUpTime != null),
            "Another chest unlocks"
        );
        card.LevelUpTime ??= new ServerTime(request.Now + wait);
    }

    static void RaisePart(Player player, Request request, MetaCard card, WeaponPartCardDefinition part, int? immediate)
    {
        var isImmediate = Refusal.UnlessWithin(immediate, 0, 1) == 1;
        // Rows can be several levels apart, and the card's value counts the levels gained since
        // its row. A card on the row for level 10 with a value of 3 is at level 13, and price and
        // wait both go by 13.
        var level = part.level + (int)card.Value;
        var price = part.PriceAt(level);
        Refusal.Unless(player.FindCard(part.baseWeaponID) != null, "Not the player's weapon");
        // A part that is waiting can't be raised again. A next row must exist even if the level to
        // be gained lies between rows.
        Refusal.Unless(
            card.LevelUpTime == null && price.Length > 0 && request.Tables.Card(part.levelUpID) != null,
            "The part can't be raised now"
        );
        var weapon = (WeaponCardDefinition)request.Tables.Card(part.baseWeaponID)!;
        // The list is indexed by the level the part has now. Past its end the wait is zero, and
        // the part is completed at once without gold for time.
        var wait = TimeSpan.FromSeconds(weapon.deliveryTimes.ElementAtOrDefault(level));
        if (isImmediate)
        {
            PayGold(player, Prices.AtOnce(request.Consts, price, wait));
        }
        else
        {
            player.Pay([price]);
        }
        if (isImmediate || wait == TimeSpan.Zero)
            Complete(player, request.Tables, card);
        else
            card.LevelUpTime = new ServerTime(request.Now + wait);
    }

    /// <summary>
    /// Rewards that wait on a part are handed out here. A chest keeps its own until the player
    /// opens it, which is a separate request.
    /// </summary>
    static void Complete(Player player, Tables tables, MetaCard card)
    {
        player.CompleteUpgrade(card);
        if (!CardRequests.IsChest(card.FID))
            player.GrantAndShow(CardRequests.Empty(card, tables));
    }

    static void PayGold(Player player, long price)
    {
        // BeyondTable marks a missing price and is no amount, so it has to be caught before the
        // payment is put together.
        Refusal.Unless(price != Prices.BeyondTable, "That has no price in gold");
        player.Pay([$"{Commodities.Gold}:{price}"]);
    }

    /// <summary>Moves a card from the top of one rank to the next. Copies beyond the top count there.</summary>
    static void Promote(Player player, Tables tables, MetaCard card, EquippableBaseCardDefinition present)
    {
        // Finds the last row of the card's rank. The chain starts at the present row, so there is
        // at least one.
        var top = tables.Chain(present).TakeWhile(level => level.rank == present.rank).Last();
        // Copies fill the levels up to the top first. On level 3 with 5 copies and a top of 6, 2
        // are left for the next rank; with only 2 copies the result is -1, and the promotion is
        // refused.
        var surplus = present.level + card.Value - top.level;
        Refusal.Unless(
            surplus >= 0 && top.levelUpCost is [{ Length: > 0 }, ..] && tables.Chain(top).Skip(1).Any(),
            "The card can't be promoted"
        );
        player.Pay(top.levelUpCost);
        (card.FID, card.Value) = (top.levelUpID, surplus);
        player.GrantAndShow(top.levelUpReward);
    }

    static void RaiseBoost(Player player, Tables tables, MetaCard card, BoostCardDefinition boost)
    {
        var next = tables.Card(boost.levelUpID) as BoostCardDefinition;
        // A null cost throws while the argument is still being made, so nothing has been paid by
        // then.
        player.Pay([boost.LevelUpCost(card.Value, next) ?? throw new Refusal("The boost is at its top")]);
        CardUpgrade.GainLevel(card, boost.level, next, next?.level);
    }

    /// <summary>Takes as many levels as are asked for and the hero's experience pays for.</summary>
    static void RaiseHero(Player player, Request request, MetaCard hero, HeroCardDefinition level, int most)
    {
        var notes = player.Record.Notes;
        List<string> rewards = [];
        for (var left = most; left > 0; left--)
        {
            // Running out of experience or rows ends the loop without an error, so the hero may
            // rise by fewer levels than asked, or by none. The amount is read anew each round,
            // since the payment before can have lowered it. The negated comparison also stops at a
            // cost that can't be compared, for which <= is false.
            if (
                !(HeroManager.ExperienceCost(level) <= player.Amount(Commodities.Experience))
                || request.Tables.Card(level.levelUpID) is not HeroCardDefinition next
            )
                break;
            player.Pay(level.levelUpCost);
            // The doubling holds for all levels gained in this request, not just the first.
            rewards.AddRange(notes.NextLevelUpIsDoubled ? level.RewardForAdvert : level.levelUpReward);
            level = next;
        }
        // The doubling is kept only if the hero hasn't risen. This must come before the card gets
        // its new row, or the two names would always be equal and the doubling would never be used
        // up.
        notes.NextLevelUpIsDoubled &= hero.FID == level.friendlyID;
        hero.FID = level.friendlyID;
        player.GrantAndShow(rewards);
    }
}
