namespace VYRShareLib;

/// <summary>Requests more slots for saved locations, with an item.</summary>
[Message(11014, 217)]
public partial class CS_FreeTeleportSlotExtend : ActorPacket<CS_FreeTeleportSlotExtend>
{
    [Wire(1)] public eCommonResult result; // not used
    [Wire(2)] public int useItem_mId;
}
