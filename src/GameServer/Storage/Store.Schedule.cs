namespace Vaskel.GameServer;

partial class Store
{
    /// <summary>True once for each period of a job, and for none that lies before the last.</summary>
    public bool BeginPeriod(string job, DateTime period) =>
        sql.First(
            static _ => true,
            "INSERT INTO jobs VALUES ($1, $2) ON CONFLICT (name) DO UPDATE SET period = $2 WHERE period < $2 RETURNING 1",
            job,
            period.Ticks
        );
}
