/*
 * Checks the geometry a particle renderer writes, without a graphics device. The constructor sets
 * up a camera ten units back along z and a system with a burst of three particles, advanced just
 * far enough for them to exist. Tests overwrite those live particles through Place, change
 * settings, and read positions, texture coordinates and colours from the arrays that DrawCorners
 * and DrawTrails have filled. The engine is not stepped here; time passes only through Advance.
 */
namespace Vaskel.Tests;

public sealed class ParticleRendererTests : IDisposable
{
    readonly Engine engine = new();
    readonly Camera camera;
    readonly ParticleSystem system;
    readonly ParticleRenderer renderer;

    public ParticleRendererTests()
    {
        camera = new SceneObject("Camera").Add<Camera>();
        camera.Transform.Position = new(0, 0, -10);
        system = new SceneObject("Sparks").Add<ParticleSystem>();
        // With no steady rate, the burst at time 0 is the only source, so there are exactly three
        // particles at known indices.
        system.emission.rateOverTime = 0;
        system.emission.bursts = [new(0, 3)];
        system.Restart();
        system.Advance(0.01f);
        renderer = system.SceneObject.Add<ParticleRenderer>();
        renderer.maxParticleSize = 1;
    }

    public void Dispose() => engine.Dispose();

    Vertex[] DrawCorners()
    {
        // The renderer says how much room it needs and the arrays are made to that size, so the
        // corner count is also the measure of how much was drawn.
        var (vertices, indices) = renderer.RoomNeeded;
        var corners = new Vertex[vertices];
        renderer.Write(new GeometryRoom(corners, new int[indices]), camera);
        return corners;
    }

    /// <summary>The corners of each particle's picture.</summary>
    Vector3[][] Draw() => [.. DrawCorners().Select(corner => corner.Position).Chunk(4)];

    void Place(int index, Vector3 position, Vector3 velocity = default)
    {
        // The ref writes into the system's own storage; a plain local would change only a copy. A
        // size of one makes distances between corners readable as scale factors.
        ref var particle = ref system.Particles[index];
        (particle.Position, particle.Velocity, particle.StartSize) = (position, velocity, Vector3.One);
    }

    [Fact]
    public void Pictures_face_the_camera_from_wherever_it_looks()
    {
        Place(0, new(1, 2, 3));
        foreach (var angles in new Vector3[] { new(0, 0, 0), new(30, 70, 0) })
        {
            camera.Transform.EulerAngles = angles;
            var corners = Draw()[0];
            // Corners 0, 1 and 2 span the picture, and its normal has to point against the view.
            // Corners 0 and 2 lie opposite each other, so their sum is twice the centre: (2, 4, 6)
            // for a particle at (1, 2, 3).
            var normal = Vector3.Cross(corners[1] - corners[0], corners[2] - corners[0]).Normalised();
            Assert.Equal(-1, Vector3.Dot(normal, camera.Transform.Forward), 0.001f); // clockwise as it is seen
            Assert.Equal(1, Vector3.Distance(corners[0], corners[1]), 0.001f);
            Assert.True((corners[0] + corners[2]).IsNear(new(2, 4, 6)));
        }
    }

    [Fact]
    public void A_stretched_picture_lies_along_its_particles_way()
    {
        // The length is size times lengthScale plus speed times velocityScale: 1 * 1 + 4 * 0.5 =
        // 3. The width remains 1.
        renderer.renderMode = ParticleLook.Stretch;
        renderer.lengthScale = 1;
        renderer.velocityScale = 0.5f;
        Place(0, default, velocity: new(4, 0, 0));

        var corners = Draw()[0];

        Assert.True((corners[1] - corners[0]).IsNear(new(3, 0, 0)), $"{corners[1] - corners[0]}"); // its size, and half a second
        Assert.Equal(1, MathF.Abs(corners[3].Y - corners[0].Y), 0.001f);
    }

    [Theory]
    [InlineData(2, 2, 0.3f, 0.5f, 0.5f)] // the second tile, upper right
    [InlineData(2, 2, 0.6f, 0, 0)] // the third one, lower left
    [InlineData(2, 2, 0.6f, 0.5f, 0.5f, 3)] // from the last one on, round to the second
    [InlineData(0, 0, 0.6f, 0, 0)] // no tiles: the whole texture
    public void A_particle_shows_the_tile_of_its_age(
        int across,
        int down,
        float age,
        float left,
        float bottom,
        int first = 0
    )
    {
        // Age picks the tile out of across * down, counted from the upper left: 0.3 * 4 = 1.2
        // gives tile 1, and 0.6 * 4 = 2.4 gives tile 2. With a first tile of 3, 3 + 2 = 5 wraps
        // round to 1.
        var sheet = system.textureSheetAnimation;
        sheet.startFrame = first;
        (sheet.enabled, sheet.numTilesX, sheet.numTilesY) = (true, across, down);
        ref var particle = ref system.Particles[0];
        particle.RemainingLifetime = particle.StartLifetime * (1 - age);

        var corners = DrawCorners();

        Assert.Equal(new Vector2(left, bottom), corners[0].Coordinates);
        Assert.Equal(1f / Math.Max(1, across), corners[2].Coordinates.X - left);
    }

