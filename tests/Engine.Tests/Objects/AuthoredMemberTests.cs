/*
 * Reads and writes members by the names that stored data uses for them. AuthoredMember.Named looks
 * a name up for a type, and the result gets or sets the value on an instance; an unknown name
 * gives null.
 */
namespace Vaskel.Tests;

public sealed class AuthoredMemberTests : IDisposable
{
    readonly Engine engine = new();

    public void Dispose() => engine.Dispose();

    sealed class Gate : ScriptComponent
    {
        /// <summary>
        /// Private, and the property of nearly the same name has no setter, so setting "turns" can
        /// succeed only through this field.
        /// </summary>
        int turns = 3;

        public int Turns => turns;
    }

    [Fact]
    public void Data_names_the_engines_properties_with_a_small_letter_and_the_games_fields_as_they_are()
    {
        var gate = new SceneObject("Gate").Add<Gate>();
        gate.Transform.LocalScale = new Vector3(2);

        Assert.Same(gate.Transform, AuthoredMember.Named(typeof(Gate), "transform")!.Get(gate));
        AuthoredMember.Named(typeof(Transform), "position")!.Set(gate.Transform, Vector3.UnitX);
        AuthoredMember.Named(typeof(Transform), "rotation")!.Set(gate.Transform, Rotation.About(Vector3.UnitY, 90));
        AuthoredMember.Named(typeof(Gate), "turns")!.Set(gate, 4);

        // The object has no parent, so its world position is its local one, and its own scale of 2
        // must not affect that.
        Assert.Equal(Vector3.UnitX, gate.Transform.LocalPosition);
        Assert.Equal(90, gate.Transform.EulerAngles.Y, 1e-3f);
        Assert.Equal(4, gate.Turns);
        Assert.Null(AuthoredMember.Named(typeof(Gate), "hinge"));
    }
}
