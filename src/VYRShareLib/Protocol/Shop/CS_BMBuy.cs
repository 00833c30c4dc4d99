namespace VYRShareLib;

/// <summary>Requests to buy a product of the cash shop.</summary>
[Message(3072, 295, Locks = true)]
public partial class CS_BMBuy : ActorPacket<CS_BMBuy>
{
    [Wire(1)] public int type;
    [Wire(2)] public int bmId;
    [Wire(3)] public int count;
    [Wire(4)] public ItemIdCountPair buyItem = new();
    [Wire(5)] public bool isTutorial;
}
