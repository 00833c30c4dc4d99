namespace VYRShareLib;

/// <summary>Requests the player's own guild with all members.</summary>
[Message(3916, 254)]
public partial class CS_GuildMemberList : ZonePacket<CS_GuildMemberList>;
