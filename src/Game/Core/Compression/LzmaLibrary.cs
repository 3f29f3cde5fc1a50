/*
 * Packs a span into raw LZMA2 in one native call. TryPack lets the library fill in a preset,
 * shrinks its dictionary to suit the source, and hands over a filter list that must match the
 * native layout. ulvar_lzma.Pak calls it and turns both false and a missing library into -1.
 */
using System.Runtime.InteropServices;

/// <summary>The compression half of LZMA2, from the system's library.</summary>
static unsafe partial class LzmaLibrary
{
    const string Name = "liblzma.so.5";
    const ulong Lzma2Filter = 0x21;
    const ulong EndOfFilters = ulong.MaxValue;
    const uint Preset = 6;
    const uint SmallestDictionary = 4096;

    public static bool TryPack(ReadOnlySpan<byte> source, Span<byte> destination, out int size)
    {
        // The first of the options is the dictionary's size; a preset sets the rest.
        var options = stackalloc uint[64];
        // Pak catches this exception type, so a refused preset ends there as a logged -1.
        if (lzma_lzma_preset(options, Preset) != 0)
            throw new EntryPointNotFoundException($"{Name} has no preset {Preset}");
        // A 1,000-byte source gets 4,096, a 100,000-byte one gets 100,000, and a source beyond the
        // preset's dictionary keeps the preset's size.
        options[0] = Math.Clamp((uint)source.Length, SmallestDictionary, options[0]);
        // The library receives no count, so the end marker must come last.
        var filters = stackalloc Filter[] { new(Lzma2Filter, options), new(EndOfFilters, null) };
        nuint written = 0;
        fixed (byte* from = source)
        fixed (byte* to = destination)
        {
            var failure = lzma_raw_buffer_encode(
                filters,
                null,
                from,
                (nuint)source.Length,
                to,
                &written,
                (nuint)destination.Length
            );
            size = (int)written;
            return failure == 0;
        }
    }

    [LibraryImport(Name)]
    private static partial byte lzma_lzma_preset(uint* options, uint preset);

    [LibraryImport(Name)]
    private static partial int lzma_raw_buffer_encode(
        Filter* filters,
        void* allocator,
        byte* source,
        nuint sourceSize,
        byte* destination,
        nuint* destinationPosition,
        nuint destinationSize
    );

    /// <summary>
    /// The library reads these fields through a pointer, so their order and types must stay.
    /// </summary>
    readonly struct Filter(ulong id, uint* options)
    {
        readonly ulong id = id;
        readonly uint* options = options;
    }
}
