using System.Collections;

/// <summary>
/// The player at the firing range: looks round by dragging, looks through the scope with the right button, the space bar
/// or the wheel, and fires by a click. Stands in for the player's own controls and projectiles until they are there.
/// </summary>
public sealed class RangeMarksman : ScriptComponent
{
    public Camera? eyes; // on this object
    public Transform? ears; // they go to where the scope looks
    public Transform? rifle; // below the eyes; it has children "Eye" and "Muzzle"
    public Transform? scope; // the frame of the scope's picture, two metres high and one metre away
    public Transform? point; // the middle of the picture without the scope, in the same measures
    public HitMarks? marks;
    public ControlsHint? hint; // goes with the first shot
    public SceneObject? flash; // effects that fly along z
    public SceneObject? dust;
    public SceneObject? sparks;
    public SceneObject? blood;
    public SceneObject? splash;
    public SceneObject? hole; // stays where a bullet has hit something hard
    public string shotSound = "";
    public string surroundingsSound = "";
    public float bulletSpeed = 420; // metres a second
    public float secondsBetweenShots = 1.1f;
    public float lowestZoom = 3;
    public float highestZoom = 48;
    public float fieldOfView = 50; // degrees, without the scope
    public float waterLevel; // the height of all water; the ground is only below it where there is some

    const float ClickSlack = 5; // pixels that the pointer may move in a click
    const float SecondsToRaise = 0.16f;
    const float SecondsToKick = 0.07f;
    const float Range = 2500;
    const float Cover = 4; // metres in front of the marksman that hide neither the view through the scope nor the shot
    const float Push = 7; // metres a second that a hit gives to the part of a body, and less to the parts around it
    const int MostHoles = 40;

    readonly List<Bullet> bullets = [];
    readonly Queue<SceneObject> holes = new();
    readonly DRCRay ray = new();
    readonly DRCHitInfo hit = new();

    Vector2 aim = new(0, -6); // degrees to the right and up
    Vector2 pointer;
    Vector2 grabbed; // where the drag began, what the aim was then, and how wide the view
    Vector2 grabbedAim;
    float grabbedView;
    bool dragging;

    bool aiming;
    float raised; // 1 when the eye is at the scope
    float zoom = 1;
    float wantedZoom = 16;

    float unrest = 1; // how much the hands shake, from 0 to 1
    float lastShot = -60;
    Vector2 strongestKick; // degrees
    Vector2 kick;
    int shots;
    float heardAt = 250; // metres to the last hit

    struct Bullet
    {
        public int Number;
        public Vector3 Position;
        public Vector3 Direction;
        public float Travelled;
    }

    bool Scoped => raised >= 1;

    protected override void OnStart()
    {
        DRCS.LayerMask = Layers.Mask("Default", "VehicleCollision");
        Audio.SetSwitch("Env_Switch", "Valley"); // the hills answer each shot
        Audio.Post(surroundingsSound);
        Look();
        // Seen for the first time, an effect halts the picture; so they are shown once now, under the ground.
        foreach (var effect in (ReadOnlySpan<SceneObject?>)[flash, dust, sparks, blood, splash, hole])
            ShowEffect(effect, Transform.PointToWorld(new Vector3(0, -35, 250)), Vector3.UnitY);
    }

    protected override void OnFrame()
    {
        Turn();
        // The shot goes to where the player has last seen the sight.
        if (Input.ButtonReleased(Input.LeftButton) && !dragging && Time.Now > lastShot + secondsBetweenShots)
            Fire();
        Zoom();
        Settle();
        Look();
        Input.HidesPointer = aiming || (dragging && Input.ButtonHeld(Input.LeftButton));
        for (var i = bullets.Count - 1; i >= 0; i--)
        {
            var bullet = bullets[i];
            if (Fly(ref bullet))
                bullets[i] = bullet;
            else
                bullets.RemoveAt(i);
        }
    }

