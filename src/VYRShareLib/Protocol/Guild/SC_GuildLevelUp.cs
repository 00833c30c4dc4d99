namespace VYRShareLib;

/// <summary>The guild reached a new level.</summary>
[Message(3926, 259)]
public partial class SC_GuildLevelUp : IPacket
{
    [Wire(1)] public Guild guild = new();
}
