namespace VYRShareLib;

/// <summary>The costume after an attempt to enchant it, which may have failed.</summary>
[Message(3131, 335, Releases = 3130)]
public partial class SC_CostumeEnchant : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int enchantItem_mId;
    [Wire(3)] public int materialItem_mId;
    [Wire(4)] public int resultItemId;
}
