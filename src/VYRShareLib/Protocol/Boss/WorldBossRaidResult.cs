namespace VYRShareLib;

/// <summary>What one character did in the raid on the world boss.</summary>
[WireRecord(573)]
public partial class WorldBossRaidResult
{
    [Wire(1)] public string? charName;
    [Wire(2)] public int charId;
    [Wire(3)] public string? guildName;
    [Wire(4)] public int guildEmblem;
    [Wire(5)] public short level;
    [Wire(6)] public int totalPoint;
    [Wire(7)] public int deathCount;
    [Wire(8)] public short rank;
    [Wire(9)] public int zId;
}
