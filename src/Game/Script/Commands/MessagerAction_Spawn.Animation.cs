using static AnimationConstants;

/// <summary>A way for a character to enter the scene.</summary>
/// <param name="angle">Degrees by which he is turned at the start.</param>
/// <param name="leftRight">0 for left, 1 for right.</param>
/// <param name="coverFire">Whether he returns behind his corner to reload.</param>
public sealed record SpawnBehaviour(
    string name,
    float angle,
    float leftRight,
    bool coverFire = false,
    bool moveAllowed = true
);

// Entrances, and roles in cutscenes.
public sealed partial class MessagerAction_Spawn
{
    /// <summary>Animator controllers refer to these by index.</summary>
    public static readonly IReadOnlyList<SpawnBehaviour> spawnBehaviours =
    [
        new("ambush", 0, 0),
        new("l_corner", 90, 0),
        new("r_corner", -90, 1),
        new("l_stepout", -90, 0),
        new("r_stepout", 90, 1),
        new("l_coverfire", -90, 0, coverFire: true, moveAllowed: false),
        new("r_coverfire", 90, 1, coverFire: true, moveAllowed: false),
        new("abseil", 90, 1),
        new("abseil10", 90, 1),
    ];

    void AddAnimationActions()
    {
        AddAction("SPAWNANIM", entrance => Enter(entrance, animTR_Spawn));
        AddAction("SPAWNWAIT", entrance => Enter(entrance, animTR_SpawnWait));
        AddAction("ANIMTRIGGER", trigger => Brain?.SetAnimTrigger(Animator.Hash(trigger)));
        AddAction("ANIMSET", SetController);
        AddAction("CSANIM", number => PlayCutsceneClip(Brain, number));
        AddAction("CSATTACH", Attach);
        AddAction("CSPOSITION", (node, source) => Spawn?.TakeCutscenePlace(node, source));
    }

    /// <param name="entrance">Its name or index.</param>
    void Enter(string entrance, int trigger)
    {
        Spawn?.Spawn(null, "");
        if (Brain is not { ownerAnim: { } animator } brain || brain.IsDead())
            return;
        var index = int.TryParse(entrance, out var number)
            ? number
            : spawnBehaviours.ToList().FindIndex(known => known.name == entrance);
        if (spawnBehaviours.ElementAtOrDefault(index) is not { } behaviour)
        {
            Log.Warning($"[SCRIPT] \"{entrance}\" is no entrance; {Name} appears without one", this);
            return;
        }
        animator.SetFloat(animVAR_SpawnType, index);
        animator.SetFloat(animVAR_LeftRight, behaviour.leftRight);
        animator.SetBool(animVAR_CoverReload, behaviour.coverFire);
        animator.SetBool(animVAR_StrafeMode, behaviour.moveAllowed);
        animator.SetTrigger(trigger);
        brain.Transform.Rotation *= Bearing.Facing(behaviour.angle);
    }

    // The controller's name, or "+" and an ending for the present one; then optionally the number of a cutscene clip.
    void SetController(string parameters)
    {
        if (
            ScriptText.Pieces(parameters) is not [var name, .. var rest]
            || Brain is not { ownerAnim: { } animator } brain
        )
            return;
        if (
            brain.SetAnimController_Raw(name is ['+', .. var ending] ? animator.Controller?.Name + ending : name)
            && rest is [var clip, ..]
        )
            PlayCutsceneClip(brain, clip);
    }

    public static void PlayCutsceneClip(AIBrain? actor, string number)
    {
        if (ScriptText.Whole(number) is not (>= 0 and var index) || actor?.ownerAnim is not { } animator)
            return;
        animator.SetInt(animVAR_Cutscene_Index, index);
        animator.SetTrigger(animTR_Cutscene);
    }

    void Attach(string parentName)
    {
        Spawn?.ParentTo(parentName);
        CutsceneManager.Instance?.RegisterCutsceneActor(Brain);
    }
}
