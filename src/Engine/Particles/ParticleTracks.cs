using System.Runtime.InteropServices;

namespace Vaskel;

/// <summary>Where a system's particles have been lately, for the ribbons that they draw behind them.</summary>
sealed class ParticleTracks
{
    /// <summary>The path of one particle.</summary>
    public sealed class Track
    {
        public Particle particle; // its state when it was last alive
        public Vector3 head; // its current place
        public readonly List<(Vector3 Place, float Time)> places = []; // the oldest first
        public float lastSeen;
    }

    readonly Dictionary<uint, Track> tracks = []; // by the particles' seeds
    readonly Stack<Track> spare = [];
    float now; // seconds since the tracks were cleared

    public Dictionary<uint, Track>.ValueCollection All => tracks.Values;

    /// <summary>The number of places in all tracks, including the heads.</summary>
    public int Points { get; private set; }

    public (int Corners, int Indices) RoomNeeded =>
        (Points * BandPoint.Corners, (Points - tracks.Count) * BandPoint.Indices);

    public void Clear()
    {
        foreach (var track in tracks.Values)
            spare.Push(track);
        tracks.Clear();
        (now, Points) = (0, 0);
    }

    /// <summary>Records the particles' places after this many seconds, and forgets those that are too old.</summary>
    public void Follow(ParticleSystem system, float seconds)
    {
        now += seconds;
        var trails = system.trails;
        var toWorld = system.Frame.ToWorld;
        foreach (ref readonly var particle in system.Particles)
        {
            if (particle.Share(ParticleTrait.Trail) > trails.ratio)
                continue;
            ref var track = ref CollectionsMarshal.GetValueRefOrAddDefault(tracks, particle.Seed, out var isKnown);
            if (!isKnown)
                (track = spare.TryPop(out var used) ? used : new()).places.Clear();
            track!.head = trails.worldSpace ? Vector3.Transform(particle.Position, toWorld) : particle.Position;
            (track.particle, track.lastSeen) = (particle, now);
            if (
                track.places is not [.., var (latest, _)] // a slow particle's trail may have faded to nothing
                || Vector3.Distance(latest, track.head) >= trails.minVertexDistance
            )
                track.places.Add((track.head, now));
        }
        Points = 0;
        foreach (var (seed, track) in tracks)
        {
            Forget(track, now - Lifetime(system, track.particle));
            var isGone = track.lastSeen < now;
            if (isGone && (trails.dieWithParticles || track.places.Count == 0))
            {
                tracks.Remove(seed);
                spare.Push(track);
            }
            else
            {
                Points += track.places.Count + 1;
            }
        }
    }

    static float Lifetime(ParticleSystem system, in Particle particle)
    {
        var trails = system.trails;
        var share = trails.lifetime.Evaluate(particle.Age, particle.Share(ParticleTrait.TrailLifetime));
        return share * particle.StartLifetime * (trails.sizeAffectsLifetime ? system.SizeOf(particle).X : 1);
    }

    static void Forget(Track track, float before)
    {
        var old = 0;
        while (old < track.places.Count && track.places[old].Time < before)
            old++;
        track.places.RemoveRange(0, old);
    }
}
