using System.Text.Json;
using static MetaMessageResponseID;

namespace Vaskel.GameServer;

/// <summary>The records that answer a request.</summary>
sealed class Reply
{
    readonly List<object> records = [];

    public static byte[] Refusing(Refusal refusal)
    {
        var reply = new Reply();
        var text = $"{ServerErrorTexts.Of(refusal.Type)}:{refusal.Message}";
        reply.records.Add(new { CID = ResponseError, Str = MetaUTF8String.Encode(text) });
        return reply.ToJson();
    }

    /// <summary>Tells the game which of its requests this answers.</summary>
    public void Open(int number) => records.Insert(0, new { CID = ResponseOpen, N = number });

    /// <summary>Holds what the request's callback gets.</summary>
    public void Result(string[] texts, params int[] numbers) =>
        records.Add(
            new
            {
                CID = ResponseGeneric,
                S = texts,
                I = numbers,
            }
        );

    public void Result(object payload) => Add(ResponseGeneric, payload);

    public void Add(MetaMessageResponseID kind, object payload) => AddJson(kind, Wire.Write(payload));

    public void AddJson(MetaMessageResponseID kind, string json) => records.Add(new { CID = kind, D = json });

    /// <summary>For kinds of record that carry their payload as it is, not as a text.</summary>
    public void Add(MetaMessageResponseID kind, string member, object payload) =>
        records.Add(
            new Dictionary<string, object> { ["CID"] = kind, [member] = JsonElement.Parse(Wire.Write(payload)) }
        );

    public void Add(MetaMessageResponseID kind) => records.Add(new { CID = kind });

    /// <param name="cards">Each card as JSON.</param>
    /// <param name="kind">Says whose they are.</param>
    public void AddCards(IEnumerable<string> cards, MetaMessageResponseID kind = ResponseCards) =>
        Add(kind, cards.Select(static card => new { J = card }).ToList());

    /// <summary>ASCII only, with everything else escaped.</summary>
    public byte[] ToJson() =>
        JsonSerializer.SerializeToUtf8Bytes<object[]>([.. records, new { CID = ResponseFinished }]);
}
