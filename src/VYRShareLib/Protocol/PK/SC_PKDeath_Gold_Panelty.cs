namespace VYRShareLib;

/// <summary>The penalty for a player killer who was killed.</summary>
[Message(11107, 164)]
public partial class SC_PKDeath_Gold_Panelty : IPacket
{
    [Wire(1)] public long downGold;
    [Wire(2)] public int statusEffectId;
}
