namespace VYRShareLib;

/// <summary>Requests to go to another character, or to the party's dungeon.</summary>
[Message(15500, 179)]
public partial class CS_FollowMove : ActorPacket<CS_FollowMove>
{
    [Wire(1)] public string? followUserName;
    [Wire(2)] public eFollowType followType;
    [Wire(3)] public int followId; // id of the PK record, for a revenge
}
