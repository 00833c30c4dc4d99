namespace VYRShareLib;

/// <summary>Requests to distribute a castle's tax among the allied guilds.</summary>
[Message(11070, 486)]
public partial class CS_SiegeGuildAllianceDistApply : ActorPacket<CS_SiegeGuildAllianceDistApply>
{
    [Wire(1)] public long guildId;
    [Wire(2)] public eSiegeDistType eType;
}
