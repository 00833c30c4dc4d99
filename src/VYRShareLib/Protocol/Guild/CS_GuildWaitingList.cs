namespace VYRShareLib;

/// <summary>Requests the guilds that the character applied to or was invited by. No client sends it.</summary>
[Message(3920, 256)]
public partial class CS_GuildWaitingList : ActorPacket<CS_GuildWaitingList>;
