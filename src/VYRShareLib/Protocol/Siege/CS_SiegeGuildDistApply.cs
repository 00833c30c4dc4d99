namespace VYRShareLib;

/// <summary>Requests to distribute the guild's part of a castle's tax among its members.</summary>
[Message(11068, 484)]
public partial class CS_SiegeGuildDistApply : ActorPacket<CS_SiegeGuildDistApply>
{
    [Wire(1)] public long guildId;
    [Wire(2)] public eSiegeDistType distType;
}
