/// <summary>Holds the experiments, and knows which of them tests a constant.</summary>
public static class MetaExperimentsManager
{
    public static List<MetaExperiments> experiments = [];

    static MetaExperimentsManager() => Engine.Ended += static () => experiments = [];

    public static void LoadData() => ServerDataManager.Instance.RequestDataFile("Experiments.JSON", Read);

    /// <summary>The last one that names the constant, unless it is over or is for other countries.</summary>
    public static MetaExperiments? FindField(string fieldName) =>
        experiments.FindLast(experiment => experiment.testVariables.Contains(fieldName)) is { } found
        && found.endDT.IsInTheFuture()
        && (found.testCountries is null or [] || found.testCountries.Contains(ProfileManager.Instance.InstallCountry()))
            ? found
            : null;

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

    static void Read(string text)
    {
        var list = CardMessageResponse.Parse<List<MetaExperiments>>(text);
        foreach (var experiment in list.Where(static experiment => experiment.testVariables.Length > 0))
        {
            experiment.startDT = new ServerTime(experiment.startDate, experiment.startHour);
            experiment.endDT = new ServerTime(experiment.endDate, experiment.endHour);
        }
        experiments = list;
    }
}
