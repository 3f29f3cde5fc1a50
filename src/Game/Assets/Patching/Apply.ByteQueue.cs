namespace Patch2;

public sealed partial class Apply
{
    /// <summary>Bytes passing from one step of the work to the next: added at the head, taken from the tail.</summary>
    public sealed class ByteQueue(int length)
    {
        readonly byte[] buf = new byte[length];
        int head,
            tail;

        public int QueuedLength => head - tail;

        public bool IsQueueEmpty => head == tail;

        /// <summary>How many bytes can be added.</summary>
        public int Room => buf.Length - QueuedLength;

        public ReadOnlySpan<byte> Queued => buf.AsSpan(tail, QueuedLength);

        /// <summary>Where to write the bytes that <see cref="Enqueue(int)"/> then adds.</summary>
        public Span<byte> Free => buf.AsSpan(head);

        public void Enqueue(int length) => head += length;

        public void Enqueue(ReadOnlySpan<byte> bytes)
        {
            if (bytes.Length > buf.Length - head)
            {
                Queued.CopyTo(buf);
                (head, tail) = (QueuedLength, 0);
            }
            bytes.CopyTo(Free);
            Enqueue(bytes.Length);
        }

        public void Dequeue(int length)
        {
            tail += length;
            if (IsQueueEmpty)
                head = tail = 0;
        }
    }
}
