/// <summary>The puppet of a game character, inactive until he dies.</summary>
public sealed class RagdollPuppet_Game : Puppet
{
    public SceneObject? ownerObject; // holds the ragdoll

    public void ActivatePuppet(bool active)
    {
        if (!ownerObject.Alive())
            return;
        ownerObject.Active = active;
        Mode = PuppetMode.Disabled;
    }
}
