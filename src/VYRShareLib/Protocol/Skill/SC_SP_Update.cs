namespace VYRShareLib;

/// <summary>Skill points that the character gained.</summary>
[Message(3068, 119)]
public partial class SC_SP_Update : IPacket
{
    [Wire(1)] public int gainSP;
    [Wire(2)] public int totalSP;
}
