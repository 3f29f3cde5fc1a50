using System.Globalization;
using System.Text.Json;

/// <summary>What a participant has done since he last told the server. It travels as JSON, hence the short names.</summary>
public sealed class PVPClientData2
{
    const int NotTold = 0;
    const int Hidden = 1;
    const int Visible = 2;

    // Who came under his scope: place in the record, round, and the way from the head to the line of aim.
    public List<int> si = [];
    public List<int> sr = [];
    public List<float> sx = [];
    public List<float> sy = [];
    public List<float> sz = [];

    public bool ss; // his scope is zoomed
    public int rs = NotTold; // whether he is visible
    public string st = ""; // when his first round's introduction began, in ticks of the server's clock

    /// <summary>Null if the text makes no sense: it may come from anybody.</summary>
    public static PVPClientData2? FromJson(string text)
    {
        try
        {
            var data = Json.Read<PVPClientData2>(text);
            List<float>?[] ways = [data.sx, data.sy, data.sz];
            return
                data.si is { Count: var count }
                && data.sr?.Count == count
                && ways.All(way => way?.Count == count && way.TrueForAll(float.IsFinite))
                ? data
                : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    public void AddScopeOver(int index, int round, Vector3 distance)
    {
        si.Add(index);
        sr.Add(round);
        sx.Add(Ulvar.Math.Round(distance.X, 2));
        sy.Add(Ulvar.Math.Round(distance.Y, 2));
        sz.Add(Ulvar.Math.Round(distance.Z, 2));
    }

    public void SetScopeZoomed() => ss = true;

    public bool ScopeZoomed() => ss;

    public void SetRender(bool state) => rs = state ? Visible : Hidden;

    public bool RenderValid() => rs != NotTold;

    public bool RenderState() => rs == Visible;

    public void AddMatchSync(DateTime time) => st = time.Ticks.ToString(CultureInfo.InvariantCulture);

    public bool MatchSync(out DateTime time)
    {
        var known =
            long.TryParse(st, NumberStyles.None, CultureInfo.InvariantCulture, out var ticks)
            && ticks <= DateTime.MaxValue.Ticks;
        time = known ? new DateTime(ticks, DateTimeKind.Utc) : default;
        return known;
    }

    public bool FindScopeOver(int index, int round, out Vector3 distance)
    {
        var at = si.IndexOf(index);
        var found = at >= 0 && sr[at] == round;
        distance = found ? new Vector3(sx[at], sy[at], sz[at]) : default;
        return found;
    }

    public string ToJson() => Json.Write(this);
}
