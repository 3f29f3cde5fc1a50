/// <summary>Shows developers the lines of fire between the places of a duel's teams, red where blocked.</summary>
public sealed class PVPSpawnVisualizer : ScriptComponent
{
    const float Eyes = 1.6f; // metres above a place

    [NotAuthored]
    public List<SMk_Player> places = [];

    protected override void OnFrame()
    {
        if (!DebugLines.Shown)
            return;
        foreach (var place in places)
        {
            foreach (var other in places.Where(other => other.teamID > place.teamID))
                DrawLine(place.markUpPos + Vector3.UnitY * Eyes, other.markUpPos + Vector3.UnitY * Eyes);
        }
    }

    static void DrawLine(Vector3 from, Vector3 to)
    {
        var hit = Physics.RayCast(from, to - from, out _, Vector3.Distance(from, to));
        DebugLines.Add(from, to, hit ? new Colour(1, 0, 0) : new Colour(0, 1, 0));
    }
}
