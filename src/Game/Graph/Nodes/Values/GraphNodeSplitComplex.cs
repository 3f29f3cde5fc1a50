namespace Ulvar;

/// <summary>Offers the members of an object.</summary>
public abstract class GraphNodeSplitComplex<T>() : GraphNodeWrapper<T>(GraphNodeWrapperMode.Get)
    where T : EngineObject;

public sealed class GraphNodeSplitTransform : GraphNodeSplitComplex<Transform>
{
    public GraphNodeSplitTransform()
    {
        AddMemberOutput("PAR", place => place.Parent);
        AddMemberOutput("CC", place => place.ChildCount);
        AddMemberOutput("CL", place => place.Children.ToArray());
        AddMemberOutput("LP", place => place.LocalPosition);
        AddMemberOutput("LR", place => place.LocalRotation);
        AddMemberOutput("LE", place => place.LocalEulerAngles);
        AddMemberOutput("LS", place => place.LocalScale);
        AddMemberOutput("WP", place => place.Position);
        AddMemberOutput("WR", place => place.Rotation);
        AddMemberOutput("WE", place => place.EulerAngles);
        AddMemberOutput("WS", place => place.WorldScale);
    }
}

public sealed class GraphNodeSplitRigidbody : GraphNodeSplitComplex<RigidBody>
{
    public GraphNodeSplitRigidbody()
    {
        AddMemberOutput("POS", body => body.Transform.Position);
        AddMemberOutput("ROT", body => body.Transform.Rotation);
        AddMemberOutput("VEL", body => body.Velocity);
        AddMemberOutput("ANG", body => body.AngularVelocity);
        AddMemberOutput("DTC", body => body.DetectCollisions);
        AddMemberOutput("FZR", body => body.FreezeRotation);
        AddMemberOutput("KIN", body => body.IsKinematic);
        AddMemberOutput("MAS", body => body.Mass);
        AddMemberOutput("GRV", body => body.UseGravity);
    }
}

public sealed class GraphNodeSplitCollider : GraphNodeSplitComplex<Collider>
{
    public GraphNodeSplitCollider()
    {
        AddMemberOutput("ARB", collider => collider.Body);
        AddMemberOutput("BOU", collider => collider.Bounds);
        AddMemberOutput("ENA", collider => collider.Enabled);
        AddMemberOutput("ITR", collider => collider.IsTrigger);
        AddOutput<float>("COF"); // how far outside its shape a collider begins to touch: ours don't
    }
}

public sealed class GraphNodeSplitGameObject : GraphNodeSplitComplex<SceneObject>
{
    public GraphNodeSplitGameObject()
    {
        AddMemberOutput("TRN", owner => owner.Transform);
        AddMemberOutput("ACH", owner => owner.ActiveInHierarchy);
        AddMemberOutput("ACS", owner => owner.Active);
    }
}
