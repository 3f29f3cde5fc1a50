/// <summary>What a state of a character's animator does besides playing its clip.</summary>
public class AnimationStateMachineBehaviour : StateBehaviour
{
    /// <summary>Null until a brain has given the animator its controller.</summary>
    protected static AIBrain? BrainOf(Animator animator) => animator.Get<AnimEventProxy>()?.GetBrain();

    /// <summary>The action that aims the character's weapon: a marksman's if he has one, else the common one.</summary>
    protected static AIAction_AimAndFire? AimingOf(AIBrain? brain) =>
        brain?.FindAIAction<AIAction_VaskelFire>() ?? brain?.FindAIAction<AIAction_AimAndFire>();
}
