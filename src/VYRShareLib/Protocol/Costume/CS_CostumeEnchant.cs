namespace VYRShareLib;

/// <summary>Requests to enchant a costume, which uses up another one.</summary>
[Message(3130, 334, Locks = true)]
public partial class CS_CostumeEnchant : ActorPacket<CS_CostumeEnchant>
{
    [Wire(1)] public int enchantItem_mId;
    [Wire(2)] public int materialItem_mId;
}
