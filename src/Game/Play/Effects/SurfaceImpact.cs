/// <summary>
/// The effect of a bullet that hits something. It has a look and a sound for each substance, and uses the one that the
/// tag of the object hit names.
/// </summary>
public sealed class SurfaceImpact : ScriptComponent
{
    /// <summary>How one substance reacts to a bullet.</summary>
    public sealed class Substance
    {
        public string tag = "";
        public SceneObject? look; // inactive, below the effect
        public string? sound;
        public bool takesColour; // dust takes the colour of its surface
    }

    const float Dye = 0.6f;
    const float Probe = 0.1f; // metres before the hit at which the search for its triangle starts
    const float DeepestWater = 40; // metres along the shot

    static readonly int waterLayer = Layers.Mask("Water");

    public List<Substance> substances = []; // the first stands in for all tags that aren't listed
    public Substance? water;
    public string? ricochetSound;
    public float ricochetChance = 0.2f;

    /// <param name="direction">The bullet's direction.</param>
    public void Show(in RCHit hit, Vector3 direction)
    {
        // Water doesn't stop bullets. If a bullet came through water to the ground, the effect shows where it went in.
        var back = hit.point - direction * DeepestWater;
        if (water != null && Physics.RayCast(back, direction, out var surface, DeepestWater, waterLayer))
        {
            Transform.SetPose(surface.Point, Rotation.Looking(Vector3.UnitY, Vector3.UnitZ));
            Show(water, null);
            return;
        }
        var tag = hit.collider?.SceneObject.Tag;
        var substance = substances.Find(known => known.tag == tag) ?? substances[0];
        Show(substance, substance.takesColour ? ColourAt(hit.collider, hit.point, direction) : null);
        if (GlobalRandom.Value < ricochetChance)
            Audio.Post(ricochetSound, SceneObject);
    }

    void Show(Substance substance, Colour? colour)
    {
        Audio.Post(substance.sound, SceneObject);
        if (substance.look == null)
            return;
        if (colour is { } dye)
        {
            foreach (var cloud in substance.look.GetAllBelow<ParticleSystem>(includeInactive: true))
            {
                var own = cloud.main.startColor.Evaluate(0, 0.5f);
                cloud.main.startColor = Blend.Linear(own, dye, Dye) with { A = own.A };
            }
        }
        substance.look.Active = true;
    }

    /// <summary>The colour of a thing where something hits it; null if it has no colours of its own.</summary>
    public static Colour? ColourAt(Collider? thing, Vector3 point, Vector3 direction) =>
        thing is MeshCollider { Mesh: { Colours.Length: > 0 } mesh } solid
        && solid.RayCast(new Ray(point - direction * Probe, direction), 2 * Probe, out var found)
            ? mesh.Colours[mesh.Indices[found.Triangle * 3]]
            : null;
}
