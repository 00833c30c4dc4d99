namespace VYRShareLib;

/// <summary>Asks for the guilds that the character waits for.</summary>
[Message(3920, 256)]
public partial class CS_GuildWaitingList : ActorPacket<CS_GuildWaitingList>;
