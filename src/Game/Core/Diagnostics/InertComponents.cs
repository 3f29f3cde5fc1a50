// Components that content may contain but that do nothing in this game, which has neither a remote debugger nor a
// headset. They exist so that such content loads.

namespace Ulvar
{
    public sealed class RemoteDebugServer : MonoSingleton<RemoteDebugServer>;
}

namespace Ulvar.VR
{
    public sealed class VRCameraFOV : ScriptComponent;

    public sealed class VRController : ScriptComponent;

    public sealed class VRControllerModelDaydream : ScriptComponent;

    public sealed class VRControllerPointer : ScriptComponent;

    public sealed class VRModifier : ScriptComponent;

    public sealed class VRRenderTexture : ScriptComponent;
}
