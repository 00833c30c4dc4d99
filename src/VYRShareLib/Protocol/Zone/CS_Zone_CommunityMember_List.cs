namespace VYRShareLib;

/// <summary>Requests the positions of party and guild members.</summary>
[Message(4061, 617)]
public partial class CS_Zone_CommunityMember_List : ZonePacket<CS_Zone_CommunityMember_List>;
