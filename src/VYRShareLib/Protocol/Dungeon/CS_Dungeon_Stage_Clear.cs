namespace VYRShareLib;

/// <summary>A scripted stage of the dungeon is done.</summary>
[Message(8210, 195)]
public partial class CS_Dungeon_Stage_Clear : ActorPacket<CS_Dungeon_Stage_Clear>;
