using VYRShareLib;

namespace LocalServer;

/// <summary>A guild that fights for a manor. The red team delivered the most goods.</summary>
public sealed record ManorTeam(SavedGuild Guild, bool IsRed)
{
    internal ManorScrambleGuild Describe(Guilds guilds, SavedManor manor) => new()
    {
        manorId = manor.Id,
        zoneId = manor.Row.zoneId,
        teamId = (short)(IsRed ? 1 : 0),
        manorTake = manor.Battle?.Holder == this,
        memberList = manor.Battle?.ScoresOf(this) ?? [],
        guildId = Guild.Id,
        guildName = Guild.Name,
        emblemId = Guild.Record.emblemId,
        guildMasterName = guilds.Describe(Guild).masterName,
        guildMasterCharGuId = Guild.Record.masterCharGuId,
    };
}
