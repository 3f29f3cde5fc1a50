/*
 * Works out the two half-edges of a particle's flat picture as one camera sees it. The constructor
 * reads the camera, frame and renderer once and keeps what doesn't depend on the particle: scale,
 * size limits and the right and up directions. Spread then takes one particle at a time, gets its
 * half-width and half-height from Half and turns them into vectors. The eye and the directions are
 * copies, so a view has to be made anew when the camera moves.
 */
using System.Runtime.CompilerServices;

namespace Vaskel;

/// <summary>How the pictures of one system's particles are oriented in the world for one camera.</summary>
readonly struct ParticleView
{
    readonly ParticleRenderer renderer;
    readonly ParticleFrame frame;
    readonly Vector3 eye;
    readonly Vector3 right,
        up;
    readonly float halfScale;
    readonly float least,
        most; // limits of half the size, one metre from the camera
    readonly bool flat; // whether sizes look the same at any distance

    public ParticleView(ParticleRenderer renderer, in ParticleFrame frame, Camera camera)
    {
        this.renderer = renderer;
        this.frame = frame;
        // Half the mean of the three scales: 1, 2 and 3 give 6 / 6 = 1.
        halfScale = (frame.Scale.X + frame.Scale.Y + frame.Scale.Z) / 6;
        eye = camera.Transform.Position;
        flat = camera.Orthographic;
        // Dividing by 360 instead of 180 halves the angle as well: 60 degrees give tan 30° = 0.58.
        var halfPicture = flat ? camera.OrthographicSize : MathF.Tan(camera.FieldOfView * MathF.PI / 360);
        least = renderer.minParticleSize * halfPicture;
        most = renderer.maxParticleSize * halfPicture;
        (right, up) = renderer.renderMode switch
        {
            ParticleLook.HorizontalBillboard => (Vector3.UnitX, Vector3.UnitZ),
            ParticleLook.VerticalBillboard => (
                (camera.Transform.Right * new Vector3(1, 0, 1)).Normalised(),
                Vector3.UnitY
            ),
            _ => renderer.alignment switch
            {
                ParticleAlignment.World => (Vector3.UnitX, Vector3.UnitY),
                ParticleAlignment.Local => (renderer.Transform.Right, renderer.Transform.Up),
                _ => (camera.Transform.Right, camera.Transform.Up),
            },
        };
    }

    /// <summary>The vectors from the centre of a particle's picture to the middle of its right and top edges.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public void Spread(
        in Particle particle,
        (float Sin, float Cos) turn,
        Vector3 size,
        Vector3 centre,
        out Vector3 across,
        out Vector3 along
    )
    {
        var distance = flat ? 1 : Vector3.Distance(centre, eye);
        var (width, height) = (Half(size.X, distance), Half(size.Y, distance));
        if (renderer.renderMode == ParticleLook.Stretch)
        {
            var velocity = frame.DirectionToWorld(particle.Velocity);
            var way = velocity.Normalised();
            across = Vector3.Cross(centre - eye, way).Normalised() * width;
            // The speed's part is halved because this is half the length: speed 4 with
            // velocityScale 0.5 adds 1 at each end. Half's limits apply before the stretching, not
            // to its result.
            along = way * (height * renderer.lengthScale + velocity.Length() * renderer.velocityScale / 2);
            return;
        }
        var facing = renderer.alignment == ParticleAlignment.Facing;
        // Facing pictures turn to the eye from their own centres, so right isn't used.
        var x = facing ? Vector3.Cross(up, centre - eye).Normalised() : right;
        var y = facing ? Vector3.Cross(centre - eye, x).Normalised() : up;
        across = (x * turn.Cos + y * turn.Sin) * width;
        along = (y * turn.Cos - x * turn.Sin) * height;
    }

    float Half(float size, float distance)
    {
        var half = size * halfScale;
        // The limits grow with distance to stay constant on screen: a most of 0.25 allows 2 at 8
        // metres.
        return half > most * distance ? most * distance
            : half < least * distance ? least * distance
            : half;
    }
}
