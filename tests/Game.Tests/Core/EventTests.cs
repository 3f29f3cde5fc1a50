/*
 * Checks how EventSet delivers named events to its handlers: their order, changes made during a
 * broadcast, duplicates and exceptions. The handlers write to the list heard, which grows over all
 * broadcasts of a test, so later expectations include the earlier entries.
 */
using Ulvar;

namespace Vaskel.Tests.Core;

public sealed class EventTests
{
    readonly EventSet events = new();
    readonly List<string> heard = [];

    [Fact]
    public void Handlers_hear_in_the_order_of_adding_and_changes_count_from_the_next_broadcast()
    {
        events.AddListener("Level", First);
        events.AddListener("Level", Second);
        // Event names are case-sensitive, so this handler must stay silent.
        events.AddListener("level", (_, _) => heard.Add("another name"));

        events.BroadcastEvent("Level", null, null);
        Assert.Equal(["first", "second"], heard);

        // First took itself out and added a lambda during the first broadcast. Only now do both
        // changes show: Second runs alone and then the new handler, at the end.
        events.BroadcastEvent("Level", null, null);
        Assert.Equal(["first", "second", "second", "added"], heard);

        void First(ScriptComponent? source, EventArgs? arguments)
        {
            heard.Add("first");
            events.RemoveListener("Level", First);
            events.AddListener("Level", (_, _) => heard.Add("added"));
        }

        void Second(ScriptComponent? source, EventArgs? arguments) => heard.Add("second");
    }

    [Fact]
    public void A_handler_added_twice_is_called_twice_until_it_is_removed_once()
    {
        // Removing a handler that was never added does nothing.
        events.RemoveListener("Level", Hear);
        events.AddListener("Level", Hear);
        events.AddListener("Level", Hear);
        events.BroadcastEvent("Level", null, null);
        Assert.Equal(2, heard.Count);

        // One removal takes away one of the two entries, so the count goes from 2 to 3, not 4.
        events.RemoveListener("Level", Hear);
        events.BroadcastEvent("Level", null, null);
        Assert.Equal(3, heard.Count);

        void Hear(ScriptComponent? source, EventArgs? arguments) => heard.Add("");
    }

    [Fact]
    public void An_event_carries_itself_and_a_failing_handler_ends_its_broadcast()
    {
        var sent = new EventBase("Level");
        events.AddListener("Level", (source, arguments) => heard.Add($"{source == null} {arguments == sent}"));
        events.AddListener("Level", (_, _) => throw new InvalidOperationException());
        events.AddListener("Level", (_, _) => heard.Add("never"));

        // A source that is no ScriptComponent reaches the handlers as null. The exception passes
        // through to the caller, and the third handler is not reached.
        Assert.Throws<InvalidOperationException>(() => sent.BroadcastFromTo("no script", events));
        Assert.Equal(["True True"], heard);
    }
}
