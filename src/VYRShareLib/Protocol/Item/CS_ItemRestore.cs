namespace VYRShareLib;

/// <summary>Requests to buy back items that the character lost when a player killed it.</summary>
[Message(3026, 276, Locks = true)]
public partial class CS_ItemRestore : ActorPacket<CS_ItemRestore>
{
    [Wire(1)] public List<TargetItem> itemList = [];
    [Wire(2)] public eCurrencyType currencyType;
    [Wire(3)] public int npczId;
}
