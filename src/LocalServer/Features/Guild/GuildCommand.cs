using VYRShareLib;

namespace LocalServer;

/// <summary>A <see cref="CS_GuildCommand"/> together with the member who sent it and the guild.</summary>
public sealed record GuildCommand(Player Player, SavedGuild Guild, CS_GuildCommand Request)
{
    public Guilds Guilds => Player.Server.Guilds;
    public GuildMember Member => Guild.Member(Player.Id)!;
    public GuildMemberData Rights => Guild.RightsOf(Player);

    /// <summary>Roster entry of the command's target; null for the sender or a character outside the roster.</summary>
    public GuildMember? Target => Request.targetCharGuId == Player.Id ? null : Guild.Entry(Request.targetCharGuId);

    /// <summary>Changes the guild's record, saves it and sends it to the members.</summary>
    public eCommonResult Change(Action<Guild> change)
    {
        change(Guild.Record);
        Guilds.Update(Guild);
        return eCommonResult.Success;
    }
}
