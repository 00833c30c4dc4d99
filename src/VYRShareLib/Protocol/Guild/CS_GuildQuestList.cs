namespace VYRShareLib;

/// <summary>Asks for the guild's quests.</summary>
[Message(3940, 263)]
public partial class CS_GuildQuestList : ActorPacket<CS_GuildQuestList>;
