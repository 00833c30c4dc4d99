namespace VYRShareLib;

/// <summary>Requests the quests of the player's guild.</summary>
[Message(3940, 263)]
public partial class CS_GuildQuestList : ActorPacket<CS_GuildQuestList>;
