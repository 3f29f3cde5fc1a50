// The character's animator: its controller, the way that its clips go, and their events.
public abstract partial class AIBrainBase
{
    public AnimatorMovement? animatorMovement;

    [NotAuthored]
    public string animSetString = ""; // the controller to play, without the ending for the weapon

    readonly HashSet<int> animParameterList = [];
    Animator? myAnimator;
    AnimatorController? requestedAnimController;
    AnimatorController? previousAnimController;

    public Animator? ownerAnim =>
        myAnimator.Alive()
            ? myAnimator
            : myAnimator = this.AssetInstance()?.Animator ?? SceneObject.GetBelow<Animator>(includeInactive: true);

    public AnimatorController? animController { get; private set; }

    /// <summary>How far the clips went in the last frame, in the world.</summary>
    public Vector3 vAnimMovement { get; private set; }

    public Quaternion qAnimRotation { get; private set; } = Quaternion.Identity;

    /// <summary>The length of <see cref="vAnimMovement"/>: metres a frame.</summary>
    public float animMovementSpeed { get; private set; }

    /// <summary>Plays another controller, with all its parameters as they are at first.</summary>
    public void SetAnimController(AnimatorController? newAnimController)
    {
        if (newAnimController == null || newAnimController == animController)
            return;
        (previousAnimController, animController) = (animController, newAnimController);
        if (ownerAnim is not { } animator)
            return;
        animator.Controller = newAnimController;
        animator.Enabled = true;
        SceneObject.Active = true;
        if (this is AIBrain brain)
            animator.SceneObject.GetOrAdd<AnimEventProxy>().InitialiseAnimEventProxy(brain);
        CreateAnimParameterList(animator);
    }

    /// <summary>False if no controller has that name.</summary>
    public bool SetAnimController_Raw(string animControllerName)
    {
        if (
            animControllerName == ""
            || GameAssetManager.AnimController(animControllerName.ToUpperInvariant()) is not { } found
        )
            return false;
        SetAnimController(found);
        return true;
    }

    /// <summary>Goes back to the controller before this one, in the next late frame.</summary>
    public void ReturnToPreviousAnimController() => requestedAnimController = previousAnimController;

    public void CreateAnimParameterList(Animator animator)
    {
        animParameterList.Clear();
        animParameterList.UnionWith(animator.Parameters.Select(parameter => Animator.Hash(parameter.name)));
    }

    public bool ContainsAnimParameter(int parameterHash) => animParameterList.Contains(parameterHash);

    /// <param name="fallback">For a controller that lacks the parameter.</param>
    public float GetAnimFloat(int parameterHash, float fallback = 1) =>
        ContainsAnimParameter(parameterHash) && ownerAnim is { } animator ? animator.GetFloat(parameterHash) : fallback;

    public void InitialiseAnimatorMovement()
    {
        if (!animatorMovement.Alive())
            animatorMovement = SceneObject.GetBelow<AnimatorMovement>(includeInactive: true);
        animatorMovement?.brain = this as AIBrain;
    }

    /// <summary>Takes note of how far the clips went. Whether the character goes that way is up to its actions.</summary>
    public void SetAnimatorMovement(Vector3 vMovement, Quaternion qRotation) =>
        (vAnimMovement, qAnimRotation, animMovementSpeed) = (vMovement, qRotation, vMovement.Length());

    /// <summary>Lets the character go the way that its clips went.</summary>
    public void ApplyAnimPlaceAnimMovement() =>
        Transform.SetPose(Transform.Position + vAnimMovement, Transform.Rotation * qAnimRotation);

    public void OnAnimEvent_AIBrainHandler(AnimationEvent evt)
    {
        if (evt.Text != "")
            OnAnimEvent_AIBrainHandler_string(evt.Text);
        else
            OnAnimEvent_AIBrainHandler_int(evt.Number);
    }

    public void OnAnimEvent_AIBrainHandler_string(string s)
    {
        foreach (var action in Actions)
            action.OnAnimEvent_AIBrainHandler(s);
    }

    public void OnAnimEvent_AIBrainHandler_int(int i)
    {
        foreach (var action in Actions)
            action.OnAnimEvent_AIBrainHandler(i);
    }

    public void OnAnimEvent_MessageRelay(AnimationEvent evt)
    {
        if (evt.Text != "")
            RelayAnimMessage(evt.Text);
    }

    public void AnimEventPlaySound(string soundString) => Audio.Post(soundString, SceneObject);

    protected virtual void RelayAnimMessage(string message)
    {
        foreach (var action in Actions)
            action.OnAnimEvent_MessageRelay(message);
    }

    /// <summary>So that whichever controller comes next starts afresh, even the same one.</summary>
    protected void ForgetAnimation()
    {
        animController = previousAnimController = requestedAnimController = null;
        animSetString = "";
        SetAnimatorMovement(Vector3.Zero, Quaternion.Identity);
    }

    void SwapToRequestedController()
    {
        SetAnimController(requestedAnimController);
        requestedAnimController = null;
    }
}
