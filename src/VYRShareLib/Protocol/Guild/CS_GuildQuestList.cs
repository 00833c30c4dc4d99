namespace VYRShareLib;

[Message(3940, 263)]
public partial class CS_GuildQuestList : ActorPacket<CS_GuildQuestList>;
