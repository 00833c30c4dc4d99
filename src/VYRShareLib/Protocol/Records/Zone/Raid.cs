/*
 * Describes one raid by its kind, zone and phase, together with its open and clear times and its
 * progress.
 */
namespace VYRShareLib;

/// <summary>The state of a raid.</summary>
[WireRecord(80)]
public partial class Raid
{
    [Wire(1)] public virtual int raidId { get; set; }
    /// <summary>
    /// Like raidPhase, this holds the enum as a short, so values must fit 16 bits and be cast when
    /// read.
    /// </summary>
    [Wire(2)] public virtual short raidType { get; set; } // an eRaidType
    [Wire(3)] public virtual int zoneId { get; set; }
    [Wire(4)] public virtual short raidPhase { get; set; } // an eRaidPhase
    [Wire(5)] public virtual DateTime openTime { get; set; }
    [Wire(6)] public virtual DateTime clearTime { get; set; }
    [Wire(7)] public virtual int enterCount { get; set; }
    [Wire(8)] public virtual short processValue { get; set; }
}
