namespace VYRShareLib;

/// <summary>Whether the guild's part of the tax was distributed.</summary>
[Message(11069, 485)]
public partial class SC_SiegeGuildDistApply : IPacket
{
    [Wire(1)] public eCommonResult result;
}
