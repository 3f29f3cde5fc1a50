/*
 * Raises the scope of the practice rifle and pitches the view, checking each time in the eye's own
 * space that the sights lie straight ahead at the weapon's aiming distance and that the barrel
 * points along the view.
 */
using static Vaskel.Tests.WholeGame;

namespace Vaskel.Tests.Play;

public sealed class SightsTests
{
    [Fact]
    public void Raised_sights_lie_straight_before_the_eye_at_every_pitch()
    {
        using var game = Practising();
        game.RaiseScope();

        foreach (var counts in (int[])[0, 30_000, -60_000])
        {
            game.Hands.MoveMouse(new Vector2(0, counts));
            game.Wait(1);
            var eye = PlayerController.GetMainCamera()!.Transform;
            var sights = eye.PointToLocal(Weapon.sightsLocator!.Transform.Position);
            Assert.Equal(0, Vector3.Distance(Vector3.UnitZ * Weapon.GetIKADSDist(), sights), 0.003f);
            Assert.Equal(0, Angles.Between(eye.Forward, Weapon.Transform.Forward), 0.3f);
        }
    }
}
