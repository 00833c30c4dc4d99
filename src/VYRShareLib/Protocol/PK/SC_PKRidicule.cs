namespace VYRShareLib;

/// <summary>The record of a kill after the victim was ridiculed.</summary>
[Message(11105, 163)]
public partial class SC_PKRidicule : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public PKRecord ridiculeRecord = new();
}
