namespace VYRShareLib;

/// <summary>Requests an action on an object of the zone, or on the player's mount.</summary>
[Message(3056, 114)]
public partial class CS_ObjectAction : ActorPacket<CS_ObjectAction>
{
    [Wire(1)] public eObjectType objectType;
    [Wire(2)] public int objectId; // zId of the object, or mId of the mount
    [Wire(3)] public eObjectActionType actionType;
    [Wire(4)] public int questId;
}
