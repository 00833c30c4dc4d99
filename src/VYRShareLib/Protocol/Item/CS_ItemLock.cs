namespace VYRShareLib;

/// <summary>Requests to lock an item, or to unlock a locked one.</summary>
[Message(3061, 308, Locks = true)]
public partial class CS_ItemLock : ActorPacket<CS_ItemLock>
{
    [Wire(1)] public int item_mId;
}
