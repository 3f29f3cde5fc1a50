using System.Collections;

namespace Patch2;

public sealed partial class Apply
{
    /// <summary>
    /// A routine of a <see cref="CrEngine"/>. It yields null to continue in the next pass, or else what to wait for:
    /// another routine, an operation of the engine, or steps to run first.
    /// </summary>
    public sealed class EngineCoroutine
    {
        readonly Stack<IEnumerator> steps = new();
        readonly Action<Exception>? onException;
        EngineCoroutine? yieldCoroutine;
        CustomYieldInstruction? yieldOperation;
        bool stepping;

        internal EngineCoroutine(IEnumerator steps, Action<Exception>? onException)
        {
            this.steps.Push(steps);
            this.onException = onException;
        }

        public bool Finished { get; private set; }

        /// <summary>The exception that ended the routine; null if it finished or was stopped.</summary>
        public Exception? Exception { get; private set; }

        internal int Tag { get; init; }

        /// <summary>The routine takes no further step, and is removed in the next pass.</summary>
        public void SetFinished() => Finished = true;

        public void Stop()
        {
            Finished = true;
            if (!stepping)
                Release();
        }

        internal void Advance()
        {
            if (Finished)
                Release();
            if (Finished || yieldCoroutine is { Finished: false } || yieldOperation is { keepWaiting: true })
                return;
            (yieldCoroutine, yieldOperation) = (null, null);
            stepping = true;
            try
            {
                Step();
            }
            catch (Exception error)
            {
                Exception = error;
                Finished = true;
            }
            stepping = false;
            if (Finished)
                Release();
            if (Exception != null)
                onException?.Invoke(Exception);
        }

        void Step()
        {
            var current = steps.Peek();
            if (current.MoveNext())
            {
                WaitFor(current.Current);
                return;
            }
            steps.Pop();
            Finished |= steps.Count == 0;
        }

        void WaitFor(object? value)
        {
            switch (value)
            {
                case null or bool:
                    break;
                case EngineCoroutine other:
                    yieldCoroutine = other;
                    break;
                case CustomYieldInstruction operation:
                    yieldOperation = operation;
                    break;
                case IEnumerator nested:
                    steps.Push(nested);
                    break;
                default:
                    throw new ArgumentException($"{value.GetType().Name} is an unimplemented yield type");
            }
        }

        void Release()
        {
            while (steps.TryPop(out var unfinished))
                (unfinished as IDisposable)?.Dispose();
        }
    }
}
