// The character's animator: its controller, its root motion and its events.
public abstract partial class AIBrainBase
{
    public AnimatorMovement? animatorMovement;

    [NotAuthored]
    public string animSetString = ""; // the controller's name, without the ending for the weapon

    readonly HashSet<int> animParameterList = [];
    Animator? myAnimator;
    AnimatorController? requestedAnimController;
    AnimatorController? previousAnimController;

    public Animator? ownerAnim =>
        myAnimator.Alive()
            ? myAnimator
            : myAnimator = this.AssetInstance()?.Animator ?? SceneObject.GetBelow<Animator>(includeInactive: true);

    public AnimatorController? animController { get; private set; }

    /// <summary>The last frame's root motion, in world space.</summary>
    public Vector3 vAnimMovement { get; private set; }

    public Quaternion qAnimRotation { get; private set; } = Quaternion.Identity;

    /// <summary>The length of <see cref="vAnimMovement"/>, in metres a frame.</summary>
    public float animMovementSpeed { get; private set; }

    /// <summary>Plays another controller, with all parameters at their initial values.</summary>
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

    /// <summary>Returns to the previous controller in the next late frame.</summary>
    public void ReturnToPreviousAnimController() => requestedAnimController = previousAnimController;

    public void CreateAnimParameterList(Animator animator)
    {
        animParameterList.Clear();
        animParameterList.UnionWith(animator.Parameters.Select(parameter => Animator.Hash(parameter.name)));
    }

    public bool ContainsAnimParameter(int parameterHash) => animParameterList.Contains(parameterHash);

    /// <param name="fallback">The result if the controller lacks the parameter.</param>
    public float GetAnimFloat(int parameterHash, float fallback = 1) =>
        ContainsAnimParameter(parameterHash) && ownerAnim is { } animator ? animator.GetFloat(parameterHash) : fallback;

    public void InitialiseAnimatorMovement()
    {
        if (!animatorMovement.Alive())
            animatorMovement = SceneObject.GetBelow<AnimatorMovement>(includeInactive: true);
        animatorMovement?.brain = this as AIBrain;
    }

    /// <summary>Stores the root motion. The actions decide whether the character follows it.</summary>
    public void SetAnimatorMovement(Vector3 vMovement, Quaternion qRotation) =>
        (vAnimMovement, qAnimRotation, animMovementSpeed) = (vMovement, qRotation, vMovement.Length());

    /// <summary>Moves the character by the stored root motion.</summary>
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

    /// <summary>Clears everything, so that the next controller starts afresh even if it is the same one.</summary>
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
