/// <summary>The named values that expressions read, and cached results for their texts.</summary>
public sealed class ExpressionContext
{
    const string Keys = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz";

    readonly Func<string, long> customMatchEval;
    readonly Stack<Dictionary<string, long>> parameters = new([
        [],
    ]);
    readonly Dictionary<string, CachedExpression> cache = [];
    readonly Dictionary<(string Expression, string AccessKey), char> captures = [];
    int dataVersion;
    int keysTaken;

    /// <summary>An expression whose names were replaced, and the version of the values used for that.</summary>
    readonly record struct CachedExpression(string Expression, int DataVersion);

    /// <summary>Names without a value count as 0 and are logged.</summary>
    public ExpressionContext()
        : this(static name =>
        {
            Log.Warning($"[EXPRESSION] Nothing is named {name}; it counts as 0");
            return 0;
        }) { }

    /// <param name="customMatchEval">Gives the value of names that have none here.</param>
    public ExpressionContext(Func<string, long> customMatchEval) => this.customMatchEval = customMatchEval;

    /// <summary>The values in use. All members below read and write these.</summary>
    public Dictionary<string, long> ExpressionParameters => parameters.Peek();

    public List<string> ParameterKeys => [.. ExpressionParameters.Keys];

    public bool TryGetParameterValue(string name, out long value) => ExpressionParameters.TryGetValue(name, out value);

    public long GetParameterValue(string name) => ExpressionParameters.GetValueOrDefault(name);

    public void SetParameterValue(string name, long value) => ExpressionParameters[name] = value;

    /// <summary>Gives a name the value 0 if it has none.</summary>
    public void ForceValidateKey(string name) => ExpressionParameters.TryAdd(name, 0);

    /// <summary>The owner's value for a name that has none here.</summary>
    public long CustomMatchEval(string name) => customMatchEval(name);

    /// <summary>Continues with a copy of the values until <see cref="PopParameterMap"/> restores them.</summary>
    public void PushParameterMap() => parameters.Push(new Dictionary<string, long>(ExpressionParameters));

    public void PopParameterMap() => parameters.Pop();

    /// <summary>For developers: lists the values over the picture. Call while the overlay is drawn.</summary>
    /// <param name="describe">Gives any further text for a name.</param>
    public void OnInspectorGUI(Func<string, string>? describe = null)
    {
        const float rowHeight = 18;
        var column = 0.45f * Screen.Width;
        var y = 0f;
        foreach (var (name, value) in ExpressionParameters)
        {
            Overlay.Write(new Rect(0, y, column, rowHeight), name);
            if (describe != null)
                Overlay.Write(new Rect(column, y, column, rowHeight), describe(name));
            var x = describe == null ? column : 2 * column;
            Overlay.Write(new Rect(x, y, 0.1f * Screen.Width, rowHeight), $"{value}");
            y += rowHeight;
        }
    }

    public void Clear()
    {
        cache.Clear();
        ExpressionParameters.Clear();
    }

    /// <summary>Makes all texts be evaluated again with the current values.</summary>
    public void InvalidateVersion() => dataVersion++;

    public void InvalidateVersion(int version) => dataVersion = version;

    public bool CheckVersion(int version) => version == dataVersion;

    /// <summary>The text with its names replaced, if that was done for the current version of the values.</summary>
    internal bool TryGetCachedExpression(string expression, out string replaced)
    {
        var found = cache.TryGetValue(expression, out var cached) && cached.DataVersion == dataVersion;
        replaced = cached.Expression;
        return found;
    }

    internal void CacheExpression(string expression, string replaced) =>
        cache[expression] = new CachedExpression(replaced, dataVersion);

    /// <summary>How many more names this context's compiled expressions can have.</summary>
    internal int KeysLeft => Keys.Length - keysTaken;

    /// <summary>The next free letter to stand for a name in a compiled expression.</summary>
    internal char NextMappedValueKey() => Keys[keysTaken++];

    /// <summary>If a name comes up again, it keeps its first letter.</summary>
    internal void CaptureParameter(string expression, string accessKey, char key) =>
        captures.TryAdd((expression, accessKey), key);

    /// <summary>The letter that stands for a captured name in a compiled expression; '0' if there is none.</summary>
    public char CapturedRValueRemap(string expression, string accessKey) =>
        captures.GetValueOrDefault((expression, accessKey), '0');
}
