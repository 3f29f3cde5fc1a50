using System.Text.Json.Serialization;

/// <summary>Temporarily gives some constants different values for some of the players.</summary>
public sealed class MetaExperiments
{
    public string experimentName = "";
    public string startDate = ""; // year, month and day, separated by hyphens
    public int startHour;
    public string endDate = "";
    public int endHour;
    public string[] groupNames = [];
    public int randomIndex; // which of the profile's random numbers selects the group

    [JsonRequired]
    public string[] testVariables = []; // the names of the constants
    public string[]? testCountries; // null for all countries

    [JsonIgnore]
    public ServerTime startDT = new(0);

    [JsonIgnore]
    public ServerTime endDT = new(0);

    /// <exception cref="FormatException">A date is invalid.</exception>
    public static List<MetaExperiments> Read(string text)
    {
        var list = CardMessageResponse.Parse<List<MetaExperiments>>(text);
        foreach (var experiment in list.Where(static experiment => experiment.testVariables.Length > 0))
        {
            experiment.startDT = new ServerTime(experiment.startDate, experiment.startHour);
            experiment.endDT = new ServerTime(experiment.endDate, experiment.endHour);
        }
        return list;
    }

    /// <summary>The last experiment for the constant, unless it is over or applies to other countries.</summary>
    public static MetaExperiments? Find(
        List<MetaExperiments> experiments,
        string constant,
        string? country,
        DateTime now
    ) =>
        experiments.FindLast(experiment => experiment.testVariables.Contains(constant)) is { } found
        && now < found.endDT.Time
        && (found.testCountries is null or [] || found.testCountries.Contains(country))
            ? found
            : null;

    public bool IsRunningAt(DateTime now) => startDT.Time <= now && now < endDT.Time;
}
