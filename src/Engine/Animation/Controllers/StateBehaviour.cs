namespace Vaskel;

/// <summary>
/// What a state does besides playing its motion. Each animator has its own copy, whose fields last as long as the
/// animator keeps the controller.
/// </summary>
[Authored]
public abstract class StateBehaviour
{
    protected virtual void OnEnter(Animator animator, in AnimatorStateRecord state) { }

    /// <summary>Called in every frame after the one in which the state was entered.</summary>
    protected virtual void OnUpdate(Animator animator, in AnimatorStateRecord state) { }

    /// <summary>Called when another state begins, before that state's behaviours are told.</summary>
    protected virtual void OnExit(Animator animator, in AnimatorStateRecord state) { }

    /// <summary>Called after <see cref="OnExit"/> if the next state is in another group.</summary>
    protected virtual void OnExitGroup(Animator animator) { }

    internal void Hear(StateCall call, Animator animator, in AnimatorStateRecord state)
    {
        try
        {
            switch (call)
            {
                case StateCall.Enter:
                    OnEnter(animator, state);
                    break;
                case StateCall.Update:
                    OnUpdate(animator, state);
                    break;
                case StateCall.Exit:
                    OnExit(animator, state);
                    break;
                case StateCall.ExitGroup:
                    OnExitGroup(animator);
                    break;
            }
        }
        catch (Exception error)
        {
            Log.Exception(error, animator);
        }
    }
}

enum StateCall
{
    Enter,
    Update,
    Exit,
    ExitGroup,
}