    /// <summary>A drag moves the sight to what was as far from it in the picture as the pointer has gone.</summary>
    void Turn()
    {
        if (Input.ButtonPressed(Input.LeftButton))
            dragging = false;
        if (Input.ButtonPressed(Input.LeftButton) || (dragging && eyes!.FieldOfView != grabbedView))
            Grab();
        if (!Input.ButtonHeld(Input.LeftButton) && !Input.ButtonReleased(Input.LeftButton))
            return;
        var moved = Input.Pointer - grabbed;
        if (!dragging && moved.Length() < ClickSlack)
            return;
        dragging = true;
        unrest = MathF.Max(unrest, MathF.Min(0.6f, Vector2.Distance(Input.Pointer, pointer) * 0.02f));
        pointer = Input.Pointer;
        var pixel = 2 * MathF.Tan(float.DegreesToRadians(grabbedView) / 2) / Screen.Height;
        var sight = Vector3.Transform(
            new Vector3(moved * pixel, 1).Normalised(),
            Rotation.FromEulerAngles(-grabbedAim.Y, grabbedAim.X, 0)
        );
        var wanted = new Vector2(MathF.Atan2(sight.X, sight.Z), MathF.Asin(sight.Y)) * (180 / MathF.PI);
        aim = Vector2.Clamp(wanted, new(-80, -60), new(80, 45));
        if (!aim.IsNear(wanted))
            Grab();
    }

    void Grab()
    {
        (grabbed, grabbedAim, grabbedView) = (Input.Pointer, aim, eyes!.FieldOfView);
        pointer = grabbed;
    }

    void Zoom()
    {
        var steps = Input.Scroll;
        if (Input.ButtonPressed(Input.RightButton) || Input.KeyPressed(Key.Space) || (steps > 0 && !aiming))
            Raise(!aiming);
        else if (steps < 0 && wantedZoom <= lowestZoom)
            Raise(false);
        else if (steps != 0 && aiming)
        {
            wantedZoom = Math.Clamp(wantedZoom * MathF.Pow(1.25f, steps), lowestZoom, highestZoom);
            Audio.Post("Wpn/Foley/Gen_Scope_Click");
        }
        var wasScoped = Scoped;
        raised = Math.Clamp(raised + (aiming ? Time.Delta : -Time.Delta) / SecondsToRaise, 0, 1);
        if (Scoped && !wasScoped)
            zoom = wantedZoom * 0.8f;
        zoom = Scoped ? Follow(zoom, wantedZoom, 12) : 1 + 0.3f * raised;
    }

    void Raise(bool up)
    {
        if (aiming == up)
            return;
        aiming = up;
        unrest = 1;
        Audio.Post(up ? "Wpn/Foley/Gen_Rifle_Raise" : "Wpn/Foley/Gen_Rifle_Lower");
    }

    void Settle()
    {
        unrest = Follow(unrest, 0, 1.6f);
        var since = (Time.Now - lastShot) / SecondsToKick;
        kick = strongestKick * (since * MathF.Exp(1 - since)); // up in a moment, back in several
    }

    void Look()
    {
        var sway = new Vector2(
            MathF.Sin(Time.Now * 1.1f) + 0.5f * MathF.Sin(Time.Now * 2.7f),
            MathF.Sin(Time.Now * 1.7f)
        );
        var view = aim + kick + sway * Blend.Linear(0.008f, 0.05f, unrest);
        Transform.LocalEulerAngles = new Vector3(-view.Y, view.X, -kick.X * 2);
        var half = MathF.Tan(float.DegreesToRadians(fieldOfView) / 2) / zoom;
        eyes!.FieldOfView = float.RadiansToDegrees(MathF.Atan(half)) * 2;
        eyes.Near =
            Scoped ? Cover
            : raised > 0 ? 0.04f
            : 0.12f;
        rifle!.SceneObject.Active = !Scoped;
        scope!.SceneObject.Active = Scoped;
        scope.LocalScale = new Vector3(half, half, 1) * (Cover * 1.002f); // so close behind the near plane that no grass fits between
        point!.SceneObject.Active = !aiming;
        point.LocalScale = new Vector3(half, half, 1);
        ears!.LocalPosition = new Vector3(0, 0, heardAt * (1 - 1 / zoom));
        Hold();
    }

