namespace VYRShareLib;

/// <summary>Requests a game master's command. The command decides what the values mean.</summary>
[Message(9000, 181)]
public partial class CS_GMCommand : ActorPacket<CS_GMCommand>
{
    [Wire(1)] public eGMCmdType command;
    [Wire(2)] public long value;
    [Wire(3)] public long value2;
    [Wire(4)] public long value3;
    [Wire(5)] public long value4;
    [Wire(6)] public VYRVector position;
    [Wire(7)] public string? stringValue;
}
