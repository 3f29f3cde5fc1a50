/*
 * Pins down the edge cases of the collection helpers: indices out of range, full and empty
 * buffers, growth, eviction and values that have been collected. Each test builds its own
 * collection and follows it through a chain of changes, so a later assertion depends on the calls
 * before it. Only the weak dictionary tests need an engine, and they share AddForgotten to store
 * values that nothing else holds.
 */
using System.Runtime.CompilerServices;
using Ulvar;
using Ulvar.Utilities;

namespace Vaskel.Tests.Core;

public sealed class CollectionTests
{
    [Fact]
    public void Lists_wrap_their_index_and_change_in_place()
    {
        List<string> list = ["a", "b", "c"];
        // The index is taken modulo the count, also below zero: with three entries, -1 gives 2,
        // while 3 and -6 give 0.
        Assert.Equal(["c", "a", "a"], [list.Get(-1), list.Get(3), list.Get(-6)]);
        Assert.Throws<ArgumentOutOfRangeException>(() => new List<int>().PopRandom());

        Assert.False(list.AddUnique("a"));
        list.AddUnique(["d", "b", "d"]);
        // There are four entries by now, a, b, c and d, so 5 wraps to 1 and takes out "b". Swap
        // does not wrap, and index 3 of the remaining three throws.
        Assert.Equal("b", list.Pop(5));
        list.Swap(0, 2);
        Assert.Equal(["d", "c", "a"], list);
        Assert.Throws<InvalidOperationException>(() => list.Swap(0, 3));

        // The last entry moves into the gap: d, c, a becomes a, c. The order is not kept, and a
        // text that is absent changes nothing.
        ListHelper.RemoveReplaceLast(list, "d");
        ListHelper.RemoveReplaceLast(list, "not there");
        Assert.Equal(["a", "c"], list);
        Assert.Equal(1, CollectionExtensionMethods.FindIndex(list, 1, _ => true));
        // A start equal to the count finds nothing and does not throw.
        Assert.Equal(-1, CollectionExtensionMethods.FindIndex(list, 2, _ => true));
    }

    [Fact]
    public void A_text_keeps_the_index_that_it_first_got()
    {
        var texts = new Ulvar.Utils.UniqueStringList();
        // Case counts, so "B" gets an index of its own, while the second "b" returns the 0 of the
        // first.
        Assert.Equal([0, 1, 0, 2], new[] { "b", "a", "b", "B" }.Select(texts.Add));
        Assert.Equal(["b", "a", "B"], texts);
    }

    [Fact]
    public void A_random_pick_follows_its_generator()
    {
        List<int> list = [.. Enumerable.Range(0, 10)];
        // Each number in the list equals its index, so a generator with the same seed must pick
        // exactly this value.
        var index = new Rand.RandClass(4).RandomInt(0, 10);

        Assert.Equal(index, list.GetRandom(new Rand.RandClass(4)));
        Assert.Equal(index, list.PopRandom(new Rand.RandClass(4)));
        Assert.DoesNotContain(index, list);
    }

    [Fact]
    public void Arrays_are_replaced_and_hold_numbers_lowest_byte_first()
    {
        int[] array = [1, 2];
        // Adds 9 twice, giving 1, 2, 9, 9. Once the first is removed, index 3 lies outside and the
        // second removal does nothing.
        ArrayHelper.Add(ref array, 9, 2);
        ArrayHelper.RemoveAt(ref array, 0);
        ArrayHelper.RemoveAt(ref array, 3);
        Assert.Equal([2, 9, 9], array);

        var bytes = new byte[6];
        bytes.PutU32(1, 0x01020304);
        Assert.Equal([0, 4, 3, 2, 1, 0], bytes);
        Assert.Equal(0x01020304u, bytes.GetU32(1));
    }

    sealed class Picture : ILRUCache
    {
        public int evicted;

        public void OnEvicted() => evicted++;
    }

    [Fact]
    public void A_cache_keeps_what_was_stored_last()
    {
        var cache = new LRUCache<Picture>(4);
        var pictures = Enumerable.Range(0, 5).Select(_ => new Picture()).ToArray();
        for (var i = 0; i < 3; i++)
            cache.CacheData($"{i}", pictures[i]);
        cache.GetCachedData("1"); // reading keeps nothing longer
        cache.CacheData("0", pictures[0]); // storing does
        cache.CacheData("3", pictures[3]);
        cache.CacheData("4", pictures[4]);

        // After the five pictures only three are left in a cache made with 4. Picture 1 went
        // although it had just been read, and 0 stayed because it was stored again.
        Assert.Equal([0, 1, 1, 0, 0], pictures.Select(picture => picture.evicted));
        Assert.Null(cache.GetCachedData("1"));
        cache.Flush();
        // The flush evicts the three that were left, and those already gone are not told a second
        // time.
        Assert.Equal([1, 1, 1, 1, 1], pictures.Select(picture => picture.evicted));
    }

