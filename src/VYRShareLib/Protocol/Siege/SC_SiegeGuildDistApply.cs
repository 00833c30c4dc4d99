namespace VYRShareLib;

/// <summary>Whether the guild's part was shared.</summary>
[Message(11069, 485)]
public partial class SC_SiegeGuildDistApply : IPacket
{
    [Wire(1)] public eCommonResult result;
}
