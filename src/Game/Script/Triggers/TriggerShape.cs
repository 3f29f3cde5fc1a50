/// <summary>Raises events when something enters its collider, stays in it and leaves.</summary>
public sealed class TriggerShape : Trigger
{
    protected override void OnTriggerEnter(Collider other)
    {
        Raise("OnShapeEnter");
        Raise("OnShapeEnter(Collider)", other);
    }

    protected override void OnTriggerStay(Collider other)
    {
        Raise("OnShapeStay");
        Raise("OnShapeStay(Collider)", other);
    }

    protected override void OnTriggerExit(Collider other)
    {
        Raise("OnShapeExit");
        Raise("OnShapeExit(Collider)", other);
    }
}
