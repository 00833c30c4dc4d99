namespace VYRShareLib;

/// <summary>The player's own character as it spawns in the zone.</summary>
[Message(4007, 585)]
public partial class SC_ZoneMySpawn : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public long charGuId;
    [Wire(3)] public Character character = new();
    [Wire(4)] public List<TargetItem> items = [];
    [Wire(6)] public eSpawnType spawnType;
    [Wire(7)] public TimeLimitZone timeLimit = new();
    [Wire(8)] public double remainSec; // seconds left in a party dungeon
    [Wire(9)] public DateTime endDate; // end of a guild raid
    [Wire(10)] public DateTime guildSecessionDate;
}
