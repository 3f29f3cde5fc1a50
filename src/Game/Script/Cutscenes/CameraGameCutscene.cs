/// <summary>A cutscene's settings for the picture. Negative values leave the game's own unchanged.</summary>
public sealed class CameraGameCutscene : Component
{
    public float aimWeight; // 0 gives the view to the cutscene, 1 to the player
    public float fov = -1; // degrees
    public string watches = ""; // a marker; the camera turns to whatever has spawned there
    public float dof_distance = -1;
    public float fade = -1; // amount of black, from 0 to 1
    public Colour fogColour; // ignored if fully transparent
    public float fogStartDistance = 10;
    public float fogEndDistance = 100;
    public float shake = -1; // degrees
    public float playerIKWeight = -1; // if negative, his clips control his hands
}
