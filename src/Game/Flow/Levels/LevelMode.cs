using System.Collections;

/// <summary>A mode of the <see cref="LevelController"/>.</summary>
public abstract class LevelMode(LevelController level) : LogicMode
{
    protected LevelController Level => level;

    protected Routine StartCoroutine(IEnumerator routine) => level.StartCoroutine(routine);
}
