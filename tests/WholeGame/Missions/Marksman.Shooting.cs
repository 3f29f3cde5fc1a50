using static Vaskel.Tests.WholeGame;

namespace Vaskel.Tests;

// Choosing whom to shoot, and bringing the sight onto him.
sealed partial class Marksman
{
    const float HeadSize = 0.06f; // metres off its middle that still hit
    const float LongestAim = 2.5f; // seconds, after which he looks who else there is

    const int FramesToPress = 4;

    const float Wide = 0.5f; // metres

    static readonly float[] belowHead = [0, 0.35f, 0.7f]; // metres: head, chest, belly
    static readonly float[] headOnly = [0];
    static readonly float[] chestFirst = [0.35f, 0, 0.7f];

    AIBrain? last;
    Vector3? lastMark;

    static Transform Eyes => PlayerController.GetMainCamera()!.Transform;

    static bool IsInControl => Ulvar.InputManager.MouseIsTaken && Player?.GetWeapon() != null;

    static bool IsReady => Weapon.IsBulletInChamber() && Weapon.CanFireNow() && Player!.GetWeaponSightsBlend() == 1;

    /// <summary>
    /// Kills these, whoever of them shows first, and of those who show the first named. A name is that of a figure, the
    /// beginning of several figures' names, or a kind. Without any he goes on until the mission is over, and takes
    /// marksmen and the objective's people first.
    /// </summary>
    public void Shoot(params string[] names)
    {
        if (names.Length > 0)
            Until(() => Named(names).Any(), LongestWait, $"one of {string.Join(", ", names)} is there");
        var end = Time.PreciseUnscaledNow + (names.Length > 0 ? LongestWait : LongestMission);
        while (!IsOver && (names.Length == 0 || Named(names).Any()))
        {
            var wanted = names.Length > 0 ? Named(names) : Enemies();
            if (Time.PreciseUnscaledNow > end)
                throw game.Failure($"The marksman doesn't get at: {string.Join(", ", wanted.Select(Describe))}");
            if (IsInControl && wanted.FirstOrDefault(person => MarkOn(person).HasValue) is { } seen)
                ShootOnce(seen);
            else
                Rest();
        }
    }

    /// <summary>Shoots whoever shows.</summary>
    public void ShootUntil(Func<bool> holds)
    {
        while (!IsOver && !holds())
        {
            if (IsInControl && Enemies().FirstOrDefault(person => MarkOn(person).HasValue) is { } seen)
                ShootOnce(seen);
            else
                Step();
        }
    }

    /// <summary>One shot at a spot, which may move, whatever is in the way.</summary>
    /// <param name="when">He follows it with the sight until this holds.</param>
    /// <param name="of">Whose it is, if he may have his eye on him already.</param>
    public void ShootAt(Func<Vector3> mark, Func<bool>? when = null, AIBrain? of = null)
    {
        Find(of);
        Until(() => IsInControl && Follow(mark()) && when?.Invoke() != false, LongestWait, "the shot can be taken");
        Fire("a spot");
    }

    /// <summary>One shot at somebody's head, as soon as nothing hides it.</summary>
    public void ShootInTheHead(string name)
    {
        WaitUntil(() => Named([name]).Any(person => MarkOn(person, headOnly).HasValue));
        if (!IsOver && Person(name) is { } person)
            ShootAt(() => HeadOf(person), when: () => MarkOn(person, headOnly).HasValue, of: person);
    }

    /// <summary>A shot into the air.</summary>
    public void Miss()
    {
        Until(() => IsInControl, LongestWait, "he is in control");
        var sky = Eyes.Position + Bearing.Flat(Eyes.Forward).Normalised() * 100 + Vector3.UnitY * 25;
        ShootAt(() => sky);
    }

    /// <summary>Brings the sight onto a spot.</summary>
    public void LookAt(Func<Vector3> mark) => Until(() => IsInControl && Follow(mark()), LongestWait, "he can aim");

    /// <summary>Whether a bullet would reach him.</summary>
    public static bool Sees(string name) => Named([name]).Any(person => MarkOn(person, belowHead).HasValue);

    static IEnumerable<AIBrain> Living() =>
        AIBrainManager.Instance.LivingBrains().Where(brain => brain.Running && brain.GetScenarioSpawn() != null);

    static IEnumerable<AIBrain> Named(string[] names) =>
        names.SelectMany(name =>
            Living()
                .Where(brain =>
                    brain.GetScenarioSpawn() is { } spawn
                    && (spawn.instanceID.StartsWith(name, StringComparison.Ordinal) || spawn.classID == name)
                )
                .OrderBy(TurnTo)
        );

