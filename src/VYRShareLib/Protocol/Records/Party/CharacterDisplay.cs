/*
 * Holds the identity, health, level and position of one party member; Party keeps a list of these
 * records.
 */
namespace VYRShareLib;

/// <summary>A party member, as the other members see it.</summary>
[WireRecord(24)]
public partial class CharacterDisplay
{
    /// <summary>
    /// The only member here without a Wire number; the numbers start at 2.
    /// </summary>
    public int partyMemberIdx;
    [Wire(2)] public int characterId;
    [Wire(3)] public long charGuId;
    [Wire(4)] public string? name;
    [Wire(5)] public int currentHP { get; set; }
    [Wire(6)] public short level { get; set; }
    [Wire(7)] public int zoneId { get; set; }
    [Wire(8)] public int maxHP { get; set; }
    [Wire(10)] public VYRVector pos;
}
