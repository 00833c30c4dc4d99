/*
 * Answers raid queries with fixed results: no zone counts as a guild raid zone, and
 * GetGuildRaidInfo returns null for every id, so callers need a null check. Installing and
 * uninstalling change nothing.
 */
namespace VYRClient;

/// <summary>The raids of the player's guild.</summary>
public partial class GuildRaidManager : iContents
{
    public static GuildRaidManager instance => ContentsManager.Get<GuildRaidManager>(eContentsType.GuildRaid)!;

    public static bool IsGuildRaidZoneCurrentZone() => false;

    public override void OnInstall() { }
    public override void OnUninstall() { }

    public partial class GuildRaidInfo { public string raidMonsterName = ""; public bool isClear; } // TODO(Dungeon)
    public bool IsGuildRaidZone(int zoneId) => false; // TODO(Dungeon)
    public GuildRaidInfo? GetGuildRaidInfo(int zoneId) => null; // TODO(Dungeon)
}
