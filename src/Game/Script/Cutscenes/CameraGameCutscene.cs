/// <summary>What a cutscene's timeline says about the picture. What it leaves negative stays as the game has it.</summary>
public sealed class CameraGameCutscene : Component
{
    public float aimWeight; // 0 gives the view to the cutscene, 1 to the player
    public float fov = -1; // degrees
    public float dof_distance = -1;
    public float fade = -1; // to black
    public Colour fogColour; // counts unless it is wholly clear
    public float fogStartDistance = 10;
    public float fogEndDistance = 100;
    public float shake = -1; // degrees
    public float playerIKWeight = -1; // while it is negative, his hands are left to his clips
}
