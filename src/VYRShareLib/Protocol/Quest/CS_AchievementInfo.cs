namespace VYRShareLib;

/// <summary>Requests the character's achievements and activity score.</summary>
[Message(7200, 106)]
public partial class CS_AchievementInfo : ActorPacket<CS_AchievementInfo>;
