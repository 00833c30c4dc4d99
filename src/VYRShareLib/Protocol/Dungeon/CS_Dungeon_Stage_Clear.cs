namespace VYRShareLib;

/// <summary>Reports that the player cleared a scripted stage of the dungeon.</summary>
[Message(8210, 195)]
public partial class CS_Dungeon_Stage_Clear : ActorPacket<CS_Dungeon_Stage_Clear>;
