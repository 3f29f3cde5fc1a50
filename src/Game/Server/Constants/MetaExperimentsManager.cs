/// <summary>Holds the experiments, and knows which of them tests a constant.</summary>
public static class MetaExperimentsManager
{
    public const string FileName = "Experiments.JSON";

    public static List<MetaExperiments> experiments = [];

    static MetaExperimentsManager() => Engine.Ended += static () => experiments = [];

    public static void LoadData() =>
        ServerDataManager.Instance.RequestDataFile(FileName, static text => experiments = MetaExperiments.Read(text));

    public static MetaExperiments? FindField(string fieldName)
    {
        var profile = ProfileManager.Instance;
        return MetaExperiments.Find(experiments, fieldName, profile.InstallCountry(), profile.GetServerTime());
    }

    /// <summary>Gives each field of the record that has alternatives its experiment.</summary>
    public static void Resolve(object? constants)
    {
        foreach (var field in constants?.GetType().GetFields() ?? [])
        {
            var value = field.GetValue(constants);
            foreach (var test in value as MetaABTest[] ?? (value is MetaABTest one ? [one] : []))
                test.Init(FindField(field.Name));
        }
    }
}
