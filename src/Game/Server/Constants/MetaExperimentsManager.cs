/// <summary>Holds the experiments, and finds the one for each constant.</summary>
public static class MetaExperimentsManager
{
    public const string FileName = "Experiments.JSON";

    /// <summary>
    /// Each delivered file replaces the whole list, so nothing is merged with an earlier one.
    /// </summary>
    public static List<MetaExperiments> experiments = [];

    static MetaExperimentsManager() => Engine.Ended += static () => experiments = [];

    public static void LoadData() =>
        ServerDataManager.Instance.RequestDataFile(FileName, static text => experiments = MetaExperiments.Read(text));

    /// <summary>
    /// Country and server time come from the profile at the moment of the call, so the same name
    /// can give another result later.
    /// </summary>
    public static MetaExperiments? FindField(string fieldName)
    {
        var profile = ProfileManager.Instance;
        return MetaExperiments.Find(experiments, fieldName, profile.InstallCountry(), profile.GetServerTime());
    }

    /// <summary>Connects each field that has alternatives with its experiment.</summary>
    public static void Resolve(object? constants)
    {
        // GetFields returns public fields only, so a test kept in a property is not found. Null
        // constants give no fields.
        foreach (var field in constants?.GetType().GetFields() ?? [])
        {
            var value = field.GetValue(constants);
            // A single test is wrapped in an array so that both shapes share the loop; other
            // values, null included, give an empty one.
            foreach (var test in value as MetaABTest[] ?? (value is MetaABTest one ? [one] : []))
                test.Init(FindField(field.Name));
        }
    }
}
