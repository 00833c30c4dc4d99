namespace VYRShareLib;

/// <summary>A new guild, party or emblem of the player's own character.</summary>
[Message(4040, 603)]
public partial class SC_ChangeEquip : IPacket
{
    [Wire(1)] public long equipId;
    [Wire(2)] public eEquipSlot equipType;
}
