namespace VYRShareLib;

/// <summary>What the character lost and could buy back.</summary>
[Message(3029, 314, Releases = 3028)]
public partial class SC_ItemRestore_List : IPacket
{
    [Wire(1)] public List<Item> pkDropItemList = [];
}
