namespace VYRShareLib;

/// <summary>Asks where the members of party and guild are.</summary>
[Message(4061, 617)]
public partial class CS_Zone_CommunityMember_List : ZonePacket<CS_Zone_CommunityMember_List>;
