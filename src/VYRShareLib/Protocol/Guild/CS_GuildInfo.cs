namespace VYRShareLib;

/// <summary>Requests a guild by its name.</summary>
[Message(3914, 252)]
public partial class CS_GuildInfo : ActorPacket<CS_GuildInfo>
{
    [Wire(1)] public string? guildName;
}
