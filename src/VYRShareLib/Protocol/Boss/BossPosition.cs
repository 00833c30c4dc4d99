namespace VYRShareLib;

/// <summary>Position of a boss in its zone.</summary>
[WireRecord(145)]
public partial class BossPosition
{
    [Wire(1)] public int zId;
    [Wire(2)] public int charId;
    [Wire(3)] public VYRVector location;
    [Wire(4)] public int npcType;
    [Wire(5)] public byte parentAreaId;
}
