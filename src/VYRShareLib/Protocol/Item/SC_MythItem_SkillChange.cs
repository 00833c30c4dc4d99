namespace VYRShareLib;

/// <summary>The myth-grade item with its new skill.</summary>
[Message(3461, 333, Releases = 3460)]
public partial class SC_MythItem_SkillChange : IPacket
{
    [Wire(1)] public int result; // an eCommonResult, but undeclared numbers pass too
    [Wire(2)] public Item item = new();
}
