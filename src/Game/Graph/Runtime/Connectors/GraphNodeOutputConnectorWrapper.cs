namespace Ulvar;

/// <summary>An output that keeps no value, but reads a member of an object each time.</summary>
public sealed class GraphNodeOutputConnectorWrapper<T>(GraphNode ownerNode, string referenceName, Func<T> read)
    : GraphNodeOutputConnector<T>(ownerNode, referenceName)
{
    bool isReading;

    public override T Value
    {
        get
        {
            if (isReading)
                return default!; // the object comes from this very output
            isReading = true;
            try
            {
                return read();
            }
            finally
            {
                isReading = false;
            }
        }
    }
}
