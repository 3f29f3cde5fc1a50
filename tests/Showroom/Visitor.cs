namespace Vaskel.Showroom;

/// <summary>Looks at an exhibit and walks round it: drag to turn, keys up and down to come closer or step back.</summary>
sealed class Visitor : ScriptComponent
{
    Camera camera = null!;
    Vector3 centre;
    float distance;
    Vector2 angle;
    Vector2 pointer;

    /// <summary>While the eyes are closed, time goes by and nothing is drawn.</summary>
    public bool HasEyesOpen
    {
        set => camera.Enabled = value;
    }

    public void Stand(Exhibit exhibit)
    {
        (centre, distance) = (exhibit.Centre, exhibit.Distance);
        angle = new Vector2(exhibit.Angle.Round, exhibit.Angle.Up);
        camera = SceneObject.Add<Camera>();
        camera.IsMain = true;
        camera.Near = distance > 0 ? 0.1f : 0.3f; // who stands in a level sees far rather than near
        camera.Far = 4000;
        camera.FieldOfView = exhibit.FieldOfView;
        Look();
    }

    protected override void OnFrame()
    {
        if (Input.ButtonHeld(Input.LeftButton))
            angle += (Input.Pointer - pointer) * new Vector2(1, -1) * (camera.FieldOfView * 0.006f);
        pointer = Input.Pointer;
        distance *= MathF.Pow(0.4f, Input.Vertical * Time.Delta);
        Look();
    }

    void Look()
    {
        angle.Y = Math.Clamp(angle.Y, -85, 85);
        Transform.LocalEulerAngles = new Vector3(angle.Y, angle.X, 0);
        Transform.Position = centre - Transform.Forward * distance;
    }
}
