namespace VYRShareLib;

/// <summary>Asks for the character's achievements.</summary>
[Message(7200, 106)]
public partial class CS_AchievementInfo : ActorPacket<CS_AchievementInfo>;
