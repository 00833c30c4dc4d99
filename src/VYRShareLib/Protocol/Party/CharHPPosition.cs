namespace VYRShareLib;

/// <summary>HP and position of a party member.</summary>
[WireRecord(419)]
public partial class CharHPPosition
{
    [Wire(1)] public long charGuId;
    [Wire(2)] public int currentHP;
    [Wire(3)] public int maxHP;
    [Wire(4)] public VYRVector pos;
}
