/*
 * Accepts guild and raid notifications without acting on them: each handler has an empty body, so
 * a call changes no state, whatever guild or zone id is passed.
 */
using VYRShareLib;

namespace VYRClient;

public partial class GuildRaidManager
{
    public void OnSetMyGuild() { } // TODO(Dungeon)
    public void OnLeaveGuild() { } // TODO(Dungeon)
    public void OnJoinToGuild() { } // TODO(Dungeon)
    public void OnCharacterCommunityInfo() { } // TODO(Dungeon)
    public void OnGuildRaidOpen(Guild guild) { } // TODO(Dungeon)
    public void OnGuildRaidFail(int raidZoneId, Guild guild) { } // TODO(Dungeon)
    public void OnGuildRaidComplete(int raidZoneId, Guild guild) { } // TODO(Dungeon)
    public void OnResetGuildRaid(Guild guild) { } // TODO(Dungeon)
}
