using Vaskel.Tests;

namespace Vaskel.Bench;

public static class Aiming
{
    /// <summary>
    /// Two seconds of the whole game, in which the mouse goes to and fro behind the swaying scope. It looks at the sky:
    /// a distance that the scope hasn't shown before costs its text.
    /// </summary>
    public static Result Allocation_of_aiming_through_the_scope()
    {
        using var game = WholeGame.Practising();
        game.Hands.MoveMouse(new Vector2(0, 700));
        game.RaiseScope();
        game.Wait(20); // what the screen says at the start is gone
        foreach (var eyes in Find.AllActive<TutorialCharacterBlink>())
            eyes.Enabled = false; // a blink every few seconds may cost something
        return Result.NoBytes(
            Measures.Allocated(() =>
            {
                for (var frame = 0; frame < 60; frame++)
                {
                    game.Hands.MoveMouse(new Vector2(frame < 30 ? 20 : -20, 0));
                    game.Wait(0.01f);
                }
            })
        );
    }
}
