using System.Text.Json;

namespace Vaskel;

/// <summary>A JSON text that values are read from: where problems in it go, and what its references mean.</summary>
class TextSource(string name, ReadOnlyMemory<byte> text)
{
    public static readonly JsonReaderOptions Options = new()
    {
        AllowTrailingCommas = true,
        CommentHandling = JsonCommentHandling.Skip,
        MaxDepth = 1000,
    };

    public string Name => name;

    public ReadOnlySpan<byte> Text => text.Span;

    /// <summary>Where in the text the present reader began.</summary>
    public int Start { get; set; }

    /// <summary>Whether a member that the type doesn't have is worth a line in the log.</summary>
    public virtual bool ReportsUnknownMembers => false;

    /// <summary>Finds what the value at the reader's place refers to. A text on its own refers to nothing.</summary>
    public virtual bool TryFind<T>(ref Utf8JsonReader reader, out T? found)
        where T : class
    {
        reader.Skip();
        found = null;
        return false;
    }

    public void Report(in Utf8JsonReader reader, string problem)
    {
        var before = Text[..(Start + (int)reader.TokenStartIndex)];
        var line = before.Count((byte)'\n') + 1;
        var column = before.Length - before.LastIndexOf((byte)'\n');
        Log.Error($"[FILES] {name}, line {line}, column {column}: {problem}");
    }
}
