using System.Text;
using System.Text.Json;

namespace Vaskel;

/// <summary>A JSON text that values are read from. It reports problems and resolves references.</summary>
class TextSource(string name, ReadOnlyMemory<byte> text)
{
    public const int MaxDepth = 1000;

    const int QuoteLength = 60;

    // People write some of these texts by hand.
    protected static readonly JsonDocumentOptions DocumentOptions = new()
    {
        AllowTrailingCommas = true,
        CommentHandling = JsonCommentHandling.Skip,
        MaxDepth = MaxDepth,
    };

    static readonly JsonReaderOptions options = new()
    {
        AllowTrailingCommas = true,
        CommentHandling = JsonCommentHandling.Skip,
        MaxDepth = MaxDepth,
    };

    int start;

    public string Name => name;

    /// <summary>Whether an unknown member is worth a line in the log.</summary>
    public virtual bool ReportsUnknownMembers => false;

    protected ReadOnlyMemory<byte> Text => text;

    /// <summary>A reader positioned on the value at a place in the text.</summary>
    public Utf8JsonReader ReaderAt(int place)
    {
        start = place;
        var reader = new Utf8JsonReader(text.Span[place..], options);
        reader.Read();
        return reader;
    }

    /// <summary>Finds what the value at the reader's position refers to. A plain text has no references.</summary>
    public virtual bool TryFind<T>(ref Utf8JsonReader reader, out T? found)
        where T : class
    {
        reader.Skip();
        found = null;
        return false;
    }

    public void Report(in Utf8JsonReader reader, string problem) =>
        Report(start + (int)reader.TokenStartIndex, problem);

    protected void Report(int place, string problem)
    {
        var before = text.Span[..place];
        var line = before.Count((byte)'\n') + 1;
        var column = place - before.LastIndexOf((byte)'\n');
        Log.Error($"[FILES] {name}, line {line}, column {column} (in {RecordAt(before)}): {problem}");
    }

    /// <summary>How the record begins. Texts from a server are one long line, where a column is no help.</summary>
    static string RecordAt(ReadOnlySpan<byte> before)
    {
        var record = before[Math.Max(0, before.LastIndexOf((byte)'{'))..];
        var end = record.IndexOfAny((byte)'\r', (byte)'\n');
        return Encoding.UTF8.GetString(record[..Math.Min(end < 0 ? record.Length : end, QuoteLength)]);
    }
}
