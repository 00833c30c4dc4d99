using VYRShareLib;

namespace LocalServer;

/// <summary>Controls what bots do in guilds. Most are offline until <see cref="Wake"/> signs them in.</summary>
public sealed class GuildBots
{
    const double ReplySeconds = 4, AwakeSeconds = 90, ActingSeconds = 45, InviteAfterSeconds = 90;

    /// <summary>How many steps, each <see cref="ActingSeconds"/> long, a single bot needs to complete a guild quest.</summary>
    const int StepsPerQuest = 300;

    /// <summary>Bots apply to a player's guild while its roster has fewer entries than this.</summary>
    public const int SmallGuild = 6;

    /// <summary>Number of members that a player's guild needs before a bot guild offers it an alliance.</summary>
    const int WorthAllying = 3;

    readonly GameServer _server;
    readonly HashSet<long> _seekers = [];

    public GuildBots(GameServer server)
    {
        _server = server;
        server.BotPlayers.MovedIn += group =>
        {
            BotGuilds.CreateGuilds(server, group.id);
            UpdateLastLogouts(group.id);
        };
        server.Schedule.Every(ActingSeconds, ActInGuilds);
        server.BotPlayers.On<SC_GuildInvited>(AnswerInvitation);
        server.BotPlayers.On<SC_GuildAllinceReq>(AnswerAllianceOffer);
        server.BotPlayers.On<SC_GuildMemberPositionChange>(AnswerApplication);
    }

    Guilds Guilds => _server.Guilds;

    public static bool IsBot(GameServer server, long charGuId) => server.Servers.Accounts.FindCharacter(charGuId) is { } found && IsBot(found.Account);

    static bool IsBot(Account account) => account.LoginId.StartsWith(AccountStore.BotPrefix, StringComparison.Ordinal);

    /// <summary>Signs in an offline bot for a while. Null for real players' characters and unreadable accounts.</summary>
    public BotPlayer? Wake(long charGuId)
    {
        if (!IsBot(_server, charGuId))
            return null;
        var character = _server.Servers.Accounts.FindCharacter(charGuId)!.Value.Character;
        var botPlayer = _server.BotPlayers.Find(character.ServerGroupId, character.Info.name!);
        if (botPlayer is null)
        {
            var group = _server.Servers.Options.Groups.First(group => group.id == character.ServerGroupId);
            botPlayer = _server.BotPlayers.Add(group, BotGuilds.ProfileOf(character.Info));
        }
        if (botPlayer is null || botPlayer.Player.IsInZone)
            return botPlayer;
        botPlayer.SignIn();
        _server.Schedule.After(AwakeSeconds, () =>
        {
            // Signs out the bot unless it is busy, such as in a battle or a party.
            if (botPlayer is { Strolls: true, Player.IsInZone: true })
                botPlayer.SignOut();
        });
        return botPlayer;
    }

    /// <summary>Sends up to <paramref name="count"/> bots of the guilds to a battle.</summary>
    internal List<BotPlayer> SendFighters(IEnumerable<SavedGuild> guilds, int count, Place post)
    {
        List<BotPlayer> fighters = [];
        foreach (var member in guilds.SelectMany(guild => guild.Members))
        {
            if (fighters.Count == count)
                break;
            var botPlayer = Wake(member.charGuId);
            if (botPlayer is not null && _server.Parties.Of(botPlayer.Player) is null)
                fighters.Add(botPlayer);
        }
        foreach (var fighter in fighters)
            fighter.GoTo(post);
        return fighters;
    }

    /// <summary>Ends a bot's part in a battle: signs it out, and in again if it is usually online.</summary>
    internal static void Dismiss(BotPlayer fighter)
    {
        if (!fighter.Player.IsInZone)
            return;
        fighter.Foe = null;
        fighter.Strolls = true;
        fighter.SignOut();
        if (fighter.Profile.IsPlaying)
            fighter.SignIn();
    }

