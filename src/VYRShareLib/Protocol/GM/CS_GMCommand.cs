namespace VYRShareLib;

/// <summary>A command of a game master. What the values mean depends on the command.</summary>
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
