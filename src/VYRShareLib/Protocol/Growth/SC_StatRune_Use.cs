namespace VYRShareLib;

/// <summary>A stat rune group with its new step.</summary>
[Message(3651, 512)]
public partial class SC_StatRune_Use : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public StatRune statRune = new();
}
