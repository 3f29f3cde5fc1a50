/// <summary>A code for moving a profile to another device.</summary>
public sealed class MetaTransferCode
{
    public string Code = "";
    public ServerTime? ValidTill;
}
