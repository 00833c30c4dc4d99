/*
 * Holds one monster's settings for choosing a target, keeping its interval in whole milliseconds
 * and converting it on access.
 */
namespace VYRShareLib;

/// <summary>Weights and preferences by which a monster chooses its target.</summary>
[TableRecord]
public partial class TargetingPattern
{
    [Index(0)] public virtual int id { get; set; }
    [Index(1)] public virtual int majorWeight { get; set; }
    [Index(2)] public virtual int distanceWeight { get; set; }
    [Index(3)] public virtual int selection { get; set; }
    [Index(4)] public virtual int coolAggroCalc { get; set; } // milliseconds
    [Index(5)] public virtual ePreferType preferType { get; set; }
    [Index(6)] public virtual int preferValue { get; set; }

    /// <summary>
    /// The same interval in seconds, worked out at each read, so 1500 gives 1.5 and a changed
    /// coolAggroCalc shows at once.
    /// </summary>
    public float CoolAggroCalc => coolAggroCalc * 0.001f;

    /// <summary>Meaning of <see cref="preferValue"/>.</summary>
    public enum ePreferType
    {
        None = 0,
        StatType = 1,
        CreatureType = 2,
        Species = 3,
        ChracterId = 4,
        Grade = 5,
    }
}
