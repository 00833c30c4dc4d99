namespace VYRShareLib;

/// <summary>Another guild's reply to the request for an alliance.</summary>
[Message(3907, 245)]
public partial class SC_GuildAllinceAck : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public string? ackMasterName;
    [Wire(4)] public GuildRelation ackGuildRelation = new();
}
