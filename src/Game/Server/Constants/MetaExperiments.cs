using System.Text.Json.Serialization;

/// <summary>For a time, some constants have other values for some of the players.</summary>
public sealed class MetaExperiments
{
    public string experimentName = "";
    public string startDate = ""; // year, month and day, with hyphens between them
    public int startHour;
    public string endDate = "";
    public int endHour;
    public string[] groupNames = [];
    public int randomIndex; // which of the profile's random numbers picks the group

    [JsonRequired]
    public string[] testVariables = []; // the names of the constants
    public string[]? testCountries; // none for all

    [JsonIgnore]
    public ServerTime startDT = new(0);

    [JsonIgnore]
    public ServerTime endDT = new(0);

    /// <exception cref="FormatException">A date is none.</exception>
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

    /// <summary>The last one that names the constant, unless it is over or is for other countries.</summary>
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
