namespace Vaskel;

/// <summary>An argument of <see cref="SceneObject.SendMessage"/> that adapts to the method's parameter.</summary>
public interface IMessage
{
    object? As(Type wanted);
}