    /// <summary>Low on the right, or on its way to the eye.</summary>
    void Hold()
    {
        var atEye = -(rifle!.Find("Eye")?.LocalPosition ?? Vector3.Zero);
        var low = new Vector3(0.13f, -0.16f, 0.3f);
        var share = raised * raised * (3 - 2 * raised);
        var back = new Vector3(0, -0.004f, -0.03f) * kick.Y;
        var breath = new Vector3(0, 0.002f * MathF.Sin(Time.Now * 1.7f), 0);
        // Tilted while the bolt is worked.
        var tilt = MathF.Sin(Math.Clamp((Time.Now - lastShot) / secondsBetweenShots * 2 - 0.8f, 0, 1) * MathF.PI);
        rifle.SetLocalPose(
            Blend.Linear(low, atEye, share) + back + breath,
            Rotation.FromEulerAngles(
                tilt * 2 - kick.Y * 1.5f,
                Blend.Linear(-4, 0, share),
                Blend.Linear(3, 0, share) + tilt * 9
            )
        );
    }

    void Fire()
    {
        lastShot = Time.Now;
        hint!.Enabled = false;
        bullets.Add(
            new Bullet
            {
                Number = ++shots,
                Position = Transform.Position + Transform.Forward * Cover,
                Travelled = Cover,
                Direction = Transform.Forward,
            }
        );
        Log.Info($"[PLAY] Shot {shots}");
        Audio.Post(shotSound);
        if (!Scoped)
            ShowEffect(flash, rifle!.Find("Muzzle")!.Position, Transform.Forward);
        strongestKick = new Vector2(GlobalRandom.Range(-0.3f, 0.3f), 1) * MathF.Min(3, eyes!.FieldOfView * 0.2f);
        unrest = 1;
        StartCoroutine(WorkBolt());
    }

    IEnumerator WorkBolt()
    {
        yield return Wait.Seconds(secondsBetweenShots * 0.4f);
        Audio.Post("Wpn/Foley/Bolt");
    }

    /// <summary>False when the bullet's flight has ended.</summary>
    bool Fly(ref Bullet bullet)
    {
        var step = bulletSpeed * Time.Delta;
        (ray.P0, ray.P1) = (bullet.Position, bullet.Direction);
        if (step > 0 && DRCS.RayCast(ray, step, hit, ignoreColliders: false))
        {
            Strike(bullet);
            return false;
        }
        bullet.Position += bullet.Direction * step;
        bullet.Travelled += step;
        if (bullet.Travelled < Range)
            return true;
        Log.Info($"[PLAY] Shot {bullet.Number} hits nothing");
        return false;
    }

    void Strike(in Bullet bullet)
    {
        if (hit.hitPoint.Y < waterLevel)
        {
            Splash(bullet);
            return;
        }
        var struck = hit.hitObject!;
        var distance = bullet.Travelled + hit.hitDistance;
        var zone = hit.drcmObject != null ? $" ({hit.drcTagName})" : "";
        Log.Info($"[PLAY] Shot {bullet.Number} hits {NameOf(struck)}{zone} at {distance:0} m");
        marks!.Add(hit.hitPoint, hit.drcTag);
        Bystander.HearStrike(hit.hitPoint, Transform.Position);
        heardAt = distance;
        if (hit.drcmObject != null)
            Wound(struck, bullet.Direction);
        else if (struck.GetAbove<SwingingPlate>() is { } plate)
            Ring(plate, bullet.Direction);
        else
            Chip(struck);
    }

    void Wound(SceneObject person, Vector3 direction)
    {
        ShowEffect(blood, hit.hitPoint, -direction, "Hit/Flesh");
        if (person.GetBelow<Puppet>(includeInactive: true) is not { } puppet)
            return;
        if (puppet.State == PuppetState.Alive)
        {
            Audio.Post("NSV/NME_Die", person);
            puppet.Mode = PuppetMode.Active;
            puppet.Kill(new PuppetSettings { killDuration = 0.12f });
        }
        StartCoroutine(PushBody(puppet, hit.hitPoint, direction));
    }

