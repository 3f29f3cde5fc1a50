/// <summary>Shows the spotter's figure on one side of the player.</summary>
public sealed class MarkupSpotterHelper : Component
{
    public enum SpotterPos
    {
        None = -1,
        Left = 0,
        Centre = 1,
        Right = 2,
        SHOW_ALL = 100,
    }

    public List<SceneObject?> spotterVisualisers = []; // left, centre, right
    public SpotterPos spotterPos;

    /// <summary>Whether a figure has anything to show.</summary>
    public static bool HasRig(SceneObject? visualiser) =>
        visualiser.Alive() && visualiser.GetBelow<MeshRenderer>(includeInactive: true) != null;

    public void UpdateVisibility() => ShowSpotter((int)spotterPos);

    public void ShowSpotter(int index)
    {
        for (var i = 0; i < spotterVisualisers.Count; i++)
        {
            if (spotterVisualisers[i] is { } figure && figure.Alive())
                figure.Active = i == index || index == (int)SpotterPos.SHOW_ALL;
        }
    }
}
