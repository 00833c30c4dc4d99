/*
 * Answers party dungeon queries with fixed values: no dungeon counts as open, and the
 * notifications about the party and its dungeon change nothing.
 */
namespace VYRClient;

public partial class DungeonManager
{
    public class PartyDungeonInfo { public bool IsAutoLeavePartyWhenDeadInPartyDungeon => false; } // TODO(Dungeon)
    public DateTime waitMatchTime { get; set; } // TODO(Dungeon)
    public bool IsPartyDungeonOpen() => false; // TODO(Dungeon)
    public bool IsPartyDungeonOpenByZoneID(int zoneID) => false; // TODO(Dungeon)
    /// <summary>
    /// Sets info to null and returns false in one expression, so callers take their branch for no
    /// open dungeon.
    /// </summary>
    public bool TryGetOpenedPartyDungeonInfo([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out PartyDungeonInfo? info) => (info = null) is not null; // TODO(Dungeon)
    public void OnPartyDungeonOpenByZoneID(int zoneID) { } // TODO(Dungeon)
    public void OnPartyDungeonClose() { } // TODO(Dungeon)
    public void OnUpdateMyParty() { } // TODO(Dungeon)
    public void OnLeaveParty() { } // TODO(Dungeon)
    public void OnPartyMemberZoneChanged() { } // TODO(Dungeon)
}
