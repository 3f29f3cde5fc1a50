/// <summary>What one of the side window's inner tabs shows. Its object is active only while it is looked at.</summary>
public class SubPageBase : ScriptComponent
{
    /// <summary>How many things wait there that the player hasn't seen.</summary>
    public virtual int Unseen => 0;

    /// <summary>What a tutorial that has led the player here points at.</summary>
    public virtual UIElement? NextStep => null;

    /// <summary>Runs in every frame with the strip, even while the window is closed, to ask for news.</summary>
    public virtual void Watch() { }

    /// <summary>Runs when the window opens, on whichever page.</summary>
    public virtual void Populate() { }

    /// <summary>Runs when the player turns to this page.</summary>
    public virtual void OnGainFocus() { }

    public virtual void OnLoseFocus() { }

    /// <summary>Runs when the window has closed.</summary>
    public virtual void CleanUp() { }
}
