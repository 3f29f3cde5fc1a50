using System.Collections;

/// <summary>What a screen has under way. It ends when the screen is left, and doesn't block the next one.</summary>
public sealed class Errands
{
    readonly List<Routine> routines = [];
    int waits;

    public bool IsWaiting => waits > 0;

    public Routine Start(IEnumerator steps)
    {
        routines.RemoveAll(static routine => routine.Finished);
        var routine = MenuController.Instance!.StartCoroutine(steps);
        routines.Add(routine);
        return routine;
    }

    /// <summary>Blocks the menus until the steps are done.</summary>
    /// <param name="secondsToSpinner">Until the player is shown that he waits.</param>
    public IEnumerator Blocking(IEnumerator steps, float secondsToSpinner = WaitUIManager.UsualDelay)
    {
        waits++;
        UIHelper.ShowServerWaitDialog(secondsToSpinner);
        yield return steps;
        waits--;
        UIHelper.DismissServerWaitDialog();
    }

    /// <summary>Passes a share that grows from 0 to 1, in real seconds.</summary>
    public static IEnumerator Over(float seconds, TweenEase ease, Action<float> step)
    {
        for (var gone = 0f; gone < seconds; gone += Time.UnscaledDelta)
        {
            step(ease.At(gone / seconds));
            yield return null;
        }
        step(1);
    }

    public void Drop()
    {
        routines.ForEach(static routine => routine.Stop());
        routines.Clear();
        for (; waits > 0; waits--)
            UIHelper.DismissServerWaitDialog();
    }
}
