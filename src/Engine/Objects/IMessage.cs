namespace Vaskel;

/// <summary>An argument of <see cref="SceneObject.SendMessage"/> that suits itself to what the called method takes.</summary>
public interface IMessage
{
    object? As(Type wanted);
}
