namespace Vaskel.Showroom;

/// <summary>The killing shot as the bullet camera shows it; the picture is of the bullet from the side.</summary>
public sealed class BulletInFlight : Exhibit
{
    public override int Frames => 60;

    public override void Build()
    {
        Find.Active<Visitor>()!.SceneObject.Active = false;
        var stand = new ShootingStand();
        var victim = ShootingStand.Spawn("SK:skCollector", new Vector3(0, 0, 120));
        ShootingStand.HoldCamera(stand.FireKillShot(ShootingStand.Bone(victim, "Shoulders")));
    }

    public override string? FindFault(Picture picture) =>
        picture.Mean(0.47f, 0.49f, 0.06f, 0.02f) is var middle
        && middle.R > middle.B * 1.3f
        && middle.R > middle.G * 1.2f
            ? null
            : $"No copper in the middle, but {middle}";
}
