using VYRShareLib;

namespace LocalServer;

/// <summary>Stores all guilds, finds them by member or name, and sends their changes to the members.</summary>
public sealed partial class Guilds
{
    const int HostileDays = 7;

    readonly GameServer _server;
    readonly Documents<SavedGuild> _guilds;

    public Guilds(GameServer server)
    {
        _server = server;
        _guilds = server.Servers.Store.Open("guild", GuildJson.Default.SavedGuild, guild => $"{guild.Id}");
        server.World.Creating += actor =>
        {
            if (actor.Player is { } player)
                CopyGuildToActor(player);
        };
        server.World.Spawned += ApplyGuildSkill;
        server.Introducing += FillCommunityInfo;
        server.Profiling += FillProfile;
        server.Chat.Audiences[eChatType.Guild] = player => Of(player) is { } guild ? Online(guild) : null;
        server.Chat.Audiences[eChatType.Alliance] = OnlineInAlliance;
        server.InZone<CS_GuildCommand, SC_GuildCommand>(HandleCommand);
    }

    /// <summary>Raised when a character, online or not, became a member.</summary>
    public event Action<SavedGuild, long>? Joined;

    /// <summary>Raised when a character is no longer a member of the guild.</summary>
    public event Action<SavedGuild, long>? Left;

    static LoaderGuild Tables => ServerTables.All.loaderGuild;

    public IEnumerable<SavedGuild> On(int serverGroupId) => _guilds.All.Where(guild => guild.ServerGroupId == serverGroupId).Select(StartDayIfDue);

    public SavedGuild? Find(long guildId) => _guilds.Find($"{guildId}") is { } guild ? StartDayIfDue(guild) : null;

    /// <summary>Finds a guild by name, ignoring case.</summary>
    public SavedGuild? Find(int serverGroupId, string? name) =>
        On(serverGroupId).FirstOrDefault(guild => string.Equals(guild.Name, name, StringComparison.OrdinalIgnoreCase));

    public SavedGuild? Of(Player player) => Of(player.Id);

    /// <summary>Returns the guild of which a character, online or not, is a member.</summary>
    public SavedGuild? Of(long charGuId) => FindByRosterEntry(charGuId) is { } guild && guild.Member(charGuId) is not null ? guild : null;

    /// <summary>Returns the guild that the character belongs to, applied to or is invited to.</summary>
    public SavedGuild? FindByRosterEntry(long charGuId)
    {
        var guild = _guilds.All.FirstOrDefault(guild => guild.Entry(charGuId) is not null);
        return guild is null ? null : StartDayIfDue(guild);
    }

    /// <summary>The members who are spawned in a zone.</summary>
    public IEnumerable<Player> Online(SavedGuild guild) => guild.Members.Select(member => FindInPlay(member.charGuId)).OfType<Player>();

    /// <summary>The allied guilds, without the guild itself.</summary>
    public IEnumerable<SavedGuild> Allies(SavedGuild guild) => guild.AllyIds.Select(Find).OfType<SavedGuild>();

    public void Save(SavedGuild guild) => _guilds.Save(guild);

    public void Tell(SavedGuild guild, IPacket message, Player? except = null)
    {
        foreach (var member in Online(guild).Where(member => member != except))
            member.Send(message);
    }

    /// <summary>Saves a changed guild, and updates it on the members' clients.</summary>
    public void Update(SavedGuild guild)
    {
        Save(guild);
        Tell(guild, new SC_GuildInfo { guild = Describe(guild), relationList = DescribeRelations(guild), update = true });
    }

    /// <summary>Returns a copy of the guild's record for clients, with the current counts, rank and master's name.</summary>
    public Guild Describe(SavedGuild guild)
    {
        Guild copy = new();
        guild.Record.CopyToGuild(copy);
        copy.memberCount = guild.Members.Count();
        copy.masterName = _server.Servers.Accounts.FindCharacter(copy.masterCharGuId)?.Character.Info.name ?? copy.masterName;
        copy.allianceCount = (short)guild.AllyIds.Count();
        copy.hostileCount = (short)(guild.Relations.Count - copy.allianceCount);
        copy.rank = RankOf(guild);
        return copy;
    }

    int RankOf(SavedGuild guild)
    {
        var points = guild.Record.contributePoint;
        if (points < ServerTables.All.loaderRanking.GetRankingData(eRankingType.GuildExp)!.registerMinScore)
            return 0;
        return 1 + _guilds.All.Count(other => other.ServerGroupId == guild.ServerGroupId && other.Record.contributePoint > points);
    }

    /// <summary>Returns a copy of the roster, with each character's current name, level, zone and logout time.</summary>
    public List<GuildMember> DescribeRoster(SavedGuild guild) => guild.Roster.ConvertAll(entry =>
    {
        GuildMember copy = new();
        copy.Copy(entry);
        var player = _server.FindPlayer(entry.charGuId);
        copy.connected = player is not null;
        copy.zoneId = player is { IsInZone: true } ? player.Zone.Id : 0;
        if (_server.Servers.Accounts.FindCharacter(entry.charGuId) is { Character.Info: var info })
        {
            copy.charName = info.name;
            copy.characterId = info.characterId;
            copy.level = info.level;
            copy.lastLogout = info.lastLogout;
        }
        return copy;
    });

    public List<GuildRelation> DescribeRelations(SavedGuild guild) => guild.Relations.ConvertAll(Describe);

