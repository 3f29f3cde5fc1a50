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
    public ShotEffects? effects;
    public ControlsHint? hint; // goes with the first shot
    public string shotSound = "";
    public string surroundingsSound = "";
    public float bulletSpeed = 420; // metres a second
    public float secondsBetweenShots = 1.1f;
    public float lowestZoom = 3;
    public float highestZoom = 48;
    public float fieldOfView = 50; // degrees, without the scope

    const float ClickSlack = 5; // pixels that the pointer may move in a click
    const float SecondsToRaise = 0.16f;
    const float SecondsToKick = 0.07f;
    const float Range = 2500;
    const float Cover = 9; // metres in front of the marksman that hide neither the view through the scope nor the shot
    const float SeenAside = 80; // metres on which the trail of a shot comes from the muzzle to the line of sight

    readonly List<Bullet> bullets = [];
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
        public Vector3 Aside; // from the line of sight to the muzzle

        public readonly Vector3 SeenAt => Position + Aside * MathF.Max(0, 1 - Travelled / SeenAside);
    }

    bool Scoped => raised >= 1;

    protected override void OnStart()
    {
        DRCS.LayerMask = Layers.Mask("Default", "VehicleCollision");
        Audio.SetSwitch("Env_Switch", "Valley"); // the hills answer each shot
        Audio.Post(surroundingsSound);
        Look();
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
        {
            dragging = false;
            Grab(Input.Pointer);
        }
        else if (dragging && eyes!.FieldOfView != grabbedView)
            Grab(pointer); // where it was last frame, so that its way since then counts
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
            Grab(pointer);
    }

    void Grab(Vector2 at)
    {
        (grabbed, grabbedAim, grabbedView) = (at, aim, eyes!.FieldOfView);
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
        var muzzle = rifle!.Find("Muzzle")!;
        var bullet = new Bullet
        {
            Number = ++shots,
            Position = Transform.Position + Transform.Forward * Cover,
            Direction = Transform.Forward,
            Travelled = Cover,
            Aside = Transform.DirectionToWorld(Transform.PointToLocal(muzzle.Position) with { Z = 0 }),
        };
        bullets.Add(bullet);
        Log.Info($"[PLAY] Shot {shots}");
        Audio.Post(shotSound);
        effects!.Trace(muzzle.Position, bullet.SeenAt);
        if (!Scoped)
            effects.ShowFlash(muzzle);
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
        var seen = bullet.SeenAt;
        (ray.P0, ray.P1) = (bullet.Position, bullet.Direction);
        if (step > 0 && DRCS.RayCast(ray, step, hit, ignoreColliders: false))
        {
            effects!.Trace(seen, hit.hitPoint);
            var end = effects.Strike(hit, Transform.Position, bullet.Number);
            heardAt = Vector3.Distance(end, Transform.Position);
            return false;
        }
        bullet.Position += bullet.Direction * step;
        bullet.Travelled += step;
        effects!.Trace(seen, bullet.SeenAt);
        if (bullet.Travelled < Range)
            return true;
        Log.Info($"[PLAY] Shot {bullet.Number} hits nothing");
        return false;
    }

    /// <summary>Moves a value towards another one, most of the way in the time that the speed says.</summary>
    static float Follow(float value, float target, float speed) =>
        Blend.Linear(target, value, MathF.Exp(-speed * Time.Delta));
}