    [Fact]
    public void A_ring_buffer_wraps_round_and_refuses_what_does_not_fit()
    {
        var ring = new RingBuffer<int>(4);
        ring.Write([1, 2, 3]);
        Assert.Equal([1, 2], [ring.Read(), ring.Read()]);
        // One entry is left in four slots, so these three fill it completely and wrap past the
        // end.
        ring.Write([4, 5, 6]);
        Assert.Equal("Queue Full!", Assert.Throws<IndexOutOfRangeException>(() => ring.Write(7)).Message);

        var all = new int[4];
        ring.Read(all);
        Assert.Equal([3, 4, 5, 6], all);
        Assert.Equal("Queue Empty!", Assert.Throws<IndexOutOfRangeException>(() => ring.Read()).Message);

        // With two entries held, neither three more nor a read of four can be met. Both are
        // refused as a whole, so the next read still gives 1.
        ring.Write([1, 2]);
        Assert.Equal(
            "Queue Almost Full!",
            Assert.Throws<IndexOutOfRangeException>(() => ring.Write([3, 4, 5])).Message
        );
        Assert.Equal("Queue Almost Empty!", Assert.Throws<IndexOutOfRangeException>(() => ring.Read(all)).Message);
        Assert.Equal(1, ring.Read());
    }

    [Fact]
    public void An_array_grows_by_its_step()
    {
        var array = new DynamicArray<int>(10, 5);
        array.AddRange([1, 2, 3, 4, 5, 6, 7, 8]);
        Assert.Equal(10, array.Capacity);
        array.AddRange([9, 10]); // a range that just fits grows it too
        Assert.Equal((15, 10), (array.Capacity, array.Length));

        // A smaller capacity cuts the length down to 3 as well, so the 4 lands right behind the
        // first three.
        array.Capacity = 3;
        array.Add(4);
        Assert.Equal([1, 2, 3, 4], array.AsArray()[..array.Length]);
    }

    [Fact]
    public void A_weak_dictionary_forgets_values_that_nobody_holds()
    {
        using var engine = new Engine();
        var kept = new object();
        var dictionary = new WeakValueDictionary<string, object> { { "kept", kept } };
        AddForgotten(dictionary);
        GC.Collect();

        Assert.False(dictionary.TryGetValue("gone", out _));
        // Count still includes the two collected values, since nothing has cleaned the dictionary
        // yet. Looking one of them up fails all the same.
        Assert.Equal(3, dictionary.Count);
        Assert.Equal("kept", Assert.Single(dictionary).Key); // more than a quarter was gone, so it is clean now
        Assert.Equal(1, dictionary.Count);
        // A key is taken only while its value lives. The collected "gone" can be added again below
        // without an exception.
        Assert.Throws<ArgumentException>(() => dictionary.Add("kept", new object()));

        AddForgotten(dictionary);
        GC.Collect();
        dictionary.Add("gone", kept); // the key is free again
        EventManager.BroadcastEvent("OnSceneReady");
        Assert.Equal(["kept", "gone"], dictionary.Keys);
    }

    [Fact]
    public void A_weak_dictionary_that_is_in_use_cleans_itself_after_a_hundred_steps_more_than_it_has_entries()
    {
        using var engine = new Engine();
        var dictionary = new WeakValueDictionary<string, object>();
        AddForgotten(dictionary); // two entries, and two steps for each
        GC.Collect();

        // Four steps are used already, and these 98 lookups bring them to 102, which is 100 more
        // than the two entries. The limit has to be passed, so only the next lookup cleans.
        for (var steps = 4; steps < 102; steps++)
            dictionary.ContainsKey("any");
        Assert.Equal(2, dictionary.Count);
        dictionary.ContainsKey("any");
        Assert.Equal(0, dictionary.Count);
    }

    /// <summary>
    /// Inlining could leave a reference to the new objects in the caller's frame, and GC.Collect
    /// might then not free them.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    static void AddForgotten(WeakValueDictionary<string, object> dictionary)
    {
        dictionary.Add("gone", new object());
        dictionary.Add("gone too", new object());
    }
}