    static IEnumerable<AIBrain> Enemies() =>
        Living()
            .Where(brain => brain.IsEnemy() && brain.GetScenarioSpawn()!.spawnDeckID is not ("Vehicles" or "Things"))
            .OrderByDescending(brain => brain.FindAIAction<AIAction_VaskelFire>() is { actionWeight: > 0 })
            .ThenBy(brain => Mission.ResolveTagType(brain.GetScenarioSpawn()))
            .ThenBy(TurnTo);

    static float TurnTo(AIBrain person) =>
        -Vector3.Dot(Eyes.Forward, (person.Transform.Position - Eyes.Position).Normalised());

    static string Describe(AIBrain person) =>
        $"{person.GetScenarioSpawn()?.instanceID} at {person.Transform.Position:0.0}";

    /// <summary>The first part of him that a bullet would reach, best one without armour; the middle of a thing.</summary>
    Vector3? MarkOn(AIBrain person) =>
        MarkOn(person, Nerves == null && Hand == null || AimsAtHeads ? belowHead : chestFirst);

    static Vector3? MarkOn(AIBrain person, float[] drops)
    {
        var head = person.ownerChar?.GetHead() != null ? HeadOf(person) : MiddleOf(person);
        Vector3? armoured = null;
        foreach (var drop in drops)
        {
            var mark = head - Vector3.UnitY * drop;
            Weapon.TestFire(Eyes.Position, (mark - Eyes.Position).Normalised(), out var hit);
            if (hit.aiBrain != person)
                continue;
            if ((hit.collisionTag & (int)CollisionTagID.Armour) == 0)
                return mark;
            armoured ??= mark;
        }
        return armoured;
    }

    static Vector3 MiddleOf(AIBrain thing) =>
        thing.SceneObject.GetBelow<Collider>()?.Bounds.Centre ?? thing.Transform.Position;

    bool IsInReach(AIBrain person) =>
        Vector3.Distance(person.Transform.Position, Eyes.Position) < (Hand == null || FiresShot ? Reach : 2 * Reach);

    void ShootOnce(AIBrain person)
    {
        if (Hand != null)
        {
            ShootDown(person);
            return;
        }
        Find(person);
        for (var left = LongestAim; left > 0 && !IsOver && IsInControl; left -= IsInReach(person) ? Frame : 0)
        {
            if (person.IsDead() || MarkOn(person) is not { } mark)
                return;
            if (Follow(mark) && IsInReach(person))
            {
                Fire(Describe(person));
                return;
            }
            Step();
        }
    }

    void Find(AIBrain? person)
    {
        if (person == null || person != last)
            Wait(Reaction);
        (last, lastMark) = (person, null);
    }

    /// <summary>Moves the mouse to where the mark will be, and readies the weapon. True if a shot now would hit it.</summary>
    bool Follow(Vector3 mark)
    {
        var stride = mark - (lastMark ?? mark);
        var isFollowed = lastMark.HasValue && stride.Length() < 1;
        lastMark = mark;
        game.TurnTo(isFollowed ? mark + stride : mark);
        Ready();
        return isFollowed && IsReady && Vector3.Cross(mark - Eyes.Position, Eyes.Forward).Length() < HeadSize;
    }

    void Ready()
    {
        // A press and its release take a frame each, and whatever the hands do next waits behind them.
        if (Time.FrameCount % FramesToPress != 0)
            return;
        if (Weapon.GetCurrentClipAmmo() == 0)
            Tap(Key.R);
        else if (PlayerController.GetHUDZoomSlider()?.IsZoomed() == false && Player!.IsADSAvailable())
        {
            game.Hands.PressButton(Input.RightButton);
            game.Hands.ReleaseButton(Input.RightButton);
        }
    }

    /// <summary>While nobody shows. Whoever lets them come has few shells, and fills up whenever it is quiet.</summary>
    void Rest()
    {
        Step();
        if (
            Reach < float.MaxValue
            && IsInControl
            && Time.FrameCount % FramesToPress == 0
            && Weapon.GetCurrentClipAmmo() < Weapon.GetWeaponStats()!.clipCapacity
        )
            Tap(Key.R);
    }

    void Fire(string at)
    {
        if (IsOver)
            return;
        Tells?.Invoke($"fires at {at}");
        if (Nerves?.Next(2) == 0)
            Flinch();
        // Nobody sees at once what his shot has done. By then he may be dead, without a weapon.
        var pause = Weapon.IsAutomatic() ? 0.1f : 0.3f;
        game.Fire();
        lastMark = null;
        Wait(pause);
        Until(() => !PlayerController.IsProjectileCameraActive(), LongestWait, "the bullet has arrived");
    }

    void Flinch()
    {
        Weapon.TestFire(Eyes.Position, Eyes.Forward, out var hit);
        if (hit.collider == null)
            return;
        game.TurnTo(hit.point + Eyes.Right * (Nerves!.Next(2) == 0 ? Wide : -Wide));
    }
}
