/*
 * Passes the party from a community info packet on to UpdateMyParty, or null if its partyId is not
 * above 0.
 */
using VYRShareLib;

namespace VYRClient;

public partial class GuildManager
{
    public Dictionary<string, GuildMember> MyGuildMemberList => []; // TODO(Guild)
    public bool IsMyGuildMember(string? charName) => false; // TODO(Guild)
}

public partial class ZonePacketHandler
{
    [Packet(6017, typeof(SC_Character_CommunityInfo))] // TODO(Guild)
    public void Process_SC_CHARACTER_COMMUNITYINFO(IPacket packet) => UpdateMyParty(((SC_Character_CommunityInfo)packet).party is { partyId: > 0 } party ? party : null);
}
