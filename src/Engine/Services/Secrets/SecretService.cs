/*
 * Keeps secrets with the desktop's secret service, which it calls over D-Bus. Each operation first
 * opens a session, whose path must accompany the secret in either direction. Keeping writes an
 * item to the default collection and fails if the player would have to be asked. Reading searches
 * by the same attributes, and if it finds nothing but locked items, has them unlocked, which may
 * wait for the player. The base class expects synchronous methods, so both block the calling
 * thread until the bus has answered.
 */
using System.Text;
using Tmds.DBus.Protocol;
using static Vaskel.SessionBus;

namespace Vaskel;

/// <summary>The store of secrets of Linux desktops, as freedesktop.org specifies it.</summary>
sealed class SecretService(DBusConnection bus) : SecretStore
{
    const string Service = "org.freedesktop.secrets";
    const string Root = "/org/freedesktop/secrets";
    const string Interface = "org.freedesktop.Secret";
    const string Nothing = "/"; // means no object, or that the player needn't be asked

    /// <summary>
    /// Applies only to the player's answer to a prompt; each call over the bus has the much shorter
    /// limit of SessionBus.
    /// </summary>
    static readonly TimeSpan patienceWithPlayer = TimeSpan.FromMinutes(2);

    /// <summary>
    /// GetResult rethrows the original exception rather than an AggregateException, so the base
    /// class logs the real message.
    /// </summary>
    protected override void Keep(string name, string secret) => KeepAsync(name, secret).GetAwaiter().GetResult();

    protected override string? Read(string name) => ReadAsync(name).GetAwaiter().GetResult();

    async Task KeepAsync(string name, string secret)
    {
        var session = await OpenSession();
        var collection = await Call(
            Root,
            "Service",
            "ReadAlias",
            "s",
            Text("default"),
            static reader => reader.ReadObjectPathAsString()
        );
        if (collection == Nothing)
            throw new InvalidOperationException("There is no collection for secrets");
        // The signature must match what is written below, in the same order: the properties, the
        // secret as a structure, and the flag for replacing.
        var (item, question) = await Call(
            collection,
            "Collection",
            "CreateItem",
            "a{sv}(oayays)b",
            (ref MessageWriter writer) =>
            {
                writer.WriteDictionary(
                    new Dictionary<string, VariantValue>
                    {
                        [$"{Interface}.Item.Label"] = "Vaskel",
                        [$"{Interface}.Item.Attributes"] = AttributesOf(name).AsVariantValue(),
                    }
                );
                writer.WriteStructureStart();
                writer.WriteObjectPath(session);
                // The parameters of the encryption, of which a plain session has none. The field
                // must still be written, since the structure has a fixed layout.
                writer.WriteArray(Array.Empty<byte>());
                writer.WriteArray(Encoding.UTF8.GetBytes(secret));
                writer.WriteString("text/plain");
                writer.WriteBool(true); // replaces one with the same attributes
            },
            static reader => (reader.ReadObjectPathAsString(), reader.ReadObjectPathAsString())
        );
        // No item means that the service wants to show a prompt first. It isn't shown, because
        // keeping a secret must not ask the player.
        if (item == Nothing)
            throw new InvalidOperationException($"The store would have to ask the player first ({question})");
    }

    async Task<string?> ReadAsync(string name)
    {
        var session = await OpenSession();
        var (open, locked) = await Call(
            Root,
            "Service",
            "SearchItems",
            "a{ss}",
            (ref MessageWriter writer) =>
            {
                var start = writer.WriteDictionaryStart();
                foreach (var (key, value) in AttributesOf(name))
                {
                    writer.WriteDictionaryEntryStart();
                    writer.WriteString(key);
                    writer.WriteString(value);
                }
                writer.WriteDictionaryEnd(start);
            },
            static reader => (reader.ReadArrayOfObjectPath(), reader.ReadArrayOfObjectPath())
        );
        // An open item is preferred, so the player isn't bothered if one can be read at once.
        if (open.Length == 0 && locked.Length > 0)
            open = await Unlock(locked);
        return open.Length == 0
            ? null
            : await Call(
                open[0].ToString(),
                "Item",
                "GetSecret",
                "o",
                Path(session),
                static reader =>
                {
                    // The secret is a structure of session, parameters, value and content type.
                    // The first two are read only to get to the value, and the last is left
                    // unread.
                    reader.AlignStruct();
                    reader.ReadObjectPath();
                    reader.ReadArrayOfByte();
                    return Encoding.UTF8.GetString(reader.ReadArrayOfByte());
                }
            );
    }

    async Task<ObjectPath[]> Unlock(ObjectPath[] items)
    {
        var (open, question) = await Call(
            Root,
            "Service",
            "Unlock",
            "ao",
            (ref MessageWriter writer) => writer.WriteArray(items),
            static reader => (reader.ReadArrayOfObjectPath(), reader.ReadObjectPathAsString())
        );
        // Without a question the service has already unlocked what it could, and names those
        // items.
        if (question == Nothing)
            return open;
        // Continuations run asynchronously, so that the rest of the read doesn't run inside the
        // bus's signal handler.
        var answered = new TaskCompletionSource<bool>(TaskCreationOptions.RunContinuationsAsynchronously);
        // The watch must be in place before the prompt is shown, or a quick answer could be
        // missed. The signal's first value tells whether the prompt was dismissed, so false means
        // success; a signal without a value counts as a refusal.
        using var watch = await bus.WatchSignalAsync<bool>(
            Service,
            question,
            $"{Interface}.Prompt",
            "Completed",
            static (message, _) => message.GetBodyReader().ReadBool(),
            answer => answered.TrySetResult(answer.HasValue && !answer.Value),
            ObserverFlags.None,
            emitOnCapturedContext: false
        );
        await Call(question, "Prompt", "Prompt", "s", Text(""), static _ => true);
        // A refusal gives an empty array, which ReadAsync turns into null. If the time runs out,
        // an exception is thrown instead.
        return await answered.Task.WaitAsync(patienceWithPlayer) ? items : [];
    }

    // The bus belongs to this user alone, so secrets are sent over it unencrypted.
    Task<string> OpenSession() =>
        Call(
            Root,
            "Service",
            "OpenSession",
            "sv",
            static (ref MessageWriter writer) =>
            {
                writer.WriteString("plain");
                writer.WriteVariantString("");
            },
            static reader =>
            {
                // The reply starts with a variant that a plain session doesn't need, but it has to
                // be read to reach the session's path.
                reader.ReadVariantValue();
                return reader.ReadObjectPathAsString();
            }
        );

    Task<T> Call<T>(string path, string type, string method, string signature, Arguments write, Answer<T> read) =>
        bus.Call((Service, path, $"{Interface}.{type}"), method, signature, write, read);

    /// <summary>
    /// Writing and searching both use these pairs. If a key or value changes, items kept before are
    /// no longer found.
    /// </summary>
    static Dict<string, string> AttributesOf(string name) => new() { ["application"] = "Vaskel", ["name"] = name };

    static Arguments Text(string text) => (ref MessageWriter writer) => writer.WriteString(text);

    static Arguments Path(string path) => (ref MessageWriter writer) => writer.WriteObjectPath(path);
}
