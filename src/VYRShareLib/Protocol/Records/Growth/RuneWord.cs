/*
 * Holds a character's runes in four separate wire fields instead of a list, beside one status and
 * two refresh times for the record.
 */
namespace VYRShareLib;

/// <summary>The four runes of a character.</summary>
[WireRecord(82)]
public partial class RuneWord
{
    [Wire(1)] public virtual int rune1 { get; set; }
    [Wire(2)] public virtual int rune2 { get; set; }
    [Wire(3)] public virtual int rune3 { get; set; }
    [Wire(4)] public virtual int rune4 { get; set; }
    [Wire(5)] public virtual int status { get; set; }
    [Wire(6)] public virtual DateTime lotRefreshed { get; set; }
    [Wire(7)] public virtual DateTime runeRefreshed { get; set; }
}
