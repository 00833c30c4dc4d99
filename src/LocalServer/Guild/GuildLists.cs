/*
 * Answers clients' requests for guild lists, searches and details, and supplies guild data for
 * other messages. Register ties four requests to handlers that run for players in a zone. Lists
 * and searches shrink each guild to a Summary, while the detailed answers carry the full
 * description, cut down for outsiders. Listing also finds a guild where the player has only
 * applied or been invited, and Member returning null tells that state from real membership.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>What a client may ask about guilds.</summary>
static class GuildLists
{
    const int Recommended = 20, PageLength = 10;

    public static void Register(GameServer server)
    {
        var guilds = server.Guilds;
        server.InZone<CS_GuildList, SC_GuildList>(Recommend);
        server.InZone<CS_GuildSearch, SC_GuildSearch>(Search);
        server.InZone<CS_GuildInfo, SC_GuildInfo>(Describe);
        server.InZone<CS_GuildMemberList, SC_GuildMemberList>((player, _) => guilds.Of(player) is { } guild
            ? new() { guild = guilds.Describe(guild), memberList = guilds.DescribeRoster(guild), relationList = guilds.DescribeRelations(guild) }
            : new() { result = eCommonResult.NoGuildJoined });
    }

    /// <summary>
    /// A player who has applied or been invited gets only that guild's name, in a field of its own,
    /// while the guild's id and emblem are filled in for real members alone.
    /// </summary>
    public static CommunityInfo CommunityOf(Player player)
    {
        var guild = player.Server.Guilds.Listing(player.Id);
        var info = new CommunityInfo { secessionDate = player.Server.Clock.CheckSavedTime(player.Character.LeftGuild) };
        // The nullable cast lets a player without any guild reach the null case, so the cases
        // after it can rely on guild being set.
        switch ((eGuildMemberPosition?)guild?.Entry(player.Id)!.memberRank)
        {
            case null: break;
            case eGuildMemberPosition.WaitingJoin: info.reqJoinGuildName = guild!.Name; break;
            case eGuildMemberPosition.Invited: info.invitedGuildName = guild!.Name; break;
            default: (info.guildId, info.guildName, info.emblemId) = (guild!.Id, guild.Name, (int)guild.Record.emblemId); break;
        }
        return info;
    }

    /// <summary>The guilds of an account's characters, for the lobby.</summary>
    public static List<GuildDisplay> Displays(Player player) =>
    [
        .. from character in player.Account.CharactersOn(player.ServerGroupId)
           let guild = player.Server.Guilds.Of(character.Info.id)
           where guild is not null
           select new GuildDisplay { charGuid = character.Info.id, guildName = guild.Name },
    ];

    /// <summary>
    /// Sorts in descending order by the chosen key. Any other sort type falls back to the id, which
    /// puts the highest ids first.
    /// </summary>
    static SC_GuildList Recommend(Player player, CS_GuildList request)
    {
        var guilds = player.Server.Guilds;
        var best = guilds.On(player.ServerGroupId).OrderByDescending(guild => request.sortType switch
        {
            eGuildListSortType.Count => guild.Members.Count(),
            eGuildListSortType.Rank => guild.Record.contributePoint,
            _ => guild.Id,
        });
        // Asking for the list is what marks a player as a seeker, whom a bot's guild may invite
        // later.
        player.Server.GuildBots.Notice(player);
        return new SC_GuildList
        {
            sortType = request.sortType,
            recommendList = [.. best.Take(Recommended).Select(guild => Summary(guilds.Describe(guild)))],
            guildInfo = guilds.Listing(player.Id) is { } waitedFor && waitedFor.Member(player.Id) is null ? Summary(guilds.Describe(waitedFor)) : new(),
            communityInfo = CommunityOf(player),
        };
    }

    /// <summary>
    /// Matches any part of the name, ignoring case. An empty search finds nothing instead of every
    /// guild.
    /// </summary>
    static SC_GuildSearch Search(Player player, CS_GuildSearch request)
    {
        var guilds = player.Server.Guilds;
        List<SavedGuild> found = string.IsNullOrEmpty(request.searchName) ? [] :
        [
            .. guilds.On(player.ServerGroupId).Where(guild => guild.Name.Contains(request.searchName, StringComparison.OrdinalIgnoreCase))
                .OrderBy(guild => guild.Name, StringComparer.OrdinalIgnoreCase),
        ];
        // This must come before the paging, because Math.Clamp throws when its upper bound, the
        // number of pages, is 0.
        if (found.Count == 0)
            return new() { result = eCommonResult.NotSearchGuildResult };
        // 25 matches make pages of 10, 10 and 5. Page numbers start at 1 and are clamped, so a
        // request for page 0 gets the first and one for page 9 the third.
        var pages = found.Chunk(PageLength).ToArray();
        return new SC_GuildSearch
        {
            totalRow = found.Count,
            totalPage = (short)pages.Length,
            guildList = [.. pages[Math.Clamp(request.pageNum, 1, pages.Length) - 1].Select(guild => Summary(guilds.Describe(guild)))],
        };
    }

    static SC_GuildInfo Describe(Player player, CS_GuildInfo request)
    {
        var guilds = player.Server.Guilds;
        if (guilds.Find(player.ServerGroupId, request.guildName) is not { } guild)
            return new() { result = eCommonResult.NoGuildWithName };
        if (guild.Member(player.Id) is not null)
            return new() { guild = guilds.Describe(guild), relationList = guilds.DescribeRelations(guild) };
        // Outsiders see the guild's allies but none of its other relations, such as hostile ones.
        return new() { guild = ForStrangers(guilds.Describe(guild)), relationList = guilds.DescribeRelations(guild).FindAll(to => guild.AllyIds.Contains(to.targetGuildId)) };
    }

    /// <summary>The notice is for members only.</summary>
    public static Guild ForStrangers(Guild guild)
    {
        // Writes into the object it is given. Pass a description made for the answer and not a
        // guild's own Record, where this would erase the notice for the members too.
        guild.notice = "";
        return guild;
    }

    /// <summary>
    /// Copies no notice, so lists and search results can go to outsiders without passing through
    /// ForStrangers.
    /// </summary>
    static GuildSimple Summary(Guild guild) => new()
    {
        id = guild.id, name = guild.name, masterName = guild.masterName, masterCharGuId = guild.masterCharGuId, memberCount = guild.memberCount, level = guild.level,
        joinAcceptType = guild.joinAcceptType, emblemId = guild.emblemId, contributePoint = guild.contributePoint, introduce = guild.introduce,
    };
}
