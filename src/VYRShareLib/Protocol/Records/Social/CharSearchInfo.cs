/*
 * Carries one hit of a name search as plain data: the name, two ids and the level.
 */
namespace VYRShareLib;

/// <summary>A character found by its name.</summary>
[WireRecord(29)]
public partial class CharSearchInfo
{
    [Wire(1)] public string? charName { get; set; }
    [Wire(2)] public long charGuId { get; set; }
    [Wire(3)] public int characterId { get; set; }
    [Wire(4)] public short level { get; set; }
}
