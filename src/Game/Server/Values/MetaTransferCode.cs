/// <summary>A code that takes a profile to another device.</summary>
public sealed class MetaTransferCode
{
    public string Code = "";
    public ServerTime? ValidTill;
}