    /// <summary>Returns a relation with the other guild's current data, or unchanged if that guild no longer exists.</summary>
    internal GuildRelation Describe(GuildRelation relation)
    {
        if (Find(relation.targetGuildId) is not { } found)
            return relation;
        var other = Describe(found);
        return new()
        {
            myGuildId = relation.myGuildId,
            relationType = relation.relationType,
            memo = relation.memo,
            regDate = relation.regDate,
            accumDistCash = relation.accumDistCash,
            accumDistGold = relation.accumDistGold,
            targetGuildId = other.id,
            targetGuildName = other.name,
            targetEmblemId = other.emblemId,
            targetGuildMaster = other.masterName,
            level = other.level,
            masterGuildId = other.masterGuildId,
        };
    }

    internal Player? FindInPlay(long charGuId) => _server.FindPlayer(charGuId) is { IsInZone: true, Actor.IsSpawned: true } player ? player : null;

    /// <summary>Updates the guild's name, emblem and status effect on its members' actors.</summary>
    internal void RefreshMembers(SavedGuild guild)
    {
        foreach (var member in guild.Members)
            RefreshMember(member.charGuId);
    }

    void RefreshMember(long charGuId)
    {
        if (_server.FindPlayer(charGuId) is not { IsInZone: true } player)
            return;
        var manorBefore = player.Actor.Record.manorIdForTitle;
        CopyGuildToActor(player);
        player.Actor.MarkChanged(eDirtyFlag.Guild);
        if (player.Actor.Record.manorIdForTitle != manorBefore)
            player.Actor.MarkChanged(eDirtyFlag.ManorTitle);
        if (player.Actor.IsSpawned)
            ApplyGuildSkill(player);
    }

    IEnumerable<Player>? OnlineInAlliance(Player player) =>
        Of(player) is { } guild && guild.AllyIds.Any() ? Allies(guild).Prepend(guild).SelectMany(Online) : null;

    void CopyGuildToActor(Player player)
    {
        var guild = Of(player);
        var actor = player.Actor;
        actor.Ai.SetGuildId(guild?.Id ?? 0);
        actor.Ai.SetGuildName(guild?.Name ?? "");
        actor.Ai.SetGuildEmblemId((int)(guild?.Record.emblemId ?? 0));
        actor.Record.manorIdForTitle = guild?.Record.manorInfo?.manorId ?? 0;
        actor.AlliedGuilds = guild?.AllyIds.ToHashSet();
    }

    void ApplyGuildSkill(Player player) =>
        StatusEffects.ApplyOnly(player.Actor, Of(player)?.Level.guildSkill ?? 0, Tables.GetGuildLevelDatas().Values.Select(level => level.guildSkill));

    void FillCommunityInfo(Player player, SC_Character_CommunityInfo info)
    {
        var community = GuildLists.CommunityOf(player);
        info.joinAskGuildName = community.reqJoinGuildName;
        info.invitedGuildName = community.invitedGuildName;
        info.guildSecessionDate = community.secessionDate;
        if (Of(player) is not { } guild)
            return;
        info.guild = Describe(guild);
        info.relationList = DescribeRelations(guild);
        info.isEnableAttend = GuildQuests.MayAttend(player, guild);
    }

    void FillProfile(Player viewer, SavedCharacter shown, SC_CommunityCharacterInfo reply)
    {
        if (Of(shown.Info.id) is not { } guild || guild.Member(shown.Info.id) is not { } member)
            return;
        var info = reply.charInfo;
        info.guildId = guild.Id;
        info.guildName = guild.Name;
        info.emblemId = guild.Record.emblemId;
        // Shows whether guild members may teleport to this member. They may if approvalMove is 0.
        info.isApprovalMove = member.approvalMove == 0;
        // Despite its name, lastGuildMoveDateTime is when the viewer can next teleport to a member.
        reply.lastGuildMoveDateTime = GuildAffairs.NextVisit(viewer);
    }

    /// <summary>Runs a guild's daily and weekly updates, such as count resets. Called at lookups, not by a timer.</summary>
    SavedGuild StartDayIfDue(SavedGuild guild)
    {
        var record = guild.Record;
        var today = _server.Schedule.Today;
        if (guild.Day == today)
            return guild;
        // Counts the guild's bots, because each bot counts as having attended yesterday, even if the servers were off.
        var bots = guild.Members.Count(member => GuildBots.IsBot(_server, member.charGuId));
        var attendeesYesterday = guild.Day.AddDays(1) >= today ? record.attendCount : 0;
        record.lastAttendCount = Math.Max(bots, attendeesYesterday);
        record.attendCount = 0;
        guild.Day = today;
        guild.QuestProgress.Clear();
        // Ends a bot guild's old hostilities, because no player could end them.
        if (bots == guild.Members.Count())
            guild.Relations.RemoveAll(relation => relation.relationType == (short)eGuildRelationType.Hostile && relation.regDate.AddDays(HostileDays) < today);
        // Resets future attendance dates, which would keep members from attending.
        foreach (var entry in guild.Roster.Where(entry => entry.lastAttendDate >= today.AddDays(1)))
            entry.lastAttendDate = default;
        // Corrects a takeDate that was saved while the computer's clock was ahead.
        if (record.manorInfo is { } owned && owned.takeDate > _server.Clock.LocalNow)
            owned.takeDate = _server.Clock.LocalNow;
        if (guild.Week != _server.Schedule.ThisWeek)
        {
            guild.Week = _server.Schedule.ThisWeek;
            record.weeklyRaid = ServerTables.Constants.guildRaidTicketCount;
            guild.Roster.ForEach(entry => entry.weekContribute = 0);
        }
        Save(guild);
        return guild;
    }
}