    /// <summary>Makes a bot guild declare hostility to the player's guild that defeated it.</summary>
    internal void DeclareHostile(SavedGuild? loser, SavedGuild? winner)
    {
        if (loser is null || winner is null || loser == winner || IsBot(_server, winner.Record.masterCharGuId))
            return;
        Wake(loser.Record.masterCharGuId)?.SendRequest(new CS_GuildCommand { command = eGuildCommand.GuildRelationHostile, arg2 = winner.Id });
    }

    /// <summary>Makes a bot guild invite the player later, at most once until the servers restart.</summary>
    internal void InviteLater(Player seeker)
    {
        if (!_server.Servers.Options.HasBots)
            return;
        var id = seeker.Id;
        var isNew = _seekers.Add(id);
        if (isNew)
            _server.Schedule.After(InviteAfterSeconds, () => Invite(id));
    }

    static void AnswerInvitation(BotPlayer botPlayer, SC_GuildInvited invitation)
    {
        if (invitation.result == eCommonResult.Success)
            Answer(botPlayer, isWilling => new CS_GuildJoin { guildName = invitation.guild.name, isInvited = true, cancelJoin = !isWilling });
    }

    static void AnswerAllianceOffer(BotPlayer botPlayer, SC_GuildAllinceReq offer) => Answer(botPlayer, isWilling => new CS_GuildCommand
    {
        command = eGuildCommand.GuildRelationAllianceAck,
        arg1 = (int)(isWilling ? eGuildRelationType.Alliance : eGuildRelationType.Reject),
        arg2 = offer.reqGuild.id,
    });

    static void AnswerApplication(BotPlayer botPlayer, SC_GuildMemberPositionChange change)
    {
        if (change.position != eGuildMemberPosition.WaitingJoin || change.guild.masterCharGuId != botPlayer.Player.Id)
            return;
        Answer(botPlayer, isWilling => new CS_GuildCommand
        {
            command = isWilling ? eGuildCommand.PermitJoin : eGuildCommand.RejectJoin,
            targetCharGuId = change.targetCharGuId,
            targetCharName = change.targetName,
        });
    }

    static void Answer(BotPlayer botPlayer, Func<bool, IPacket> createRequest)
    {
        var attitude = botPlayer.Profile.Attitude;
        if (attitude != BotAttitude.Silent)
            botPlayer.SendRequest(createRequest(attitude == BotAttitude.Willing), ReplySeconds);
    }

    void Invite(long seekerId)
    {
        if (Guilds.FindInPlay(seekerId) is not { } seeker || GuildJoining.CheckFree(seeker) != eCommonResult.Success)
            return;
        // Picks the newest bot guild, because the guild list shows new guilds first by default.
        var host = Guilds.On(seeker.ServerGroupId).LastOrDefault(guild => !guild.IsFull && IsBot(_server, guild.Record.masterCharGuId));
        if (host is not null)
            Wake(host.Record.masterCharGuId)?.SendRequest(new CS_GuildCommand { command = eGuildCommand.Invite, targetCharName = seeker.Name });
    }

    /// <summary>Lets bots act for each guild that has a real player online.</summary>
    void ActInGuilds()
    {
        if (!_server.Servers.Options.HasBots)
            return;
        foreach (var guild in _server.Players.Where(player => player.BotPlayer is null).Select(Guilds.Of).OfType<SavedGuild>().Distinct().ToArray())
        {
            var bots = guild.Members.Where(member => IsBot(_server, member.charGuId)).ToList();
            var absent = bots.Find(member => member.lastAttendDate < guild.Day);
            if (absent is not null)
                Wake(absent.charGuId)?.SendRequest(new CS_GuildCommand { command = eGuildCommand.Attend });
            AdvanceQuests(guild, bots.Count);
            var hasWaiting = guild.Roster.Count > guild.Members.Count();
            if (guild.Roster.Count < SmallGuild && !hasWaiting && !IsBot(_server, guild.Record.masterCharGuId))
                SendApplicant(guild);
            var isWorthAllying = guild.CourtedOn != guild.Day && guild.Members.Count() >= WorthAllying;
            if (isWorthAllying && Guilds.FindInPlay(guild.Record.masterCharGuId) is { HasLeisure: true } master)
                OfferAlliance(guild, master);
            if (IsBot(_server, guild.Record.masterCharGuId))
                OpenRaid(guild);
        }
    }

