/// <summary>A rocket that turns its nose to the target, faster as it gets nearer. It still flies straight.</summary>
public sealed class ProjectileHoming : Projectile
{
    public float turnRateFar = 0.1f; // share of the turn in each sixtieth of a second
    public float turnRateNear = 1;
    public float far = 20; // metres
    public float near = 10;

    public override void UpdateProjectile()
    {
        if (!GetDeltaTime(out var seconds))
            return;
        base.UpdateProjectile();
        if (!targetTransform.Alive())
            return;
        var way = targetTransform.Position - Transform.Position;
        var rate = Blend.Linear(turnRateNear, turnRateFar, (way.Length() - near) / (far - near));
        Transform.Rotation = Blend.Rotation(
            Transform.Rotation,
            Rotation.Looking(way),
            Ulvar.Math.Interp(0, 1, rate, seconds * 60)
        );
    }
}
