/// <summary>Makes a helicopter that was shot down spin and sway to one of the level's covers, and explode.</summary>
public sealed class AIAction_HelicopterDeath : AIAction
{
    const float BuildUpTime = 3; // seconds

    public float spinRate = 180; // degrees a second
    public float pitchSpeed = 0.5f; // radians a second for the sway
    public float pitchAmount = 30; // degrees
    public float bankSpeed = 2;
    public float bankAmount = 30;
    public float comeToRestTime = 0.25f; // seconds
    public string coverWildcard = ""; // the cover to crash at; empty for the one that its spawn names
    public float toPosXZDelay = 2; // seconds until it starts to drift there
    public float toPosXZ = 3; // roughly the seconds that the drift takes
    public float toPosYDelay = 4; // the same for the drop
    public float toPozY = 2;

    Transform? body;
    Ulvar.TimelineController? tlc;
    MarkUp? moveToMarkup;
    bool initialisedDeath;
    bool dropping;
    float deathTimer;
    float violence; // strength of spin and sway, from 0 to 1
    float violenceVelocity;
    Vector3 vMoveToAcc;
    float dropVelocity;

    /// <summary>Whether it is on its way to where it will explode.</summary>
    public bool IsFalling => dropping && moveToMarkup.Alive();

    public override string ActionTokenName() => "helicopterdeath";

    public override string ActionStatus() =>
        $"""
            {base.ActionStatus()}
            Spin: {violence * spinRate:0}
            Dropping: {dropping}, to {(moveToMarkup.Alive() ? moveToMarkup.Name : "NO COVER")}
            """;

    public override void InitialiseAction() => (initialisedDeath, dropping, deathTimer) = (false, false, 0);

    public override int EvaluateWeight()
    {
        if (!Brain.IsDead())
            return Evaluation(ActionWeights.INACTIVE, "NOT DEAD");
        if (!initialisedDeath)
            BeginToFall();
        return Evaluation(ActionWeights.DEATH, "DYING");
    }

    public override void BrainAwakeUpdate()
    {
        deathTimer += Time.Delta;
        violence = Smoothing.Step(
            violence,
            dropping ? 1 : 0,
            ref violenceVelocity,
            dropping ? BuildUpTime : comeToRestTime,
            Time.Delta
        );
        body?.EulerAngles = new Vector3(
            violence * pitchAmount * (MathF.Sin(deathTimer * pitchSpeed) + 1) / 2,
            body.EulerAngles.Y + violence * spinRate * Time.Delta,
            violence * bankAmount * MathF.Sin(deathTimer * bankSpeed)
        );
        if (dropping && moveToMarkup.Alive())
            MoveTo(moveToMarkup);
    }

    void BeginToFall()
    {
        initialisedDeath = dropping = true;
        var follower = Brain.SceneObject.GetBelow<SplineFollower>();
        follower?.splineFollowerActive = false;
        body = follower?.driftObject?.Transform;
        moveToMarkup = CrashPoints() is { Count: > 0 } points ? points[GlobalRandom.Range(0, points.Count)] : null;
        tlc = Brain.SceneObject.GetBelow<Ulvar.TimelineController>(includeInactive: true);
        tlc?.PlayRange("Spiral");
    }

    IReadOnlyList<MarkUp>? CrashPoints()
    {
        var (name, orSimilar) = AIAction_SeekCover.CoverName(
            Brain,
            coverWildcard,
            Brain.MarkUpSpawner()?.coverID ?? ""
        );
        return name == "" ? null : ScenarioManager.Instance?.GetMarkupByName(name, orSimilar);
    }

    void MoveTo(MarkUp point)
    {
        var (place, target) = (Brain.Transform.Position, point.Transform.Position);
        var height = place.Y;
        if (deathTimer > toPosXZDelay)
            place = Smoothing.Step(place, target, ref vMoveToAcc, toPosXZ, Time.Delta);
        if (deathTimer > toPosYDelay)
            height = Smoothing.Step(height, target.Y, ref dropVelocity, toPozY, Time.Delta);
        Brain.Transform.Position = place with { Y = height };
        var reach = ScenarioManager.Instance?.FindCover(point) is { radius: > 0 } cover ? cover.radius : 1;
        if (Vector3.Distance(Brain.Transform.Position, target) < reach)
            Explode();
    }

    void Explode()
    {
        dropping = false;
        Brain.FindAIAction<AIAction_PathVehicle>()?.StopEngine();
        if (tlc == null)
            return;
        tlc.PlayRange("Dead", forceUpdate: true);
        body?.SceneObject.Active = false;
    }
}
