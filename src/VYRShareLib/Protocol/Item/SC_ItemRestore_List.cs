namespace VYRShareLib;

/// <summary>The lost items that the character can buy back.</summary>
[Message(3029, 314, Releases = 3028)]
public partial class SC_ItemRestore_List : IPacket
{
    [Wire(1)] public List<Item> pkDropItemList = [];
}
