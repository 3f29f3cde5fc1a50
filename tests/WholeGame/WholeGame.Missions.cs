namespace Vaskel.Tests;

// Aims and fires, as a steady hand on the mouse would.
sealed partial class WholeGame
{
    const float CloseEnough = 0.03f; // metres between the sight and the mark
    const float SecondsToAim = 10;

    public static PlayerController? Player => PlayerController.GetActivePlayer();

    /// <summary>The one whom the scenario gives that instance id, or the first of that class.</summary>
    public static AIBrain? Person(string id) =>
        ScenarioManager.Instance?.spawnList.Find(spawn => spawn.instanceID == id || spawn.classID == id)?.GetBrain();

    public static Vector3 HeadOf(AIBrain person) => person.ownerChar!.GetHeadPos() + new Vector3(0, 0.08f, 0);

    /// <summary>Until the mouse turns the view.</summary>
    public void WaitForControl()
    {
        WaitFor(MenuController.MenuModes.inGame);
        WaitUntil(() => Ulvar.InputManager.MouseIsTaken);
    }

    public void RaiseScope()
    {
        Click(Input.RightButton);
        Wait(1);
    }

    /// <summary>Moves the mouse until the sight rests on something, which may move.</summary>
    public void AimAt(Func<Vector3> mark) => WaitUntil(() => Follow(mark()), SecondsToAim, "the sight is on its mark");

    /// <summary>Where he has aimed, which takes him a moment if the fight has just come into view.</summary>
    public void Fire()
    {
        if (Ulvar.InputManager.MouseIsTaken)
            WaitUntil(static () => MouseAndKeys.CanHaveAimed, 1);
        input.PressButton(Input.LeftButton);
        Step();
        input.ReleaseButton(Input.LeftButton);
        Step();
    }

    public void ShootInTheHead(string id)
    {
        WaitUntil(() => Person(id) != null);
        var person = Person(id)!;
        AimAt(() => HeadOf(person));
        Fire();
    }

    /// <summary>Moves the mouse by as much as brings the sight onto a spot.</summary>
    public void TurnTo(Vector3 mark)
    {
        var camera = PlayerController.GetMainCamera()!;
        var way = camera.Transform.DirectionToLocal(mark - camera.Transform.Position);
        var turn = new Vector2(MathF.Atan2(way.X, way.Z), MathF.Atan2(way.Y, Bearing.Flat(way).Length()));
        var pictures = turn / (2 * MathF.Tan(float.DegreesToRadians(camera.FieldOfView) / 2));
        input.MoveMouse(pictures * MouseAndKeys.CountsPerPicture / PlayerController.GetPlayerSettings().AimGain());
    }

    /// <returns>Whether the sight was on the mark already.</returns>
    bool Follow(Vector3 mark)
    {
        TurnTo(mark);
        var eyes = PlayerController.GetMainCamera()!.Transform;
        return Vector3.Cross(mark - eyes.Position, eyes.Forward).Length() < CloseEnough;
    }
}
