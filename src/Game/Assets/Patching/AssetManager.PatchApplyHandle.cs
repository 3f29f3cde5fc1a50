public sealed partial class AssetManager
{
    /// <summary>Waits for the update of a session's pack, and can abort it.</summary>
    public sealed class PatchApplyHandle(string packID) : UlvarYieldInstruction($"UpdateSessionContent {packID}")
    {
        ApplySession? applySession;

        public bool isError { get; private set; }

        public void SetError() => isError = true;

        public void BindApplySession(ApplySession session) => applySession = session;

        /// <summary>Does nothing once the update has ended.</summary>
        public void AbortPatchApply()
        {
            if (keepWaiting)
                applySession?.Abort();
        }
    }
}
