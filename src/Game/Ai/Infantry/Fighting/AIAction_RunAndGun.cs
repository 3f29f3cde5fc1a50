using static AnimationConstants;

/// <summary>
/// Fighting on the move: the clips themselves aim ahead, behind or to a side. He only fires if his behaviour string
/// also says "TEMP_allowFire=true".
/// </summary>
public sealed class AIAction_RunAndGun : AIAction_AimAndFire
{
    public override string ActionTokenName() => "runandgun";

    public override void PostWeaponAdd()
    {
        base.PostWeaponAdd();
        Anim?.SetBool(animVAR_RunAndGun, true);
        (applyAimClamp, doAimingAdjust) = (false, false);
    }

    public override void BrainAwakeUpdate()
    {
        base.BrainAwakeUpdate();
        var body = Brain.Transform;
        var way = body.DirectionToLocal(Bearing.Flat(GetTargetTrans()?.Position - body.Position ?? body.Forward));
        var isSideways = MathF.Abs(way.X) > MathF.Abs(way.Z);
        Anim?.SetFloat(animVAR_AimLR, isSideways ? MathF.Sign(way.X) : 0);
        Anim?.SetFloat(animVAR_AimFB, isSideways ? 0 : MathF.Sign(way.Z));
    }
}
