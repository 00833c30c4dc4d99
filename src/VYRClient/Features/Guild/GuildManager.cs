using VYRShareLib;

namespace VYRClient;

/// <summary>The player's guild.</summary>
public partial class GuildManager : iContents
{
    public static GuildManager instance => ContentsManager.Get<GuildManager>(eContentsType.Guild)!;

    /// <summary>Forgets what belongs to another character.</summary>
    public void Init() { }

    public override void OnInstall() { }
    public override void OnUninstall() { }

    public Guild? MyGuild => null; // TODO(Guild)
    public HashSet<long>? dynamicAllianceGuildIDs => null; // TODO(Guild)
    public bool IsAllianceGuild(long guildId) => false; // TODO(Guild)
    public bool IsHostileGuild(long guildId) => false; // TODO(Guild)
    public void CheckAndShowGuildSecessionMessage_Chat() { } // TODO(Guild)
    public bool IsReceiveGuildInfo() => false; // TODO(Guild)
    public bool IsJoinedGuild() => false; // TODO(Guild)
    public bool IsCanUpdateList() => false; // TODO(Guild)
    public bool IsHaveGuildMemberList() => false; // TODO(Guild)
    public bool IsHaveGuildInvitationAuthority() => false; // TODO(Guild)
    public bool IsMoveToMemberCoolTime() => false; // TODO(Guild)
    public void SetGuildMemberLoggin(string? name, bool isLoggedIn) { } // TODO(Guild)
}
