namespace VYRShareLib;

/// <summary>What tells of an item's reforging: its step, and ten rows of the reforge table, 0 for an empty slot.</summary>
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
