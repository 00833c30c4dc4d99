using VYRShareLib;

namespace LocalServer;

// Changes guild rosters without any checks. The request handlers check first.
public sealed partial class Guilds
{
    /// <summary>Creates a guild whose only member is its master.</summary>
    public SavedGuild CreateGuild(SavedCharacter master, string name, long emblemId)
    {
        var guild = new SavedGuild
        {
            ServerGroupId = master.ServerGroupId,
            Day = _server.Schedule.Today,
            Week = _server.Schedule.ThisWeek,
            Record = new Guild
            {
                id = _server.Servers.Store.NextId("guild"), name = name, level = 1, emblemId = emblemId, introduce = "", notice = "",
                weeklyRaid = ServerTables.Constants.guildRaidTicketCount,
            },
        };
        Enrol(guild, master, eGuildMemberPosition.Master);
        return guild;
    }

    /// <summary>Adds a character to the guild's roster, or changes the character's guild rank, and notifies the members.</summary>
    /// <param name="except">a player who is not notified, because he gets the change with the reply</param>
    public void Enrol(SavedGuild guild, SavedCharacter character, eGuildMemberPosition position, eGuildCommand why = eGuildCommand.None, Player? except = null)
    {
        var info = character.Info;
        var now = _server.Clock.LocalNow;
        var wasMember = guild.Member(info.id) is not null;
        var entry = guild.Entry(info.id);
        if (entry is null)
        {
            entry = new GuildMember { charGuId = info.id, regDate = now };
            guild.Roster.Add(entry);
        }
        entry.charName = info.name;
        entry.memberRank = (int)position;
        if (position == eGuildMemberPosition.Master)
        {
            guild.Record.masterCharGuId = info.id;
            guild.Record.masterName = info.name;
        }
        var isNewMember = !wasMember && !entry.IsWaitingMember();
        if (isNewMember)
            entry.joinDate = now;
        Save(guild);
        // Notifies the members, except in a new guild, whose master gets the guild's data with the reply.
        if (wasMember || guild.Roster.Count > 1)
            Tell(guild, DescribeChange(guild, entry, position, why), except);
        if (!isNewMember)
            return;
        RefreshMember(info.id);
        Joined?.Invoke(guild, info.id);
    }

    /// <summary>Removes a roster entry, and notifies the guild and the player. Former members cannot join a guild for a day.</summary>
    /// <param name="lastPosition">the reason for the removal, such as Secession or Banished</param>
    /// <param name="command">the guild command to send to clients as the cause; None if no command caused the removal</param>
    /// <param name="except">a player who is not notified, because he made the request</param>
    public void RemoveMember(SavedGuild guild, GuildMember entry, eGuildMemberPosition lastPosition, eGuildCommand command, Player? except = null)
    {
        guild.Roster.Remove(entry);
        var hasAttendedToday = entry.lastAttendDate >= guild.Day;
        if (hasAttendedToday)
            guild.Record.attendCount--;
        Save(guild);
        var change = DescribeChange(guild, entry, lastPosition, command);
        Tell(guild, change, except);
        if (FindInPlay(entry.charGuId) is { } removed && removed != except)
            removed.Send(change);
        if (entry.IsWaitingMember())
            return;
        // Saves the time at which the character left the guild, unless the account cannot be read.
        if (_server.Servers.Accounts.FindCharacter(entry.charGuId) is var (account, character))
        {
            character.LeftGuild = _server.Clock.LocalNow;
            _server.Servers.Accounts.Save(account);
        }
        RefreshMember(entry.charGuId);
        Left?.Invoke(guild, entry.charGuId);
    }

    /// <summary>Removes a deleted character from its guild. Replaces a master, or deletes the guild if no successor exists.</summary>
    internal void Forget(long charGuId)
    {
        if (FindByRosterEntry(charGuId) is not { } guild)
            return;
        var entry = guild.Entry(charGuId)!;
        var wasMaster = entry.IsMaster();
        var lastPosition = entry.IsWaitingMember() ? eGuildMemberPosition.WaitingCancel : eGuildMemberPosition.Secession;
        RemoveMember(guild, entry, lastPosition, eGuildCommand.None);
        if (!wasMaster)
            return;
        // Chooses the member with the highest rank, but skips members whose account cannot be read.
        var heir = guild.Members.OrderBy(member => member.memberRank)
            .Select(member => _server.Servers.Accounts.FindCharacter(member.charGuId)?.Character)
            .FirstOrDefault(character => character is not null);
        if (heir is not null)
        {
            // Makes the heir the guild master. Enrol also changes the rank of existing members.
            Enrol(guild, heir, eGuildMemberPosition.Master, eGuildCommand.MasterDelegate);
            return;
        }
        _server.Castles.Leave(guild);
        _server.GuildRelations.Leave(guild);
        RemoveGuild(guild);
    }

    /// <summary>Adds contribution points, which can raise the guild's level.</summary>
    public void Contribute(SavedGuild guild, GuildMember member, long points)
    {
        var record = guild.Record;
        member.weekContribute += points;
        member.accumContribute += points;
        record.contributePoint += points;
        // Saves the new level set below too, because Save only marks the guild to be saved later.
        Save(guild);
        var level = Tables.GetGuildLevelDatas().Values.Where(row => row.accumContribute <= record.contributePoint).Max(row => row.guildLevel);
        if (level <= record.level)
            return;
        record.level = level;
        RefreshMembers(guild);
        Tell(guild, new SC_GuildLevelUp { guild = Describe(guild) });
    }

    internal void Dissolve(SavedGuild guild, Player master)
    {
        RemoveMember(guild, guild.Member(master.Id)!, eGuildMemberPosition.Secession, eGuildCommand.Dissolution, except: master);
        RemoveGuild(guild);
    }

    void RemoveGuild(SavedGuild guild)
    {
        foreach (var entry in guild.Roster.Where(entry => entry.IsWaitingMember()).ToArray())
            TurnAway(guild, entry);
        _guilds.Remove(guild);
        foreach (var other in On(guild.ServerGroupId).ToArray())
        {
            var removedCount = other.Relations.RemoveAll(relation => relation.targetGuildId == guild.Id);
            if (removedCount > 0)
                Update(other);
        }
    }

    /// <summary>Rejects an application, or cancels an invitation.</summary>
    /// <param name="by">the player who made the request and gets the change with the reply; null to notify all</param>
    internal void TurnAway(SavedGuild guild, GuildMember waiting, Player? by = null)
    {
        var why = waiting.memberRank == (int)eGuildMemberPosition.Invited ? eGuildCommand.InviteCancel : eGuildCommand.RejectJoin;
        RemoveMember(guild, waiting, eGuildMemberPosition.Deleted, why, except: by);
    }

    /// <summary>Creates the message about a change of the roster, with the character's current name.</summary>
    SC_GuildMemberPositionChange DescribeChange(SavedGuild guild, GuildMember entry, eGuildMemberPosition position, eGuildCommand why) => new()
    {
        cmd = why, position = position, guild = Describe(guild), targetCharGuId = entry.charGuId,
        targetName = _server.Servers.Accounts.FindCharacter(entry.charGuId)?.Character.Info.name ?? entry.charName,
    };
}
