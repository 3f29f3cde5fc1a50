using static AnimationConstants;

/// <summary>
/// Fighting on the move: the clips themselves aim ahead, behind or to a side. He fires as long as "TEMP_allowFire" is set,
/// which <see cref="RunAndGunSMB"/> does while he runs. At rest, he leaves the fight to his other actions.
/// </summary>
public sealed class AIAction_RunAndGun : AIAction_AimAndFire
{
    const float SwingsPerSecond = 5; // of his aim, from one direction to the next
    const float BetweenBursts = 1.8f; // seconds from the start of one to that of the next

    float untilBurst;

    public override string ActionTokenName() => "runandgun";

    public override void PostWeaponAdd()
    {
        base.PostWeaponAdd();
        Anim?.SetBool(animVAR_RunAndGun, true);
        (applyAimClamp, doAimingAdjust) = (false, false);
    }

    public override int EvaluateWeight() => TEMP_allowFire ? base.EvaluateWeight() : ActionWeights.INACTIVE;

    public override void BrainAwakeUpdate()
    {
        if ((untilBurst -= Time.Delta) <= 0)
            base.BrainAwakeUpdate();
        if (untilBurst <= 0 && Brain.Weapon?.IsFiring() == true)
            untilBurst = BetweenBursts;
        var body = Brain.Transform;
        var way = body.DirectionToLocal(Bearing.Flat(GetTargetTrans()?.Position - body.Position ?? body.Forward));
        var isSideways = MathF.Abs(way.X) > MathF.Abs(way.Z);
        Swing(animVAR_AimLR, isSideways ? MathF.Sign(way.X) : 0);
        Swing(animVAR_AimFB, isSideways ? 0 : MathF.Sign(way.Z));
    }

    void Swing(int parameter, float goal)
    {
        var now = Anim?.GetFloat(parameter) ?? goal;
        var reach = SwingsPerSecond * Time.Delta;
        Anim?.SetFloat(parameter, now + Math.Clamp(goal - now, -reach, reach));
    }
}
