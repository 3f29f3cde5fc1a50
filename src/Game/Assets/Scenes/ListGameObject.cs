/// <summary>A group of objects, as scenes store it.</summary>
public sealed class ListGameObject
{
    public List<SceneObject> list = [];

    public ListGameObject() { }

    public ListGameObject(IEnumerable<SceneObject> list) => this.list = [.. list];

    public List<SceneObject>.Enumerator GetEnumerator() => list.GetEnumerator();
}
