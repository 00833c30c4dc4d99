using VYRShareLib;

namespace LocalServer;

/// <summary>A member's command to the guild.</summary>
public sealed record GuildCommand(Player Player, SavedGuild Guild, CS_GuildCommand Request)
{
    public Guilds Guilds => Player.Server.Guilds;
    public GuildMember Member => Guild.Member(Player.Id)!;
    public GuildMemberData Rights => Guild.RightsOf(Player);

    /// <summary>Whom on the roll the command names, if it is someone else.</summary>
    public GuildMember? Target => Request.targetCharGuId == Player.Id ? null : Guild.Entry(Request.targetCharGuId);

    /// <summary>Changes the guild's record, and tells the members.</summary>
    public eCommonResult Change(Action<Guild> change)
    {
        change(Guild.Record);
        Guilds.Update(Guild);
        return eCommonResult.Success;
    }
}
