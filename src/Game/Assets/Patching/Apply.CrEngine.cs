using System.Collections;

namespace Patch2;

public sealed partial class Apply
{
    /// <summary>
    /// Runs the applier's routines side by side, one step each per pass. An exception ends its routine and goes to the
    /// routine's handler.
    /// </summary>
    public sealed class CrEngine
    {
        readonly List<EngineCoroutine> running = [];

        /// <summary>The routine takes its first step in the next pass.</summary>
        /// <param name="tag">Identifies routines that can be ended together.</param>
        public EngineCoroutine StartCoroutine(IEnumerator steps, Action<Exception>? onException = null, int tag = 0)
        {
            var routine = new EngineCoroutine(steps, onException) { Tag = tag };
            running.Add(routine);
            return routine;
        }

        /// <summary>Ends all routines where they are; their "finally" blocks run.</summary>
        public void StopCoroutines()
        {
            foreach (var routine in running)
                routine.Stop();
        }

        /// <summary>Ends the routines with the tag in the same way.</summary>
        public void StopCoroutines(int tag) =>
            running.FindAll(routine => routine.Tag == tag).ForEach(static routine => routine.Stop());

        /// <summary>Lets the routines with the tag take no further step. "Finally" blocks run next pass.</summary>
        public void FinishCoroutines(int tag) =>
            running.FindAll(routine => routine.Tag == tag).ForEach(static routine => routine.SetFinished());

        /// <summary>Runs one pass. Routines started during it wait for the next one.</summary>
        public void Update()
        {
            var count = running.Count;
            for (var i = 0; i < count; i++)
                running[i].Advance();
            running.RemoveAll(static routine => routine.Finished);
        }
    }
}
