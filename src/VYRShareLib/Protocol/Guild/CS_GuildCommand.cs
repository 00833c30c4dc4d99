namespace VYRShareLib;

/// <summary>Requests an action for the guild. The command decides what the arguments mean.</summary>
[Message(3910, 246)]
public partial class CS_GuildCommand : ActorPacket<CS_GuildCommand>
{
    [Wire(1)] public eGuildCommand command;
    [Wire(2)] public string? targetCharName;
    [Wire(3)] public long targetCharGuId;
    [Wire(4)] public string? args;
    [Wire(5)] public int arg1;
    [Wire(6)] public long arg2;
    [Wire(7)] public List<ManorTaxDistribution> taxRateList = [];
}
