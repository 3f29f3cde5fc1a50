/*
 * Builds the ribbon geometry of the particles' trails and the box that encloses it. WriteTrails
 * takes the tracks one by one: Lay fills the shared band with one track's points, then
 * BandPoint.Write turns them into vertices and indices before the next track overwrites them.
 * Positions pass through TrailsToWorld, while widths are in world units already. WriteTrails
 * expects a particle system to exist, which TrailRoomNeeded checks.
 */
namespace Vaskel;

// The ribbons that particles draw behind them.
public sealed partial class ParticleRenderer
{
    /// <summary>
    /// Scratch space that only grows. Entries beyond the current track's count are left from
    /// earlier tracks, so readers must slice it.
    /// </summary>
    BandPoint[] band = [];

    /// <summary>How many vertices and indices the trails need now.</summary>
    public (int Vertices, int Indices) TrailRoomNeeded =>
        trailMaterial.Alive() && System is { } shown ? shown.Tracks.RoomNeeded : default;

    /// <summary>Writes the trails in world space, as a camera sees them.</summary>
    public void WriteTrails(in GeometryRoom room, Camera camera)
    {
        var shown = System!;
        var toWorld = TrailsToWorld(shown);
        var (corner, index) = (0, 0);
        foreach (var track in shown.Tracks.All)
        {
            // The head is a point too: 4 stored places give 5 points and, below, 4 segments of
            // indices.
            var count = track.places.Count + 1;
            if (band.Length < count)
                band = new BandPoint[count * 2];
            Lay(shown, track, toWorld);
            BandPoint.Write(band.AsSpan(0, count), camera.Transform.Position, room, corner, index);
            corner += count * BandPoint.Corners;
            index += (count - 1) * BandPoint.Indices;
        }
    }

    /// <summary>Lays a trail from the particle back to its oldest place.</summary>
    void Lay(ParticleSystem shown, ParticleTracks.Track track, in Matrix4x4 toWorld)
    {
        var trails = shown.trails;
        ref readonly var particle = ref track.particle;
        var (last, along) = (track.places.Count, 0f);
        var width = trails.sizeAffectsWidth ? WorldSize(shown, particle) : 1;
        var (widthShare, colourShare) = (
            particle.Share(ParticleTrait.TrailWidth),
            particle.Share(ParticleTrait.TrailColour)
        );
        var colour = trails.colorOverLifetime.Evaluate(particle.Age, colourShare);
        if (trails.inheritParticleColor)
            colour *= shown.ColourOf(particle);
        for (var i = 0; i <= last; i++)
        {
            // Places are stored oldest first, so this reads them backwards: with 3 places, i = 1
            // takes places[2] and i = 3 takes places[0].
            var place = Vector3.Transform(i == 0 ? track.head : track.places[last - i].Place, toWorld);
            along += i == 0 ? 0 : Vector3.Distance(band[i - 1].Place, place);
            var share = last == 0 ? 0 : i / (float)last;
            band[i] = new(
                place,
                width * trails.widthOverTrail.Evaluate(share, widthShare),
                colour * trails.colorOverTrail.Evaluate(share, colourShare),
                trails.textureMode switch
                {
                    ParticleTrailTexture.DistributePerSegment => share,
                    ParticleTrailTexture.RepeatPerSegment => i,
                    _ => along,
                }
            );
        }
        // Stretch needs the total length, known only after the loop. Distances 0, 2 and 5 become
        // 0, 0.4 and 1; a trail of no length keeps its zeros, as dividing would give NaN.
        if (trails.textureMode != ParticleTrailTexture.Stretch || along <= 0)
            return;
        for (var i = 0; i <= last; i++)
            band[i] = band[i] with { U = band[i].U / along };
    }

    static Matrix4x4 TrailsToWorld(ParticleSystem shown) =>
        shown.trails.worldSpace ? Matrix4x4.Identity : shown.Frame.ToWorld;

    static float WorldSize(ParticleSystem shown, in Particle particle) =>
        (shown.SizeOf(particle) * shown.Frame.Scale).X;

    /// <summary>Null if there are no trails.</summary>
    Bounds? AroundTrails(ParticleSystem shown)
    {
        // Without a point to enclose, the box below would keep its infinite corners.
        if (TrailRoomNeeded.Vertices == 0)
            return null;
        var (min, max, widest) = (new Vector3(float.PositiveInfinity), new Vector3(float.NegativeInfinity), 0f);
        foreach (var track in shown.Tracks.All)
        {
            (min, max) = (Vector3.Min(min, track.head), Vector3.Max(max, track.head));
            foreach (var (place, _) in track.places)
                (min, max) = (Vector3.Min(min, place), Vector3.Max(max, place));
            widest = MathF.Max(widest, shown.trails.sizeAffectsWidth ? WorldSize(shown, track.particle) : 1);
        }
        var box = Bounds.FromMinMax(min, max).Transformed(TrailsToWorld(shown));
        // The margin is added after the transform, because the frame's scale is already part of
        // WorldSize.
        return box with { Extents = box.Extents + new Vector3(widest * shown.trails.widthOverTrail.Scale / 2) };
    }
}
