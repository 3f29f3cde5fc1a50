using System.Collections;

namespace Ulvar;

/// <summary>An object of a document that is being written: values by their keys, in order.</summary>
sealed class SceneRecord : IEnumerable<(string Key, object Value)>
{
    readonly List<(string Key, object Value)> members = [];

    /// <param name="value">Null leaves the key out too.</param>
    public void Add(string key, object? value)
    {
        if (value != null)
            members.Add((key, value));
    }

    public IEnumerator<(string Key, object Value)> GetEnumerator() => members.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
