using Done = System.Action<RequestHandle>;

// Every request takes a callback as its last argument, and returns a handle: wait for it, then acknowledge it.
public partial class ProfileManager
{
    /// <param name="type">If the name ends in Q, the request is quick.</param>
    /// <param name="onResult">Receives each result in the reply.</param>
    /// <param name="onSuccess">Runs before anybody is told that the request is done.</param>
    /// <param name="id">The handle's name, if it isn't the type.</param>
    static RequestHandle Send(
        string type,
        CardMessageRequest request,
        Done? del,
        ServerDataManager.ProfileResponseDel? onResult = null,
        Action? onSuccess = null,
        string? id = null
    )
    {
        var handle = new RequestHandle(id ?? type, del);
        var finish = handle.ServerResponseDelegate();
        if (onSuccess != null)
            finish = RunUnlessFailed + finish;
        if (type.EndsWith('Q'))
            Server.AddMessageQuick(type, request, finish, onResult);
        else
            Server.AddMessage(type, request, finish, onResult);
        return handle;

        void RunUnlessFailed(bool error)
        {
            if (!error && Server.GetErrorType() != ServerDataManager.ServerErrorType.GracefulFail)
                onSuccess!();
        }
    }

    static CardMessageEmpty Nothing() => new();

    static CardMessageMulti With(string[]? s = null, int[]? i = null, IEnumerable<MetaID>? u = null) => new(s, i, u);

    /// <param name="arguments">One of <see cref="RequestArguments"/>.</param>
    static CardMessageMulti Named<T>(T arguments)
        where T : class
    {
        var (texts, numbers, ids) = ArgumentLists<T>.Write(arguments);
        return new CardMessageMulti(texts, numbers, ids);
    }

    static int Flag(bool value) => value ? 1 : 0;

    /// <summary>For texts typed by players.</summary>
    static string[] Encoded(params IEnumerable<string> texts) => [.. texts.Select(MetaUTF8String.Encode)];

    static string AsJson(object value) => UlvarJson.ToJson(value, UlvarJson.JsonLib.MapperJson);
}
