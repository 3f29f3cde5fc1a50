using System.Collections;

namespace Patch2;

public sealed partial class Apply
{
    /// <summary>
    /// Runs the applier's routines side by side, one step each in a pass. An error in one ends it, and reaches whoever asked
    /// to hear of it.
    /// </summary>
    public sealed class CrEngine
    {
        readonly List<EngineCoroutine> running = [];

        /// <summary>The routine takes its first step in the next pass.</summary>
        /// <param name="tag">By which it can be ended together with others.</param>
        public EngineCoroutine StartCoroutine(IEnumerator steps, Action<Exception>? onException = null, int tag = 0)
        {
            var routine = new EngineCoroutine(steps, onException) { Tag = tag };
            running.Add(routine);
            return routine;
        }

        /// <summary>Ends all routines where they stand; their "finally" blocks run.</summary>
        public void StopCoroutines()
        {
            foreach (var routine in running)
                routine.Stop();
        }

        /// <summary>Ends those with the tag in the same way.</summary>
        public void StopCoroutines(int tag) =>
            running.FindAll(routine => routine.Tag == tag).ForEach(static routine => routine.Stop());

        /// <summary>Has those with the tag take no further step. Their "finally" blocks run in the next pass.</summary>
        public void FinishCoroutines(int tag) =>
            running.FindAll(routine => routine.Tag == tag).ForEach(static routine => routine.SetFinished());

        /// <summary>One pass. Routines that start meanwhile wait for the next one.</summary>
        public void Update()
        {
            var count = running.Count;
            for (var i = 0; i < count; i++)
                running[i].Advance();
            running.RemoveAll(static routine => routine.Finished);
        }
    }
}
