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

    public bool IsRunning => startDT.IsInThePast() && endDT.IsInTheFuture();
}
