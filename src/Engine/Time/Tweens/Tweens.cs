namespace Vaskel;

/// <summary>Advances all tweens before the frame callbacks, so that those lay out and draw the new values.</summary>
sealed class Tweens
{
    readonly List<Tween> all = [];

    public void Add(Tween tween) => all.Add(tween);

    public void RunFrame()
    {
        for (int i = 0, end = all.Count; i < end; i++) // tweens that begin meanwhile wait for the next frame
        {
            var tween = all[i];
            try
            {
                if (tween.IsRunning)
                    tween.Advance(Time.UnscaledDelta);
            }
            catch (Exception error)
            {
                tween.Cancel();
                Log.Exception(error, tween.Owner);
            }
        }
        all.RemoveAll(static tween => !tween.IsRunning);
    }

    public void CancelAll(SceneObject? owner)
    {
        foreach (var tween in all)
        {
            if (tween.Owner == owner)
                tween.Cancel();
        }
    }

    /// <param name="owner">Null for any owner.</param>
    public bool IsAnyRunning(SceneObject? owner)
    {
        foreach (var tween in all)
        {
            if (tween.IsRunning && (owner == null || tween.Owner == owner))
                return true;
        }
        return false;
    }
}
