namespace Vaskel;

/// <summary>How the pictures of one system's particles lie in the world for one camera.</summary>
readonly struct ParticleView
{
    readonly ParticleRenderer renderer;
    readonly ParticleFrame frame;
    readonly Vector3 eye;
    readonly Vector3 right,
        up;
    readonly float scale;
    readonly float pictureHeight; // of the picture in metres, one metre away
    readonly bool flat; // the picture is as high at any distance

    public ParticleView(ParticleRenderer renderer, in ParticleFrame frame, Camera camera)
    {
        this.renderer = renderer;
        this.frame = frame;
        scale = (frame.Scale.X + frame.Scale.Y + frame.Scale.Z) / 3;
        eye = camera.Transform.Position;
        flat = camera.Orthographic;
        pictureHeight = flat ? 2 * camera.OrthographicSize : 2 * MathF.Tan(camera.FieldOfView * MathF.PI / 360);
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

    /// <summary>From the middle of a particle's picture to the middles of its right and its upper side.</summary>
    public void Spread(in Particle particle, Vector3 size, ref Vector3 centre, out Vector3 across, out Vector3 along)
    {
        var height = pictureHeight * (flat ? 1 : Vector3.Distance(centre, eye));
        var half = size * (scale / 2);
        var most = renderer.maxParticleSize * height / 2;
        var least = renderer.minParticleSize * height / 2;
        half = Vector3.Max(Vector3.Min(half, new Vector3(most)), new Vector3(least));
        if (renderer.renderMode == ParticleLook.Stretch)
        {
            Stretch(particle, half, centre, out across, out along);
        }
        else
        {
            var (x, y) = renderer.alignment == ParticleAlignment.Facing ? TowardsEye(centre) : (right, up);
            var (sine, cosine) = MathF.SinCos(-particle.Rotation.Z * (MathF.PI / 180));
            across = (x * cosine + y * sine) * half.X;
            along = (y * cosine - x * sine) * half.Y;
        }
        centre += 2 * (across * renderer.pivot.X + along * renderer.pivot.Y);
    }

    void Stretch(in Particle particle, Vector3 half, Vector3 centre, out Vector3 across, out Vector3 along)
    {
        var velocity = frame.DirectionToWorld(particle.Velocity);
        var way = velocity.Normalised();
        across = Vector3.Cross(centre - eye, way).Normalised() * half.X;
        along = way * (half.Y * renderer.lengthScale + velocity.Length() * renderer.velocityScale / 2);
    }

    (Vector3, Vector3) TowardsEye(Vector3 centre)
    {
        var x = Vector3.Cross(up, centre - eye).Normalised();
        return (x, Vector3.Cross(centre - eye, x).Normalised());
    }
}
