namespace Vaskel.Content.Characters;

/// <summary>Makes the bones of characters, and all that moves them, lets them be hit and makes them fall.</summary>
public static class Rigs
{
    /// <summary>How the bones that carry things lie in the hands: z along the fingers, y along the thumb.</summary>
    public static readonly Quaternion PropTurn = Rotation.About(Vector3.UnitX, 90);

    /// <summary>For a person who is seen from outside.</summary>
    /// <param name="parts">Everything that may be put on the rig; its colliders enclose all of it.</param>
    public static SceneObject Whole(string name, Person person, IEnumerable<SceneObject> parts)
    {
        var rig = Animated(name);
        rig.Add<Footsteps>();
        var skeleton = AddBones(rig, rig, person);
        // Searches by name take the first match, so other objects with bones' names come after the bones.
        var puppet = HumanPuppet.Build<RagdollPuppet_Game>(skeleton.Bones[0], person.Mass);
        puppet.ownerObject = puppet.SceneObject;
        rig.Add<RagdollDeath2>().puppet = puppet;
        rig.Add<CharacterColliderSets>().collidersHigh = HitColliders.AddTo(
            rig,
            parts.Select(static part => part.Get<SkinnedRenderer>()!.Mesh!)
        );
        return rig;
    }

    /// <summary>Gives a rig a marksman's laser. His brain switches it on, and moves its end.</summary>
    public static void AddLaserSight(SceneObject rig)
    {
        var end = new SceneObject("Target", rig.Scene);
        end.Transform.SetParent(rig.Transform, keepWorldPose: false);
        var laser = new SceneObject("EnemyLaserSight", rig.Scene) { Active = false };
        laser.Transform.SetParent(Skeleton.In(rig, "R_Hand_Prop"), keepWorldPose: false);
        laser.Transform.LocalPosition = new(0, 0.13f, 0.4f);
        laser.Add<LineRenderer>().SharedMaterial = new(Shader.Find("Ulvar/Tracer"))
        {
            Name = "Laser",
            Colour = new(1, 0.08f, 0.05f),
        };
        var line = laser.Add<RPG_Line>();
        (line.targetOptional, line.traceWidth, line.size, line.amp, line.life) = (end, 0.025f, 8, 0, 1);
    }

    /// <summary>For the player, who turns below the animator and whom enemies hit without colliders.</summary>
    public static SceneObject FirstPerson(string name, Person person)
    {
        var rig = Animated(name);
        var turning = new SceneObject("AVTR_GenericMaleArms", rig.Scene);
        turning.Transform.SetParent(rig.Transform, keepWorldPose: false);
        AddBones(rig, turning, person);
        return rig;
    }

    static SceneObject Animated(string name) =>
        Build.Object(
            name,
            Build.With<Animator>(),
            Build.With<AnimatorMovement>(),
            Build.With<AnimEventProxy>(),
            Build.With<IKProxy>()
        );

    static Skeleton AddBones(SceneObject rig, SceneObject below, Person person)
    {
        var skeleton = person.AddSkeleton(below);
        foreach (var side in BodySides.Both)
            skeleton.Bones[Skeleton.NumberOf(side.Bone("Hand_Prop"))].LocalRotation = PropTurn;
        rig.Add<SkinnedRenderer>().Bones = [.. skeleton.Bones]; // draws nothing: parts find their bones through it
        return skeleton;
    }
}
