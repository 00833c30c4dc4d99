using LocalServer;
using VYRShareLib;

namespace Showcase;

public sealed partial class Stage
{
    /// <summary>The hero's guild as the server knows it.</summary>
    public SavedGuild Guild => Server.Guilds.Of(Player) ?? throw new InvalidOperationException("The hero is in no guild");

    /// <summary>Founds the guilds of the bots, also if the bots are switched off.</summary>
    [Step("old guilds")]
    public void BotGuilds() => Run(() => LocalServer.BotGuilds.CreateGuilds(Server, ServerGroupId));

    /// <summary>Makes the hero the master of a new guild.</summary>
    [Step("guild")]
    public SavedGuild FoundGuild(string name, int level = 1) => Run(() =>
    {
        var guild = Server.Guilds.CreateGuild(Player.Character, name, emblemId: 1);
        Server.Guilds.Contribute(guild, guild.Roster[0], ServerTables.All.loaderGuild.GetAccumContribute(level));
        Player.Send(new SC_GuildMemberList { guild = Server.Guilds.Describe(guild), memberList = Server.Guilds.DescribeRoster(guild) });
        return guild;
    });

    /// <summary>Adds the hero to one of the bots' guilds, or changes the hero's position there.</summary>
    [Step("join guild")]
    public void JoinGuild(string name, int position = (int)eGuildMemberPosition.Member) =>
        Run(() => Server.Guilds.Enrol(BotGuild(name), Player.Character, (eGuildMemberPosition)position));

    /// <summary>Adds a bot to the hero's guild. Position 2 is a vice master, 4 an officer, 5 a member, 6 an applicant, 7 invited.</summary>
    [Step("guild mate")]
    public BotPlayer GuildMate(string name, int position = (int)eGuildMemberPosition.Member, int characterId = 1, short level = 12)
    {
        var mate = Bot(name, characterId, level);
        Run(() => Server.Guilds.Enrol(Guild, mate.Player.Character, (eGuildMemberPosition)position));
        return mate;
    }

    /// <summary>Makes the master of a bots' guild send a <see cref="CS_GuildCommand"/> about the hero and the hero's guild, such as an invitation.</summary>
    public void GuildMasterOrders(string guildName, eGuildCommand command) => Run(() => Server.GuildBots.Wake(BotGuild(guildName).Record.masterCharGuId)!.SendRequest(
        new CS_GuildCommand { command = command, targetCharName = Player.Name, targetCharGuId = Player.Id, arg2 = Server.Guilds.Of(Player)?.Id ?? 0 }));

    [Step("guild invites")]
    public void GuildInvites(string guildName) => GuildMasterOrders(guildName, eGuildCommand.Invite);

    [Step("guild asks alliance")]
    public void GuildAsksAlliance(string guildName) => GuildMasterOrders(guildName, eGuildCommand.GuildRelationAllianceReq);

    [Step("guild quest")]
    public void AdvanceGuildQuest(int questId, long count) =>
        Run(() => GuildQuests.Advance(Server.Guilds, Guild, ServerTables.All.loaderGuild.GetGuildQuestData(questId)!, count));

    [Step("guild allies with")]
    public void AllyWith(string guildName) => Run(() => Server.GuildRelations.Ally(Guild, BotGuild(guildName)));

    /// <summary>Updates the rankings at once, instead of after five minutes.</summary>
    [Step("count rankings")]
    public void CountRankings() => Run(Server.Rankings.Renew);

    SavedGuild BotGuild(string name)
    {
        LocalServer.BotGuilds.CreateGuilds(Server, ServerGroupId);
        return Server.Guilds.Find(ServerGroupId, name) ?? throw new ArgumentException($"There is no guild {name}");
    }
}
