using System.Collections;

/// <summary>
/// What is seen and heard of a shot: at the muzzle, on its way, and where it ends. People fall and plates swing.
/// </summary>
public sealed class ShotEffects : ScriptComponent
{
    public HitMarks? marks;
    public SceneObject? flash; // effects that fly along z
    public SceneObject? dust;
    public SceneObject? sparks;
    public SceneObject? blood;
    public SceneObject? splash;
    public SceneObject? hole; // stays where a bullet has hit something hard
    public float waterLevel; // the height of all water; the ground is only below it where there is some

    const float Push = 4.5f; // metres a second that a hit gives to the part of a body, and less to the others
    const int MostHoles = 40;
    const float SecondsOfTrail = 0.45f;

    static readonly Colour vapour = new(1, 0.97f, 0.9f, 0.55f);
    static readonly Colour ember = new(1, 0.8f, 0.4f);

    readonly Queue<SceneObject> holes = new();
    readonly Queue<Trail> trails = new();
    Material? paint;

    readonly record struct Trail(Vector3 From, Vector3 To, float Time);

    public void ShowFlash(Transform muzzle)
    {
        if (Show(flash, muzzle.Position, muzzle.Forward) is { } shown)
            shown.Transform.Parent = muzzle;
    }

    /// <summary>Leaves a thin trail in the air for a moment.</summary>
    public void Trace(Vector3 from, Vector3 to) => trails.Enqueue(new Trail(from, to, Time.Now));

    /// <param name="from">Where the shot was fired.</param>
    /// <returns>Where it ended: on the water, when what was hit lies below it.</returns>
    public Vector3 Strike(DRCHitInfo hit, Vector3 from, int shot)
    {
        var direction = (hit.hitPoint - from).Normalised();
        var isWater = hit.hitPoint.Y < waterLevel;
        var place = isWater ? hit.hitPoint + direction * ((waterLevel - hit.hitPoint.Y) / direction.Y) : hit.hitPoint;
        var distance = Vector3.Distance(place, from);
        var name = isWater ? "water" : NameOf(hit.hitObject!);
        var zone = hit.drcmObject != null ? $" ({hit.drcTagName})" : "";
        Log.Info($"[PLAY] Shot {shot} hits {name}{zone} at {distance:0} m");
        marks!.Add(place, isWater ? 0 : hit.drcTag, $"{distance:0} m");
        Bystander.HearStrike(place, from);
        if (isWater)
            Show(splash, place, Vector3.UnitY, "Hit/Water");
        else if (hit.drcmObject != null)
            Wound(hit, direction);
        else if (hit.hitObject!.GetAbove<SwingingPlate>() is { } plate)
            Ring(plate, hit, direction);
        else
            Chip(hit);
        return place;
    }

    protected override void OnWake() => paint = new Material(Shader.Find("Ulvar/Unlit/VertexColourAlpha"));

    protected override void OnStart()
    {
        // Seen for the first time, an effect halts the picture; so they are shown once now, under the ground.
        foreach (var effect in (ReadOnlySpan<SceneObject?>)[flash, dust, sparks, blood, splash, hole])
            Show(effect, Transform.PointToWorld(new Vector3(0, -35, 250)), Vector3.UnitY);
    }

    protected override void OnPostRender()
    {
        while (trails.Count > 0 && Time.Now - trails.Peek().Time > SecondsOfTrail)
            trails.Dequeue();
        if (trails.Count == 0)
            return;
        using var drawing = new ImmediateDrawing(paint);
        foreach (var trail in trails)
        {
            var left = 1 - (Time.Now - trail.Time) / SecondsOfTrail;
            drawing.Line(trail.From, trail.To, vapour with { A = vapour.A * left });
            if (trail.Time == Time.Now)
                Glow(drawing, trail.To);
        }
    }

    /// <summary>The bullet itself, as large in the picture at any distance.</summary>
    void Glow(in ImmediateDrawing drawing, Vector3 place)
    {
        var size = Vector3.Distance(place, Transform.Position) * Camera.Main!.FieldOfView * 0.00006f;
        var (right, up) = (Transform.Right * size, Transform.Up * size);
        drawing.Quad(
            new Corner(place - right, default, ember),
            new Corner(place + up, default, ember),
            new Corner(place + right, default, ember),
            new Corner(place - up, default, ember)
        );
    }

    void Wound(DRCHitInfo hit, Vector3 direction)
    {
        Show(blood, hit.hitPoint, -direction, "Hit/Flesh");
        if (hit.hitObject!.GetBelow<Puppet>(includeInactive: true) is not { } puppet)
            return;
        if (puppet.State == PuppetState.Alive)
        {
            Audio.Post("NSV/NME_Die", hit.hitObject);
            puppet.Mode = PuppetMode.Active;
            puppet.Kill(new PuppetSettings { killDuration = 0.12f });
        }
        PushBody(puppet, hit.hitPoint, direction);
    }

    /// <summary>Pushes the body around the place of the hit.</summary>
    static void PushBody(Puppet puppet, Vector3 place, Vector3 direction)
    {
        foreach (var body in puppet.SceneObject.GetAllBelow<RigidBody>())
        {
            var distance = Vector3.Distance(body.WorldCentreOfMass, place);
            body.AddForce(direction * (Push * (0.2f + 0.8f * MathF.Exp(-2 * distance))), ForceMode.VelocityChange);
        }
    }

    void Ring(SwingingPlate plate, DRCHitInfo hit, Vector3 direction)
    {
        plate.Hit(direction * 9);
        Show(sparks, hit.hitPoint, hit.hitNormal);
        LeaveHole(hit, plate.Transform);
    }

    void Chip(DRCHitInfo hit)
    {
        var struck = hit.hitObject!;
        var substance = struck.Tag == "" ? "Stone" : struck.Tag;
        if (substance is "Metal" or "Bell")
            Show(sparks, hit.hitPoint, hit.hitNormal, $"Hit/{substance}");
        else if (Show(dust, hit.hitPoint, hit.hitNormal, $"Hit/{substance}") is { } cloud)
            Dye(cloud, ColourOf(hit));
        if (GlobalRandom.Range(0, 5) == 0)
            Audio.Post("Hit/Ricochet", struck);
        LeaveHole(hit, struck.Transform);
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

    static Colour ColourOf(DRCHitInfo hit) =>
        hit.hitObject!.Get<MeshCollider>()?.Mesh is { } mesh
        && hit.triangleIndex * 3 < mesh.Indices.Length
        && mesh.Colours.Length > 0
            ? mesh.Colours[mesh.Indices[hit.triangleIndex * 3]]
            : Colour.White;

    void LeaveHole(DRCHitInfo hit, Transform on)
    {
        if (hole == null)
            return;
        var made = hole.Copy(hit.hitPoint, Rotation.Looking(hit.hitNormal));
        made.Transform.Parent = on;
        holes.Enqueue(made);
        if (holes.Count > MostHoles)
            holes.Dequeue().Destroy();
    }

    SceneObject? Show(SceneObject? effect, Vector3 place, Vector3 direction, string sound = "")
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
}
