/// <summary>Plays the sound of a step when a clip of the animator on this object puts a foot down.</summary>
public sealed class Footsteps : ScriptComponent
{
    const string Usual = "Foley/Step_Earth";
    const float Knee = 0.5f; // metres above the ground from which the ground is looked for

    public void OnStep()
    {
        if (!Audio.Reaches(Usual, Transform.Position))
            return; // most people walk out of earshot, so their ground needn't be looked up
        var from = Transform.Position + Vector3.UnitY * Knee;
        var down = -Vector3.UnitY;
        var onGround = Physics.RayCast(from, down, out var ground, 2 * Knee, ProjectileCore.BlockLayers);
        Audio.Post(onGround ? SoundOf(ground) : Usual, SceneObject);
    }

    static string SoundOf(in RayHit ground) =>
        ground.Collider.SceneObject.Tag switch
        {
            "Wood" => "Foley/Step_Wood",
            "Metal" => "Foley/Step_Metal",
            "Dirt" => SoundOf(SurfaceImpact.ColourAt(ground.Collider, ground.Point, -Vector3.UnitY)),
            _ => "Foley/Step_Stone",
        };

    /// <summary>The land's colour tells what grows or lies on it.</summary>
    static string SoundOf(Colour? land) =>
        land is not { } colour ? Usual
        : colour.B < 0.65f * colour.G ? "Foley/Step_Grass"
        : colour.B < 0.75f * colour.R ? Usual
        : colour.B < 0.85f * colour.R ? "Foley/Step_Stone" // paving and bare rock
        : "Foley/Step_Gravel"; // snow too, which crunches as well
}
