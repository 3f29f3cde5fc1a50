// UNFINISHED: it fills no layout yet.
/// <summary>Presents one offer in a layout that has come from the server.</summary>
public partial class OfferController : ScriptComponent
{
    public enum ControllerType
    {
        Fullscreen,
        Panel, // in the store
        Button, // in the banner
        Offer, // on the story board
    }
}
