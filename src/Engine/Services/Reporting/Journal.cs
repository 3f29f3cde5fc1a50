using System.Text.Json;
using System.Text.Json.Serialization;

namespace Vaskel;

/// <summary>
/// A file in the player's log folder with one JSON record per line, in which a stand-in notes what a real service would
/// be sent. When it is full, it replaces the previous one.
/// </summary>
public sealed class Journal(string name, long mostBytes = 1 << 20)
{
    static readonly JsonSerializerOptions Options = new()
    {
        IncludeFields = true,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
    };

    public string File => $"{Folders.Logs}/{name}.jsonl";

    public void Write(object record)
    {
        try
        {
            if (new FileInfo(File) is { Exists: true } file && file.Length >= mostBytes)
                file.MoveTo($"{File}.old", overwrite: true);
            System.IO.File.AppendAllText(File, JsonSerializer.Serialize(record, Options) + "\n");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"[SERVICES] A line for {name} is lost: {error.Message}");
        }
    }
}
