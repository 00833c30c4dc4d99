/*
 * Holds plain values that Clear resets in place and Clone copies. Both name each property by hand,
 * so a new property has to be added to both, or Clear keeps its old value and Clone leaves it at
 * its default.
 */
namespace VYRShareLib;

/// <summary>One character's result in the raid on the world boss.</summary>
[WireRecord(573)]
public partial class WorldBossRaidResult
{
    [Wire(1)] public virtual string? charName { get; set; }
    [Wire(2)] public virtual int charId { get; set; }
    [Wire(3)] public virtual string? guildName { get; set; }
    [Wire(4)] public virtual int guildEmblem { get; set; }
    [Wire(5)] public virtual short level { get; set; }
    [Wire(6)] public virtual int totalPoint { get; set; }
    [Wire(7)] public virtual int deathCount { get; set; }
    [Wire(8)] public virtual short rank { get; set; }
    [Wire(9)] public virtual int zId { get; set; }

    [PublicAPI]
    public virtual void Clear()
    {
        // A cleared record has empty names, while a new one has null until they are set.
        charName = "";
        charId = 0;
        guildName = "";
        guildEmblem = 0;
        level = 0;
        totalPoint = 0;
        deathCount = 0;
        rank = 0;
        zId = 0;
    }

    /// <summary>
    /// The copy is independent, since strings are immutable and the rest are values.
    /// </summary>
    public virtual WorldBossRaidResult Clone() => new()
    {
        charName = charName,
        charId = charId,
        guildName = guildName,
        guildEmblem = guildEmblem,
        level = level,
        totalPoint = totalPoint,
        deathCount = deathCount,
        rank = rank,
        zId = zId,
    };
}
