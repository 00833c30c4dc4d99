namespace VYRShareLib;

/// <summary>A record with an item's reforge level and ten reforge slots. A slot holds a row of the reforge table, or 0.</summary>
public interface IReforged
{
    int reforgeEnchant { get; set; }
    int reforgeId1 { get; set; }
    int reforgeId2 { get; set; }
    int reforgeId3 { get; set; }
    int reforgeId4 { get; set; }
    int reforgeId5 { get; set; }
    int reforgeId6 { get; set; }
    int reforgeId7 { get; set; }
    int reforgeId8 { get; set; }
    int reforgeId9 { get; set; }
    int reforgeId10 { get; set; }
}
