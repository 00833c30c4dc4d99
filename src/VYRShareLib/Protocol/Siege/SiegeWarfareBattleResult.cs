/*
 * Holds one character's line of the score table that SC_SiegeWarfareResult carries in resultList;
 * Clear resets an instance in place, and Clone builds a separate one with the same scores.
 */
namespace VYRShareLib;

/// <summary>One character's result in a siege.</summary>
[WireRecord(498)]
public partial class SiegeWarfareBattleResult
{
    [Wire(1)] public virtual string? charName { get; set; }
    [Wire(2)] public virtual int charId { get; set; } // the character class
    [Wire(3)] public virtual string? guildName { get; set; }
    [Wire(4)] public virtual short level { get; set; }
    [Wire(5)] public virtual eSiegeTeamType teamType { get; set; }
    /// <summary>
    /// The Wire numbers jump from 5 to 10 here, so a member's position in the class does not give
    /// its number.
    /// </summary>
    [Wire(10)] public virtual int totalPoint { get; set; }
    [Wire(11)] public virtual int killCount { get; set; }
    [Wire(12)] public virtual int deathCount { get; set; }
    [Wire(13)] public virtual int crownKillCount { get; set; }
    [Wire(14)] public virtual short rank { get; set; }
    /// <summary>
    /// Has no Wire number, unlike the members above. Clear keeps its value, and in a copy from
    /// Clone it is 0.
    /// </summary>
    public long guildId;

    [PublicAPI]
    public virtual void Clear()
    {
        // Names become empty strings, whereas a new instance starts with null, so test for both.
        charName = "";
        charId = 0;
        guildName = "";
        level = 0;
        teamType = eSiegeTeamType.None;
        totalPoint = 0;
        killCount = 0;
        deathCount = 0;
        crownKillCount = 0;
        rank = 0;
    }

    public virtual SiegeWarfareBattleResult Clone() => new()
    {
        charName = charName,
        charId = charId,
        guildName = guildName,
        level = level,
        teamType = teamType,
        totalPoint = totalPoint,
        killCount = killCount,
        deathCount = deathCount,
        crownKillCount = crownKillCount,
        rank = rank,
    };
}
