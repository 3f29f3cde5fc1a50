/*
 * Tells whether a pack belongs to a card event that isn't running, by the tables of events and
 * their schedule. A pack that no event names is never out of season.
 */
namespace Vaskel.GameServer;

/// <summary>Knows the packs of cards that are sold only while their event runs.</summary>
sealed class CardEvents
{
    readonly List<CardEventItem> events;
    readonly CardEventCalendar calendar = new();

    public CardEvents(Tables tables)
    {
        calendar.Define(events = tables.Rows<CardEventItem>(DataFiles.CardEvents));
        calendar.Schedule(tables.Rows<CardEventScheduleItem>(DataFiles.CardEventSchedule));
    }

    /// <summary>
    /// Looks a little ahead and ten minutes back, so a pack whose event ends at 12:00 still sells
    /// until about 12:10.
    /// </summary>
    public bool IsOutOfSeason(string pack, DateTime now) =>
        events.Exists(known => known.friendlyID == pack)
        && !Runs(pack, now + Player.ClockAllowance)
        && !Runs(pack, now - OfferRequests.Grace);

    bool Runs(string pack, DateTime time) =>
        calendar.Running(time).Exists(running => running.eventItem.friendlyID == pack);
}
