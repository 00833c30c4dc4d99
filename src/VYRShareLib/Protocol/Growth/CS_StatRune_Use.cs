namespace VYRShareLib;

/// <summary>Requests the next step of a stat rune group.</summary>
[Message(3650, 511)]
public partial class CS_StatRune_Use : ActorPacket<CS_StatRune_Use>
{
    [Wire(1)] public int statRuneGroupId;
    [Wire(2)] public int step;
}
