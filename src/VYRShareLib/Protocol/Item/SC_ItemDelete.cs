namespace VYRShareLib;

/// <summary>Items are gone; the result tells why.</summary>
[Message(3059, 300)]
public partial class SC_ItemDelete : IPacket
{
    [Wire(1)] public List<ItemmIdCountPair> updateItems = []; // counts are what went
    [Wire(2)] public eCommonResult result;
}