    [Theory]
    [InlineData(3)]
    [InlineData(1000)] // so many are worked out together
    public void Particles_grow_and_fade_with_age_however_many_there_are(int count)
    {
        system.sizeOverLifetime.enabled = system.colorOverLifetime.enabled = true;
        system.sizeOverLifetime.x = new(1, KeyframeCurve.Linear((0, 1), (1, 3)));
        system.colorOverLifetime.color = new(new Gradient { AlphaKeys = [new(1, 0), new(0, 1)] });
        system.emission.bursts = [new(0, count)];
        // The changed burst only counts once the system starts over; the short advance then brings
        // the particles into being.
        system.Restart();
        system.Advance(0.01f);
        Place(2, default);
        // A quarter of the life is left, so the age is 0.75: the size is 1 + 2 * 0.75 = 2.5, and
        // the opacity 0.25, about 64 of 255 in the colour's top byte.
        system.Particles[2].RemainingLifetime = system.Particles[2].StartLifetime / 4;

        // Four corners per particle, so those of particle 2 begin at 8.
        var corners = DrawCorners().AsSpan(8, 4);

        Assert.Equal(2.5f, Vector3.Distance(corners[0].Position, corners[1].Position), 0.01f);
        Assert.Equal(64, (int)(corners[0].Colour >> 24), 1f);
    }

    [Fact]
    public void Nearer_particles_are_drawn_last_if_wanted()
    {
        renderer.sortMode = ParticleOrder.Distance;
        // Seen from z = -10 the distances are 5, 15 and 10, so the order drawn is z = 5, 0, -5.
        Place(0, new(0, 0, -5));
        Place(1, new(0, 0, 5));
        Place(2, new(0, 0, 0));

        Assert.Equal([5, 0, -5], Draw().Select(corners => MathF.Round(corners[0].Z)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_trail_leads_back_to_where_its_particle_was_and_may_outlive_it(bool diesWithIt)
    {
        system.emission.bursts = [new(0, 1)];
        (system.main.startLifetime, system.main.startSpeed) = (1, 0);
        (system.trails.enabled, system.trails.dieWithParticles) = (true, diesWithIt);
        // A share of the particle's life, here half of one second. After 0.8 seconds at speed 4
        // the head is at 3.2 and the tail where it was half a second before, at 1.2.
        system.trails.lifetime = 0.5f;
        renderer.trailMaterial = new Material(Shader.Find("Ulvar/Particles/Fire"));
        system.Restart();
        system.Advance(0.01f);
        // Keeps a later round of the burst from adding a second particle.
        system.StopEmitting();
        Place(0, default, velocity: new(4, 0, 0));

        system.Advance(0.8f);
        var trail = DrawTrails();
        Assert.Equal((1.2f, 3.2f), (trail.Min(corner => corner.X), trail.Max(corner => corner.X)), Near(0.25f));
        Assert.Equal(1, trail.Max(corner => corner.Y) - trail.Min(corner => corner.Y), 0.01f); // as wide as the particle
        Assert.All(trail, corner => Assert.True(renderer.Bounds.Contains(corner)));

        // About 1.06 seconds have passed, so the particle is gone. A trail that may outlive it
        // keeps the system playing until its last points expire, at the latest by the 1.56 seconds
        // after the next advance.
        system.Advance(0.25f);
        Assert.Equal((0, !diesWithIt), (system.Particles.Length, system.IsPlaying));
        Assert.Equal(diesWithIt, DrawTrails().Length == 0);

        system.Advance(0.5f);
        Assert.True(system.IsStopped);
    }

    [Fact]
    public void A_particle_that_has_rested_until_its_trail_was_gone_draws_one_again_when_it_moves_on()
    {
        (system.emission.bursts, system.main.startLifetime, system.main.startSpeed) = ([new(0, 1)], 10, 0);
        (system.trails.enabled, system.trails.lifetime) = (true, 0.1f);
        renderer.trailMaterial = new Material(Shader.Find("Ulvar/Particles/Fire"));
        system.Restart();
        system.Advance(3);
        Place(0, default, velocity: new(4, 0, 0));

        system.Advance(0.5f);

        Assert.Equal(2, DrawTrails().Max(corner => corner.X) - DrawTrails().Min(corner => corner.X), 0.25f);
    }

    Vector3[] DrawTrails()
    {
        var (vertices, indices) = renderer.TrailRoomNeeded;
        var corners = new Vertex[vertices];
        renderer.WriteTrails(new GeometryRoom(corners, new int[indices]), camera);
        return [.. corners.Select(corner => corner.Position)];
    }

    /// <summary>
    /// Compares two pairs within a tolerance. No hash function is given, so it suits direct
    /// comparison only, not sets or dictionaries.
    /// </summary>
    static EqualityComparer<(float, float)> Near(float tolerance) =>
        EqualityComparer<(float, float)>.Create(
            (a, b) => MathF.Abs(a.Item1 - b.Item1) <= tolerance && MathF.Abs(a.Item2 - b.Item2) <= tolerance
        );

    [Theory]
    [InlineData(ParticleLook.Billboard)]
    [InlineData(ParticleLook.Mesh)]
    public void The_box_around_particles_holds_all_that_is_drawn_of_them(ParticleLook look)
    {
        renderer.renderMode = look;
        // The mesh reaches 3 units to one side of its origin, and growth by 4 makes that 12, so a
        // box based on particle centres or on half the size would be too small. Draw's groups of
        // four don't match three-cornered meshes, which doesn't matter because they are flattened
        // again.
        renderer.mesh = new Mesh { Vertices = [new(0, 0, 0), new(0, 3, 0), new(1, 0, 0)], Indices = [0, 1, 2] };
        system.sizeOverLifetime.enabled = true;
        system.sizeOverLifetime.x = 4;
        Place(0, new(3, 0, 0));
        Place(1, new(-3, 1, 0));
        Place(2, new(0, 0, 9));

        var box = renderer.Bounds;
        Assert.All(Draw().SelectMany(corners => corners), corner => Assert.True(box.Contains(corner)));
    }
}
