// A push starts at full strength and fades to nothing.
public sealed partial class RagdollDeath2
{
    const float Flung = 4.3f; // how many times faster than the whole body a struck limb is

    // The limbs that can be pushed, under both names that rigs use, and how much of a blast each one catches.
    static readonly Dictionary<string, float> explosionWeights = new (string, string, float)[]
    {
        ("Hips", "Root", 1),
        ("Spine", "Spine", 0),
        ("Spine1", "Shoulders", 1),
        ("Head", "Head", 1.01f),
        ("LeftUpLeg", "L_Leg", 0.5f),
        ("LeftLeg", "L_Leg_Lower", 0.2f),
        ("LeftFoot", "L_Foot", 0),
        ("RightUpLeg", "R_Leg", 0.5f),
        ("RightLeg", "R_Leg_Lower", 0.2f),
        ("RightFoot", "R_Foot", 0),
        ("LeftArm", "L_Arm_Upper", 0.5f),
        ("LeftForeArm", "L_Arm_Lower", 0),
        ("LeftHand", "L_Wrist", 0),
        ("RightArm", "R_Arm_Upper", 0.5f),
        ("RightForeArm", "R_Arm_Lower", 0),
        ("RightHand", "R_Wrist", 0),
    }
        .SelectMany(
            static ((string One, string Other, float Weight) limb) =>
                new[] { limb.One, limb.Other }.Distinct().Select(name => (name, limb.Weight))
        )
        .ToDictionary();

    readonly List<Limb> limbs = [];
    float applyForceTimer;
    float applyForceDuration;

    sealed record Limb(string Name, RigidBody Body, float ExplosionWeight)
    {
        public Vector3 Push { get; set; }

        public bool IsChest => Name is "Shoulders" or "Spine1";

        public bool IsTrunk => IsChest || Name is "Root" or "Hips";
    }

    protected override void OnFixedStep()
    {
        if (applyForceTimer >= applyForceDuration)
            return;
        var strength = 1 - applyForceTimer / applyForceDuration;
        foreach (var limb in limbs)
        {
            if (!limb.Push.Equals(Vector3.Zero))
                limb.Body.AddForce(limb.Push * strength, Manager.forceMode);
        }
        applyForceTimer += Time.FixedStep;
    }

    void InitRigidBodyDictionary()
    {
        if (limbs.Count > 0)
            return;
        foreach (var body in puppet!.SceneObject.GetAllBelow<RigidBody>(includeInactive: true))
        {
            body.MaxDepenetrationVelocity = Manager.maxDeepPenetration;
            body.CollisionDetection = Manager.collisionDetectionMode;
            if (explosionWeights.TryGetValue(body.Name, out var weight))
                limbs.Add(new Limb(body.Name, body, weight));
        }
    }

    void ForgetPushes()
    {
        applyForceTimer = applyForceDuration = 0;
        foreach (var limb in limbs)
            limb.Push = Vector3.Zero;
    }

    void TakeHit(string? bodyName, Vector3 force, float seconds)
    {
        if (Manager.dbgForceXZ)
            force = (force with { Y = 0 }).Normalised() * Manager.forceMagnitude;
        if (invertDirection)
            force *= new Vector3(-1, 1, -1);
        if (limbs.Find(limb => limb.Name == bodyName) is { } struck)
            Spread(force, struck);
        applyForceDuration = seconds;
    }

    /// <summary>
    /// A limb takes as much of the push as suits its weight, and the body the rest. A head or a shin that took all of it
    /// would pull him into a somersault.
    /// </summary>
    void Spread(Vector3 force, Limb struck)
    {
        var mass = 0f;
        foreach (var limb in limbs)
            mass += limb.Body.Mass;
        var own = MathF.Min(1, Flung * struck.Body.Mass / mass);
        foreach (var limb in limbs)
            limb.Push = force * ((1 - own) * limb.Body.Mass / mass);
        struck.Push += force * own;
    }

    void ExplosiveHit(Vector3 centre, float radius, float flyUpBoost)
    {
        var outwards = Vector3.Distance(Transform.Position, centre) / radius;
        var force = Blend.Linear(Manager.forcExplosiveInner, Manager.forcExplosiveOuter, outwards);
        var forceUp = Blend.Linear(Manager.forceExplosive_UpBoostInner, Manager.forceExplosive_UpBoostOuter, outwards);
        foreach (var limb in limbs)
        {
            var away = (limb.Body.Transform.Position - centre).Normalised();
            limb.Push = (away * force + Vector3.UnitY * (forceUp + flyUpBoost)) * limb.ExplosionWeight;
        }
        applyForceDuration = Manager.applyForceDuration_Explosive;
    }
}
