/// <summary>Marks for a while where a shot that missed the player came from. Stays near the screen's middle.</summary>
[RunOrder(60)] // after the camera has moved
public sealed class EnemyHUDMissTag : ScriptComponent
{
    const float LiftADegree = 0.02f; // metres for each degree of the view, so that the place stays visible at any zoom

    public UIGrid uiGridParent = null!;

    Vector3 trackingPos;
    float lifeTime;

    public void Show(Vector3 place, float seconds) => (trackingPos, lifeTime) = (place, seconds);

    protected override void OnLateFrame()
    {
        if (MarkerPlace.GameCamera is { } camera)
        {
            var place = MarkerPlace.Of(trackingPos + Vector3.UnitY * (camera.FieldOfView * LiftADegree), camera);
            place.Y += uiGridParent.RenderSize.Height / 2;
            var centre = MarkerPlace.Area * new Vector2(0.5f, -0.5f);
            var reach = MathF.Min(Vector2.Distance(place, centre), MarkerPlace.Area.Y / 4);
            Transform.MoveTo(centre + (place - centre).Normalised() * reach);
        }
        if ((lifeTime -= Time.Delta) <= 0)
            SceneObject.Destroy();
    }
}