    /// <summary>Pushes the body around the place of the hit, as soon as the animation has let go of it.</summary>
    static IEnumerator PushBody(Puppet puppet, Vector3 place, Vector3 direction)
    {
        var bodies = puppet.SceneObject.GetAllBelow<RigidBody>();
        for (var frame = 0; frame < 10 && bodies.Exists(body => body.IsKinematic); frame++)
            yield return null;
        foreach (var body in bodies)
        {
            var distance = Vector3.Distance(body.WorldCentreOfMass, place);
            body.AddForce(direction * (Push * MathF.Exp(-2 * distance)), ForceMode.VelocityChange);
        }
    }

    void Ring(SwingingPlate plate, Vector3 direction)
    {
        plate.Hit(direction * 9);
        ShowEffect(sparks, hit.hitPoint, hit.hitNormal);
        LeaveHole(plate.Transform);
    }

    /// <summary>What a bullet hits under water, it has lost its force for; all that shows is where it went in.</summary>
    void Splash(in Bullet bullet)
    {
        var depth = waterLevel - hit.hitPoint.Y;
        var place = hit.hitPoint + bullet.Direction * (depth / bullet.Direction.Y);
        heardAt = Vector3.Distance(place, Transform.Position);
        Log.Info($"[PLAY] Shot {bullet.Number} hits water at {heardAt:0} m");
        marks!.Add(place, zone: 0);
        Bystander.HearStrike(place, Transform.Position);
        ShowEffect(splash, place, Vector3.UnitY, "Hit/Water");
    }

    void Chip(SceneObject struck)
    {
        var substance = struck.Tag == "" ? "Stone" : struck.Tag;
        if (substance == "Metal")
            ShowEffect(sparks, hit.hitPoint, hit.hitNormal, "Hit/Metal");
        else if (ShowEffect(dust, hit.hitPoint, hit.hitNormal, $"Hit/{substance}") is { } cloud)
            Dye(cloud, ColourOf(struck));
        if (GlobalRandom.Range(0, 5) == 0)
            Audio.Post("Hit/Ricochet", struck);
        LeaveHole(struck.Transform);
    }

    /// <summary>Dust has the colour of what it comes from.</summary>
    static void Dye(SceneObject cloud, Colour colour)
    {
        foreach (var system in cloud.GetAllBelow<ParticleSystem>())
        {
            var own = system.main.startColor.Evaluate(0, 0.5f);
            system.main.startColor = Blend.Linear(own, colour, 0.6f) with { A = own.A };
        }
    }

    Colour ColourOf(SceneObject struck) =>
        struck.Get<MeshCollider>()?.Mesh is { } mesh
        && hit.triangleIndex * 3 < mesh.Indices.Length
        && mesh.Colours.Length > 0
            ? mesh.Colours[mesh.Indices[hit.triangleIndex * 3]]
            : Colour.White;

    void LeaveHole(Transform on)
    {
        if (hole == null)
            return;
        var made = hole.Copy(hit.hitPoint, Rotation.Looking(hit.hitNormal));
        made.Transform.Parent = on;
        holes.Enqueue(made);
        if (holes.Count > MostHoles)
            holes.Dequeue().Destroy();
    }

    SceneObject? ShowEffect(SceneObject? effect, Vector3 place, Vector3 direction, string sound = "")
    {
        if (effect == null)
            return null;
        var shown = effect.Copy(place, Rotation.Looking(direction));
        Audio.Post(sound, shown);
        StartCoroutine(End(shown));
        return shown;
    }

    static IEnumerator End(SceneObject effect)
    {
        yield return Wait.Seconds(3);
        effect.Destroy();
    }

    /// <summary>A plate is called after the target that it belongs to.</summary>
    static string NameOf(SceneObject thing) =>
        (thing.Get<SwingingPlate>() != null ? thing.Transform.Parent!.Name : thing.Name).Replace("(Clone)", "");

    /// <summary>Moves a value towards another one, most of the way in the time that the speed says.</summary>
    static float Follow(float value, float target, float speed) =>
        Blend.Linear(target, value, MathF.Exp(-speed * Time.Delta));
}
