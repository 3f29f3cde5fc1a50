/*
 * Puts coloured boxes on the bones of a new skeleton, builds a puppet from its hips, lowers the
 * arms and only then moves the whole to its place. Sizes and centres are therefore given for a
 * skeleton that stands upright with its arms stretched out. Kill makes the puppet active and kills
 * it, then leaves a Push on its object, which spreads the blow over the fixed steps that follow.
 */
using Vaskel.Tests;

namespace Vaskel.Showroom;

/// <summary>A skeleton with a piece of wood on every bone, and a puppet that lets it fall.</summary>
public sealed class WoodenFigure
{
    static readonly Colour wood = new(0.78f, 0.6f, 0.4f);
    static readonly Colour cloth = new(0.32f, 0.4f, 0.5f);

    public WoodenFigure(Vector3 place, float yaw, Material material)
    {
        Character = Skeleton.Build("Figure");
        Dress("Root", new(0, 0.05f, 0), new(0.3f, 0.22f, 0.2f), cloth, material);
        Dress("Spine", new(0, 0.07f, 0), new(0.25f, 0.16f, 0.17f), wood, material);
        Dress("Shoulders", new(0, 0.12f, 0), new(0.34f, 0.26f, 0.2f), cloth, material);
        Dress("Head", new(0, 0.12f, 0.01f), new(0.17f, 0.23f, 0.19f), wood, material);
        foreach (var (side, x) in new[] { ("L", -1), ("R", 1) })
        {
            Dress($"{side}_Leg", new(0, -0.2f, 0), new(0.14f, 0.38f, 0.14f), cloth, material);
            Dress($"{side}_Leg_Lower", new(0, -0.21f, 0), new(0.1f, 0.4f, 0.1f), wood, material);
            Dress($"{side}_Foot", new(0, -0.03f, 0.07f), new(0.09f, 0.08f, 0.24f), cloth, material);
            // The sign of x turns the offset towards the hand: the left box is centred at -0.13,
            // the right one at 0.13. The leg boxes hang straight down and need no sign.
            Dress($"{side}_Arm_Upper", new(x * 0.13f, 0, 0), new(0.27f, 0.09f, 0.09f), cloth, material);
            Dress($"{side}_Arm_Lower", new(x * 0.12f, 0, 0), new(0.24f, 0.08f, 0.08f), wood, material);
            Dress($"{side}_Wrist", new(x * 0.07f, 0, 0), new(0.15f, 0.04f, 0.08f), wood, material);
        }
        // Child(0) is the hips, still the only child, since the pieces hang from the bones below.
        Puppet = HumanPuppet.Build<Puppet>(Character.Child(0), mass: 75);
        Skeleton.LowerArms(Character);
        Character.SetPose(place, Rotation.FromEulerAngles(0, yaw, 0));
    }

    public Transform Character { get; }

    public Puppet Puppet { get; }

    /// <summary>Kills the figure, with a push in newton seconds on one of its bodies.</summary>
    public void Kill(string body, Vector3 push)
    {
        Puppet.Mode = PuppetMode.Active;
        Puppet.Kill();
        Puppet.SceneObject.Add<Push>().Set(body, push);
    }

    void Dress(string name, Vector3 centre, Vector3 size, Colour colour, Material material)
    {
        var bone = Character.SceneObject.GetAllBelow<Transform>().Find(item => item.Name == name)!;
        new Shapes()
            .Box(centre, size, colour)
            .Show($"{name} piece", material)
            .Transform.SetParent(bone, keepWorldPose: false);
    }

    /// <summary>Pushes a body for half a second, less and less, as a shot does.</summary>
    sealed class Push : ScriptComponent
    {
        const float Duration = 0.5f;

        RigidBody? body;
        Vector3 push;
        float time;

        public void Set(string name, Vector3 impulse)
        {
            // Stays null if no body has this name, and then the steps push nothing.
            body = SceneObject.GetAllBelow<RigidBody>().Find(part => part.Name == name);
            push = impulse;
        }

        protected override void OnFixedStep()
        {
            // The factor falls evenly from 4 to 0, and the area under it is 1, so the forces add
            // up to about the whole impulse: 25 steps of 0.02 seconds give 1.04 times the push.
            if (time < Duration)
                body?.AddForce(push * (2 / Duration * (1 - time / Duration)));
            time += Time.FixedStep;
        }
    }
}
