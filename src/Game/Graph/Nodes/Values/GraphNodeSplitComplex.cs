/*
 * Offers members of a transform, rigid body, collider or scene object as outputs. Each constructor
 * registers a getter for each member, and the wrapper calls it when the output is read, so there
 * is no stored copy that could go stale. Process merely hands the object on. These nodes add no
 * member inputs, so they write nothing, even if the mode setting is changed to Set.
 */
namespace Ulvar;

/// <summary>Provides the members of an object.</summary>
public abstract class GraphNodeSplitComplex<T>() : GraphNodeWrapper<T>(GraphNodeWrapperMode.Get)
    where T : EngineObject;

[GraphNode("Split/Transform")]
public sealed class GraphNodeSplitTransform : GraphNodeSplitComplex<Transform>
{
    public GraphNodeSplitTransform()
    {
        // The getters need no null check of their own: the wrapper calls them for a living object
        // and otherwise gives the default of the type.
        AddMemberOutput("PAR", "Parent", place => place.Parent, "Parent Transform");
        AddMemberOutput("CC", "Child Count", place => place.ChildCount);
        // Builds a new array at every read, so it is a snapshot: children added later don't appear
        // in an array already taken.
        AddMemberOutput("CL", "Children", place => place.Children.ToArray());
        AddMemberOutput("LP", "Local Position", place => place.LocalPosition);
        AddMemberOutput("LR", "Local Rotation", place => place.LocalRotation);
        AddMemberOutput("LE", "Local Euler", place => place.LocalEulerAngles);
        AddMemberOutput("LS", "Local Scale", place => place.LocalScale);
        AddMemberOutput("WP", "World Position", place => place.Position);
        AddMemberOutput("WR", "World Rotation", place => place.Rotation);
        AddMemberOutput("WE", "World Euler", place => place.EulerAngles);
        AddMemberOutput("WS", "World Scale", place => place.WorldScale);
    }
}

[GraphNode("Split/Rigidbody")]
public sealed class GraphNodeSplitRigidbody : GraphNodeSplitComplex<RigidBody>
{
    public GraphNodeSplitRigidbody()
    {
        // Position and rotation come from the transform of the body's object, while the members
        // below are the body's own.
        AddMemberOutput("POS", "Position", body => body.Transform.Position);
        AddMemberOutput("ROT", "Rotation", body => body.Transform.Rotation);
        AddMemberOutput("VEL", "Velocity", body => body.Velocity);
        AddMemberOutput("ANG", "Ang. Velocity", body => body.AngularVelocity, "Angular Velocity");
        // False is also what a missing or dead body gives, so a graph can't tell the two apart
        // from this output alone; likewise a mass of 0.
        AddMemberOutput("DTC", "Detect Collisions", body => body.DetectCollisions);
        AddMemberOutput("FZR", "Freeze Rotation", body => body.FreezeRotation);
        AddMemberOutput("KIN", "Is Kinematic", body => body.IsKinematic);
        AddMemberOutput("MAS", "Mass", body => body.Mass);
        AddMemberOutput("GRV", "Use Gravity", body => body.UseGravity);
    }
}

[GraphNode("Split/Collider")]
public sealed class GraphNodeSplitCollider : GraphNodeSplitComplex<Collider>
{
    public GraphNodeSplitCollider()
    {
        AddMemberOutput("ARB", "Rigidbody", collider => collider.Body, "Attached Rigidbody");
        AddMemberOutput("BOU", "Bounds", collider => collider.Bounds, "Bounding Volume Of Collider (World Space)");
        // The same holds here: false means a disabled collider or none at all.
        AddMemberOutput(
            "ENA",
            "Enabled",
            collider => collider.Enabled,
            "Enabled Colliders Will Collide With Other Colliders"
        );
        AddMemberOutput("ITR", "Is Trigger", collider => collider.IsTrigger, "Is This Collider a Trigger");
        // Added as a plain output, so unlike those above it has no getter and doesn't depend on
        // the collider.
        AddOutput<float>("COF", "Contact Offset"); // how far outside its shape a collider reports contacts: ours don't
    }
}

[GraphNode("Split/GameObject")]
public sealed class GraphNodeSplitGameObject : GraphNodeSplitComplex<SceneObject>
{
    public GraphNodeSplitGameObject()
    {
        // The transform can be connected to a node that splits or sets transforms, which gives
        // access to the members not offered here.
        AddMemberOutput("TRN", "Transform", owner => owner.Transform);
        AddMemberOutput("ACH", "Active In Hierarchy", owner => owner.ActiveInHierarchy);
        AddMemberOutput("ACS", "Active Self", owner => owner.Active, "Local Active State");
    }
}
