/*
 * Moves characters onto and off guild rosters: founders, players who join or apply, invited
 * guests, and those who are turned away. Register binds two requests from players and four guild
 * commands, each with the right it needs. The memberRank of a roster entry tells applicants,
 * invited guests and full members apart, so the handlers read it before they act. CheckFree guards
 * founding, joining and inviting, and each handler finishes its checks before it takes gold or
 * changes a roster.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Handles creating a guild, joining an open one, applications and invitations.</summary>
static class GuildJoining
{
    /// <summary>
    /// Values of joinAcceptType in the guild's record. Enter compares with OpenToAll alone, so any
    /// other value makes a player apply.
    /// </summary>
    public const byte OnApproval = 0, OpenToAll = 1;
    /// <summary>
    /// Both name lengths are themselves allowed. MostWaiting covers applications and invitations
    /// together.
    /// </summary>
    const int ShortestName = 2, LongestName = 8, MostWaiting = 20;

    public static void Register(GameServer server)
    {
        server.InZone<CS_GuildCreate, SC_GuildCreate>(FoundGuild);
        server.InZone<CS_GuildJoin, SC_GuildJoin>(Join);
        server.Guilds.OnCommand(eGuildCommand.Invite, rights => rights.guildInvitation, Invite);
        // InviteCancel and RejectJoin share one handler. The position passed here keeps each of
        // them to its own kind of entry.
        server.Guilds.OnCommand(eGuildCommand.InviteCancel, rights => rights.guildInvitation, order => TurnAway(order, eGuildMemberPosition.Invited));
        server.Guilds.OnCommand(eGuildCommand.RejectJoin, rights => rights.guildPermit, order => TurnAway(order, eGuildMemberPosition.WaitingJoin));
        server.Guilds.OnCommand(eGuildCommand.PermitJoin, rights => rights.guildPermit, Permit);
    }

    /// <summary>Returns an error if the character is on a guild's roster, or left a guild less than a day ago.</summary>
    public static eCommonResult CheckFree(Player player)
    {
        var entry = player.Server.Guilds.FindByRosterEntry(player.Id)?.Entry(player.Id);
        if (entry is null)
        {
            // CheckSavedTime comes first because a time saved while the clock was far ahead would
            // otherwise block the character until a day after that time. A character who left at
            // 15:00 is refused until 15:00 the next day, and is free from that moment on.
            var clock = player.Server.Clock;
            var freeAgainAt = clock.CheckSavedTime(player.Character.LeftGuild).AddDays(1);
            return clock.LocalNow < freeAgainAt ? eCommonResult.OneDayAfterGuildSecession : eCommonResult.Success;
        }
        return (eGuildMemberPosition)entry.memberRank switch
        {
            eGuildMemberPosition.WaitingJoin => eCommonResult.AlreadyJoinRequested,
            eGuildMemberPosition.Invited => eCommonResult.AlreadyInvitedGuild,
            _ => eCommonResult.AlreadyJoinedGuild,
        };
    }

    /// <summary>
    /// An unknown emblem has no unlockLevel, and comparing null with a level gives false, so it
    /// counts as locked. The range check comes first because the cast to int could turn a larger id
    /// into that of another emblem.
    /// </summary>
    public static bool IsUnlocked(long emblemId, int guildLevel) =>
        emblemId is > 0 and <= int.MaxValue && ServerTables.All.loaderGuild.GetGuildEmblemData((int)emblemId)?.unlockLevel <= guildLevel;

    static SC_GuildCreate FoundGuild(Player player, CS_GuildCreate request)
    {
        // Success also means that the name isn't null, which the call to CreateGuild relies on.
        var refusal = PayForFounding(player, request);
        if (refusal != eCommonResult.Success)
            return new() { result = refusal };
        var guilds = player.Server.Guilds;
        var guild = guilds.CreateGuild(player.Character, request.newGuildName!, request.emblemId);
        return new() { guild = guilds.Describe(guild), memberList = guilds.DescribeRoster(guild) };
    }

    /// <summary>
    /// Checks everything that can refuse a founder, and takes the gold last, so that a refused
    /// request costs nothing.
    /// </summary>
    static eCommonResult PayForFounding(Player player, CS_GuildCreate request)
    {
        var limit = ServerTables.All.GetGuildCreateLimitData();
        var refusal = CheckFree(player);
        if (refusal != eCommonResult.Success)
            return refusal;
        if (player.Character.Info.level < limit.guildCreateLevel)
            return eCommonResult.NotGuildCreateLevel;
        // A null name fails this pattern too. Length counts UTF-16 units, not visible characters.
        if (request.newGuildName is not { Length: >= ShortestName and <= LongestName } name)
            return eCommonResult.GuildNameLengthInvalid;
        if (!IsAllowedName(name))
            return eCommonResult.InvalidGuildName;
        if (player.Server.Guilds.Find(player.ServerGroupId, name) is not null)
            return eCommonResult.GuildAlreadyExistWithName;
        if (!IsUnlocked(request.emblemId, guildLevel: 1))
            return eCommonResult.NotEnouthGuildLevel;
        // Reports any failure to pay as a lack of gold, whatever error Pay returned.
        var payment = Goods.Pay(player, eCurrencyType.Gold, limit.guildCreateGold);
        return payment == eCommonResult.Success ? payment : eCommonResult.NoEnoughGuildCreateGold;
    }

    /// <summary>
    /// Each character must be an ASCII letter or digit, or pass the filter's font check. Spaces and
    /// punctuation therefore depend on that check. The name as a whole must also contain no insult.
    /// </summary>
    static bool IsAllowedName(string name)
    {
        var filter = ServerTables.All.loaderInsultsFilter;
        return name.All(c => char.IsAsciiLetterOrDigit(c) || filter.CheckFontByChar(c)) && !filter.HasNameInsults(name);
    }

    /// <summary>
    /// Finds the guild by name among those of the player's server group. The reply starts as
    /// NoGuildWithName, which stands if the search fails.
    /// </summary>
    static SC_GuildJoin Join(Player player, CS_GuildJoin request)
    {
        var guilds = player.Server.Guilds;
        var reply = new SC_GuildJoin
        {
            guildName = request.guildName, cancelJoin = request.cancelJoin, isInvited = request.isInvited, result = eCommonResult.NoGuildWithName,
        };
        if (guilds.Find(player.ServerGroupId, request.guildName) is not { } guild)
            return reply;
        reply.guildId = guild.Id;
        reply.result = request.cancelJoin ? Withdraw(player, guild) : Enter(player, guild, request.isInvited);
        // Decides by membership after the action, not by the result. An applicant, or a player who
        // withdrew, gets the guild without its notice; a new member gets everything. A player who
        // was a member already gets just the guild's id and the error.
        if (guild.Member(player.Id) is null)
        {
            reply.guild = GuildLists.ForStrangers(guilds.Describe(guild));
        }
        else if (reply.result == eCommonResult.Success)
        {
            reply.guild = guilds.Describe(guild);
            reply.memberList = guilds.DescribeRoster(guild);
            reply.relationList = guilds.DescribeRelations(guild);
        }
        return reply;
    }

    /// <summary>Withdraws the player's application, or declines the guild's invitation.</summary>
    public static eCommonResult Withdraw(Player player, SavedGuild guild)
    {
        // Having no entry counts as success, so withdrawing twice does no harm.
        if (guild.Entry(player.Id) is not { } entry)
            return eCommonResult.Success;
        if (!entry.IsWaitingMember())
            return eCommonResult.AlreadyJoinedGuild;
        // The entry's rank tells what is being ended: an invitation is rejected, an application is
        // cancelled.
        var end = entry.memberRank == (int)eGuildMemberPosition.Invited ? eGuildMemberPosition.InviteReject : eGuildMemberPosition.WaitingCancel;
        player.Server.Guilds.RemoveMember(guild, entry, end, eGuildCommand.None, except: player);
        return eCommonResult.Success;
    }

    /// <summary>
    /// Makes the player a member if the guild is open or has invited him, and otherwise files an
    /// application. The latter returns GuildAcceptPending, not Success.
    /// </summary>
    static eCommonResult Enter(Player player, SavedGuild guild, bool answersInvitation)
    {
        var isInvited = guild.Entry(player.Id)?.memberRank == (int)eGuildMemberPosition.Invited;
        if (answersInvitation && !isInvited)
            return eCommonResult.InviteCancelGuild;
        // Skips CheckFree for a player whom this guild invited, because it would find that very
        // invitation and refuse him.
        var refusal = isInvited ? eCommonResult.Success : CheckFree(player);
        // An invitation from another guild doesn't block the player, but an application to any
        // guild does.
        var isInvitedElsewhere = refusal == eCommonResult.AlreadyInvitedGuild;
        if (refusal != eCommonResult.Success && !isInvitedElsewhere)
            return refusal;
        // Both limits are checked before the other guild's invitation is declined below, so a
        // player who is refused here keeps it.
        if (guild.IsFull)
            return eCommonResult.MaxGuildMemberCount;
        // An invitation works like an open guild, so neither the approval setting nor the queue
        // limit applies to an invited player.
        var isOpen = isInvited || guild.Record.joinAcceptType == OpenToAll;
        if (!isOpen && HasLongQueue(guild))
            return eCommonResult.MaxGuildJoinWatingCount;
        // Declines the other guild's invitation: a character can be on only one roster.
        if (isInvitedElsewhere && player.Server.Guilds.FindByRosterEntry(player.Id) is { } host)
            player.Server.Guilds.RemoveMember(host, host.Entry(player.Id)!, eGuildMemberPosition.InviteReject, eGuildCommand.None, except: player);
        if (isOpen)
        {
            player.Server.Guilds.Enrol(guild, player.Character, eGuildMemberPosition.Member, except: player);
            return eCommonResult.Success;
        }
        // Signs in a master who is a bot, because Enrol notifies only online members.
        player.Server.GuildBots.Wake(guild.Record.masterCharGuId);
        player.Server.Guilds.Enrol(guild, player.Character, eGuildMemberPosition.WaitingJoin);
        foreach (var officer in player.Server.Guilds.Online(guild).Where(member => guild.RightsOf(member).guildPermit == 1))
            officer.Announce(eZoneContentsNotifyType.GuildApproval, count: 1);
        return eCommonResult.GuildAcceptPending;
    }

    static eCommonResult Invite(GuildCommand order)
    {
        var player = order.Player;
        var guild = order.Guild;
        var guest = player.Server.FindPlayer(player.ServerGroupId, order.Request.targetCharName);
        // An inviter whom the guest has blocked gets the same answer as for a character who is
        // offline, so he can't tell that he is blocked.
        if (guest is not { IsInWorld: true } || guest.Character.Blocked.Contains(player.Id))
            return eCommonResult.CannotFindUser;
        var refusal = CheckFree(guest);
        // Returns the error, but never AlreadyJoinedGuild, which would tell the inviter that he himself is in a guild.
        if (refusal != eCommonResult.Success)
            return refusal == eCommonResult.AlreadyJoinedGuild ? eCommonResult.InvalidTargetGuildMember : refusal;
        if (guild.IsFull)
            return eCommonResult.MaxGuildMemberCount;
        // The invitation will itself take a place in the queue, so the limit applies to it as
        // well.
        if (HasLongQueue(guild))
            return eCommonResult.MaxGuildJoinWatingCount;
        order.Guilds.Enrol(guild, guest.Character, eGuildMemberPosition.Invited, eGuildCommand.Invite);
        guest.Send(new SC_GuildInvited { guild = GuildLists.ForStrangers(order.Guilds.Describe(guild)), inviterName = player.Name });
        return eCommonResult.Success;
    }

    /// <summary>
    /// Turns an application into membership. The applicant is looked up in the accounts, not among
    /// the players online, so he may be offline.
    /// </summary>
    static eCommonResult Permit(GuildCommand order)
    {
        if (order.Target is not { memberRank: (int)eGuildMemberPosition.WaitingJoin } entry)
            return eCommonResult.InvalidTargetGuildMember;
        if (order.Player.Servers.Accounts.FindCharacter(entry.charGuId) is not { Character: var applicant })
            return eCommonResult.InvalidTargetGuildMember;
        // Checked again here because the guild may have filled up since the player applied.
        if (order.Guild.IsFull)
            return eCommonResult.MaxGuildMemberCount;
        order.Guilds.Enrol(order.Guild, applicant, eGuildMemberPosition.Member, eGuildCommand.PermitJoin, except: order.Player);
        return eCommonResult.Success;
    }

    /// <summary>
    /// Removes a waiting entry, but only if it has the given rank. Thus RejectJoin can't cancel an
    /// invitation, and neither command can expel a full member.
    /// </summary>
    static eCommonResult TurnAway(GuildCommand order, eGuildMemberPosition position)
    {
        if (order.Target is not { } entry || entry.memberRank != (int)position)
            return eCommonResult.InvalidTargetGuildMember;
        order.Guilds.TurnAway(order.Guild, entry, by: order.Player);
        return eCommonResult.Success;
    }

    /// <summary>
    /// With 19 waiting entries one more is let in; with 20 the next is refused.
    /// </summary>
    static bool HasLongQueue(SavedGuild guild) => guild.Roster.Count(entry => entry.IsWaitingMember()) >= MostWaiting;
}