    /// <summary>Opens a bot guild's raid once a day, if a real player can enter it. Ignores the level and horns that masters need, because most bots lack them.</summary>
    void OpenRaid(SavedGuild guild)
    {
        var record = guild.Record;
        // Ignores a future raidOpenDate, which was saved while the computer's clock was ahead.
        var hasOpenedToday = record.raidOpenDate >= guild.Day && record.raidOpenDate < guild.Day.AddDays(1);
        if (hasOpenedToday || record.raidZoneId != 0 || record.weeklyRaid <= 0)
            return;
        var minimum = ServerTables.Constants.guildRaidEnterContribute;
        var strongest = Guilds.Online(guild)
            .Where(player => player.BotPlayer is null && DungeonEntry.IsInTown(player) && guild.Member(player.Id)!.accumContribute >= minimum)
            .MaxBy(player => player.Character.Info.level);
        if (strongest is null)
            return;
        var raid = ServerTables.All.loaderGuild._guildRaidDataDic!.Values
            .Where(raid => raid.guildLevel <= record.level && raid.monsterLevel <= strongest.Character.Info.level)
            .MaxBy(raid => raid.monsterLevel);
        if (raid is not null)
            Guilds.OpenRaid(guild, raid.raidZoneID);
    }

    /// <summary>Moves the last logouts of all bots into the last 24 hours. Otherwise, the bots would seem to have been absent while the servers were off.</summary>
    void UpdateLastLogouts(int serverGroupId)
    {
        var now = _server.Clock.LocalNow;
        foreach (var character in _server.Servers.Accounts.All.Where(IsBot).SelectMany(account => account.CharactersOn(serverGroupId)))
        {
            var info = character.Info;
            var wholeDays = Math.Floor((now - info.lastLogout).TotalDays);
            info.lastLogout = info.lastLogout.AddDays(wholeDays);
        }
    }

    void AdvanceQuests(SavedGuild guild, int bots)
    {
        foreach (var quest in ServerTables.All.loaderGuild.GetGuildQuestDataList().Where(quest => quest.questType != (int)eQuestType.GuildAttendance))
        {
            // Rounds the progress up or down at random, so that quests with small targets advance too.
            var rounding = _server.Random.Next(StepsPerQuest);
            GuildQuests.Advance(Guilds, guild, quest, ((long)quest.questCompleteValue * bots + rounding) / StepsPerQuest);
        }
    }

    /// <summary>Makes a random bot guild offer an alliance to a guild without allies.</summary>
    void OfferAlliance(SavedGuild guild, Player master)
    {
        var candidates = Guilds.On(guild.ServerGroupId).Where(other => other != guild && WantsAlliance(other, guild)).ToArray();
        if (candidates.Length == 0)
            return;
        guild.CourtedOn = guild.Day;
        Guilds.Save(guild);
        _server.BotPlayers.StartQuestionCooldown(master);
        var offering = candidates[_server.Random.Next(candidates.Length)];
        Wake(offering.Record.masterCharGuId)!.SendRequest(new CS_GuildCommand { command = eGuildCommand.GuildRelationAllianceReq, arg2 = guild.Id });
    }

    bool WantsAlliance(SavedGuild botGuild, SavedGuild guild)
    {
        var masterId = botGuild.Record.masterCharGuId;
        if (!IsBot(_server, masterId) || _server.GuildRelations.CheckAlliance(botGuild, guild) != eCommonResult.Success)
            return false;
        var master = _server.Servers.Accounts.FindCharacter(masterId)!.Value.Character;
        return BotGuilds.ProfileOf(master.Info).Attitude == BotAttitude.Willing;
    }

    void SendApplicant(SavedGuild guild)
    {
        var free = _server.PlayersOn(guild.ServerGroupId)
            .Where(player => player.BotPlayer?.Profile.Attitude == BotAttitude.Willing && GuildJoining.CheckFree(player) == eCommonResult.Success)
            .ToArray();
        if (free.Length > 0)
            free[_server.Random.Next(free.Length)].BotPlayer!.SendRequest(new CS_GuildJoin { guildName = guild.Name });
    }
}
