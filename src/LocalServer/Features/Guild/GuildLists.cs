/*
 * Answers what players ask about guilds: a recommended list, a search by name, one guild's details
 * and the player's own roster. Each handler finds its guilds through the server's Guilds and sends
 * descriptions made by Guilds, not the saved records. What a reply reveals depends on membership:
 * Summary cuts a guild down to a list row, and ForStrangers hides the notice. CommunityOf and
 * ForStrangers also serve as building blocks for other replies.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Answers requests for guild lists, guild searches and a guild's details.</summary>
static class GuildLists
{
    /// <summary>
    /// Recommended limits the whole list, which has no pages. PageLength applies to searches.
    /// </summary>
    const int Recommended = 20, PageLength = 10;

    public static void Register(GameServer server)
    {
        server.InZone<CS_GuildList, SC_GuildList>(Recommend);
        server.InZone<CS_GuildSearch, SC_GuildSearch>(Search);
        server.InZone<CS_GuildInfo, SC_GuildInfo>(Describe);
        server.InZone<CS_GuildMemberList, SC_GuildMemberList>((player, _) => ListMembers(player));
    }

    /// <summary>
    /// Describes the player's standing by the rank of his roster entry. An applicant or an invited
    /// guest gets just the guild's name, each in its own field, while a member gets its id, name
    /// and emblem. Without an entry, only the date of leaving is filled in.
    /// </summary>
    public static CommunityInfo CommunityOf(Player player)
    {
        // CheckSavedTime resets a time that was saved while the clock was far ahead.
        var info = new CommunityInfo { secessionDate = player.Server.Clock.CheckSavedTime(player.Character.LeftGuild) };
        if (player.Server.Guilds.FindByRosterEntry(player.Id) is not { } guild || guild.Entry(player.Id) is not { } entry)
            return info;
        switch ((eGuildMemberPosition)entry.memberRank)
        {
            case eGuildMemberPosition.WaitingJoin:
                info.reqJoinGuildName = guild.Name;
                break;
            case eGuildMemberPosition.Invited:
                info.invitedGuildName = guild.Name;
                break;
            // Any rank other than the two waiting ones is a full member.
            default:
                info.guildId = guild.Id;
                info.guildName = guild.Name;
                info.emblemId = (int)guild.Record.emblemId;
                break;
        }
        return info;
    }

    /// <summary>Returns the guild names of the account's characters, for the lobby.</summary>
    public static List<GuildDisplay> Displays(Player player) =>
    [
        .. from character in player.Account.CharactersOn(player.ServerGroupId)
           let guild = player.Server.Guilds.Of(character.Info.id)
           where guild is not null
           select new GuildDisplay { charGuid = character.Info.id, guildName = guild.Name },
    ];

    /// <summary>
    /// Returns the first 20 guilds of the server group in the requested order, along with the guild
    /// that the player is waiting for, if there is one.
    /// </summary>
    static SC_GuildList Recommend(Player player, CS_GuildList request)
    {
        var guilds = player.Server.Guilds;
        var guildWithEntry = guilds.FindByRosterEntry(player.Id);
        // A roster entry without membership means an application or an invitation.
        var isWaiting = guildWithEntry is not null && guildWithEntry.Member(player.Id) is null;
        // Each order is descending, and an unknown sort type falls back to the highest id first.
        // The sorting is deferred: it runs when the reply below reads the list.
        var best = guilds.On(player.ServerGroupId).OrderByDescending(guild => request.sortType switch
        {
            eGuildListSortType.Count => guild.Members.Count(),
            eGuildListSortType.Rank => guild.Record.contributePoint,
            _ => guild.Id,
        });
        player.Server.GuildBots.InviteLater(player);
        return new SC_GuildList
        {
            sortType = request.sortType,
            recommendList = [.. best.Take(Recommended).Select(guild => Summary(guilds.Describe(guild)))],
            guildInfo = isWaiting ? Summary(guilds.Describe(guildWithEntry!)) : new(),
            communityInfo = CommunityOf(player),
        };
    }

    /// <summary>
    /// Finds names that contain the text, ignoring case, and returns one page of them. The order by
    /// name keeps the pages consistent between requests.
    /// </summary>
    static SC_GuildSearch Search(Player player, CS_GuildSearch request)
    {
        var guilds = player.Server.Guilds;
        if (string.IsNullOrEmpty(request.searchName))
            return new() { result = eCommonResult.NotSearchGuildResult };
        var found = guilds.On(player.ServerGroupId)
            .Where(guild => guild.Name.Contains(request.searchName, StringComparison.OrdinalIgnoreCase))
            .OrderBy(guild => guild.Name, StringComparer.OrdinalIgnoreCase)
            .ToArray();
        // This return is also needed by the paging below: with no pages, Math.Clamp would get a
        // maximum of 0 under its minimum of 1 and throw.
        if (found.Length == 0)
            return new() { result = eCommonResult.NotSearchGuildResult };
        var pages = found.Chunk(PageLength).ToArray();
        // Page numbers start at 1, and those out of range go to the nearest page. With 23 matches
        // there are 3 pages: page 0 gives the first ten, and page 9 gives the last three.
        var page = pages[Math.Clamp(request.pageNum, 1, pages.Length) - 1];
        return new SC_GuildSearch
        {
            totalRow = found.Length,
            totalPage = (short)pages.Length,
            guildList = [.. page.Select(guild => Summary(guilds.Describe(guild)))],
        };
    }

    /// <summary>
    /// Members see everything. Others get no notice, and of the relations they see just those with
    /// allies, so a guild's hostilities stay hidden from them.
    /// </summary>
    static SC_GuildInfo Describe(Player player, CS_GuildInfo request)
    {
        var guilds = player.Server.Guilds;
        if (guilds.Find(player.ServerGroupId, request.guildName) is not { } guild)
            return new() { result = eCommonResult.NoGuildWithName };
        var relations = guilds.DescribeRelations(guild);
        if (guild.Member(player.Id) is not null)
            return new() { guild = guilds.Describe(guild), relationList = relations };
        return new() { guild = ForStrangers(guilds.Describe(guild)), relationList = relations.FindAll(relation => guild.AllyIds.Contains(relation.targetGuildId)) };
    }

    static SC_GuildMemberList ListMembers(Player player)
    {
        var guilds = player.Server.Guilds;
        if (guilds.Of(player) is not { } guild)
            return new() { result = eCommonResult.NoGuildJoined };
        return new() { guild = guilds.Describe(guild), memberList = guilds.DescribeRoster(guild), relationList = guilds.DescribeRelations(guild) };
    }

    /// <summary>Clears the notice, which only members may read. Pass a copy, because the method changes <paramref name="guild"/>.</summary>
    public static Guild ForStrangers(Guild guild)
    {
        // Call this on a fresh result of Describe, as the handlers do. On a guild's own record it
        // would erase the notice for the members too.
        guild.notice = "";
        return guild;
    }

    /// <summary>
    /// Copies the fields by hand, so a new field of GuildSimple stays at its default until it is
    /// added here.
    /// </summary>
    static GuildSimple Summary(Guild guild) => new()
    {
        id = guild.id, name = guild.name, masterName = guild.masterName, masterCharGuId = guild.masterCharGuId, memberCount = guild.memberCount, level = guild.level,
        joinAcceptType = guild.joinAcceptType, emblemId = guild.emblemId, contributePoint = guild.contributePoint, introduce = guild.introduce,
    };
}
