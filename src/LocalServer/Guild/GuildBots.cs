using VYRShareLib;

namespace LocalServer;

/// <summary>What bots do in guilds. Those of the old guilds are out of play until someone needs their answer.</summary>
public sealed class GuildBots
{
    const double Thinks = 4, StaysAwake = 90, Beat = 45, WatchesSeeker = 90;

    /// <summary>A bot does one part in so many of each quest in a beat.</summary>
    const int QuestShares = 300;

    /// <summary>They join the guild of a real player until it has so many members.</summary>
    public const int SmallGuild = 6;

    /// <summary>From so many members on a guild of a real player is worth an alliance.</summary>
    const int WorthAllying = 3;

    readonly GameServer _server;
    readonly HashSet<long> _noticed = [];

    public GuildBots(GameServer server)
    {
        _server = server;
        server.BotPlayers.MovedIn += group => BotGuilds.Found(server, group.id);
        server.Schedule.Every(Beat, Live);
        server.BotPlayers.On<SC_GuildInvited>((botPlayer, invitation) =>
        {
            if (invitation.result == eCommonResult.Success)
                Answer(botPlayer, isWilling => new CS_GuildJoin { guildName = invitation.guild.name, isInvited = true, cancelJoin = !isWilling });
        });
        server.BotPlayers.On<SC_GuildAllinceReq>((botPlayer, wish) => Answer(botPlayer, isWilling => new CS_GuildCommand
        {
            command = eGuildCommand.GuildRelationAllianceAck, arg2 = wish.reqGuild.id, arg1 = (int)(isWilling ? eGuildRelationType.Alliance : eGuildRelationType.Reject),
        }));
        server.BotPlayers.On<SC_GuildMemberPositionChange>((botPlayer, news) =>
        {
            if (news.position != eGuildMemberPosition.WaitingJoin || news.guild.masterCharGuId != botPlayer.Player.Id)
                return;
            Answer(botPlayer, isWilling => new CS_GuildCommand
            {
                command = isWilling ? eGuildCommand.PermitJoin : eGuildCommand.RejectJoin, targetCharGuId = news.targetCharGuId, targetCharName = news.targetName,
            });
        });
    }

    Guilds Guilds => _server.Guilds;

    public static bool IsBot(GameServer server, long charGuId) =>
        server.Servers.Accounts.FindCharacter(charGuId)?.Account.LoginId.StartsWith(AccountStore.BotPrefix, StringComparison.Ordinal) == true;

    /// <summary>Has a bot in play for a while. None for the character of a real player.</summary>
    public BotPlayer? Wake(long charGuId)
    {
        if (!IsBot(_server, charGuId))
            return null;
        var character = _server.Servers.Accounts.FindCharacter(charGuId)!.Value.Character;
        var botPlayer = _server.BotPlayers.Find(character.ServerGroupId, character.Info.name!)
            ?? _server.BotPlayers.Add(_server.Servers.Options.Groups.First(group => group.id == character.ServerGroupId), BotGuilds.CardOf(character.Info));
        if (botPlayer is not { Player.IsInZone: false })
            return botPlayer;
        botPlayer.SignIn();
        _server.Schedule.After(StaysAwake, () =>
        {
            if (botPlayer is { Strolls: true, Player.IsInZone: true })
                botPlayer.SignOut();
        });
        return botPlayer;
    }

    /// <summary>Sends so many of the guilds' bots to a battle. Those who are in a party stay with it.</summary>
    internal List<BotPlayer> Muster(IEnumerable<SavedGuild> guilds, int count, Place post)
    {
        var fighters = guilds.SelectMany(guild => guild.Members).Select(member => Wake(member.charGuId)).OfType<BotPlayer>()
            .Where(botPlayer => _server.Parties.Of(botPlayer.Player) is null).Take(count).ToList();
        fighters.ForEach(fighter => fighter.GoTo(post));
        return fighters;
    }

    /// <summary>After the battle each goes back to what it did before.</summary>
    internal static void Dismiss(BotPlayer fighter)
    {
        if (!fighter.Player.IsInZone)
            return;
        fighter.Foe = null;
        fighter.Strolls = true;
        fighter.SignOut();
        if (fighter.Card.IsPlaying)
            fighter.SignIn();
    }

    /// <summary>The master of an old guild lists those as enemies who have taken a manor or the castle from it.</summary>
    internal void AddThreat(SavedGuild? loser, SavedGuild? winner)
    {
        if (loser is not null && winner is not null && loser != winner && !IsBot(_server, winner.Record.masterCharGuId))
            Wake(loser.Record.masterCharGuId)?.SendRequest(new CS_GuildCommand { command = eGuildCommand.GuildRelationHostile, arg2 = winner.Id });
    }

    /// <summary>One who looks at the guilds and then stays without any is invited, once.</summary>
    internal void Notice(Player seeker)
    {
        var id = seeker.Id;
        if (_server.Servers.Options.HasBots && _noticed.Add(id))
            _server.Schedule.After(WatchesSeeker, () => Invite(id));
    }

    static void Answer(BotPlayer botPlayer, Func<bool, IPacket> answer)
    {
        if (botPlayer.Card.Attitude != BotAttitude.Silent)
            botPlayer.SendRequest(answer(botPlayer.Card.Attitude == BotAttitude.Willing), Thinks);
    }

    void Invite(long seekerId)
    {
        if (Guilds.FindInPlay(seekerId) is not { } seeker || GuildJoining.CheckFree(seeker) != eCommonResult.Success)
            return;
        if (Guilds.On(seeker.ServerGroupId).LastOrDefault(guild => !guild.IsFull && IsBot(_server, guild.Record.masterCharGuId)) is { } host)
            Wake(host.Record.masterCharGuId)?.SendRequest(new CS_GuildCommand { command = eGuildCommand.Invite, targetCharName = seeker.Name });
    }

    /// <summary>Only a guild with a real member in play has a life to be seen.</summary>
    void Live()
    {
        if (!_server.Servers.Options.HasBots)
            return;
        foreach (var guild in _server.Players.Where(player => player.BotPlayer is null).Select(Guilds.Of).OfType<SavedGuild>().Distinct().ToArray())
        {
            var bots = guild.Members.Where(member => IsBot(_server, member.charGuId)).ToList();
            if (bots.Find(member => member.lastAttendDate < guild.Day) is { } late)
                Wake(late.charGuId)?.SendRequest(new CS_GuildCommand { command = eGuildCommand.Attend });
            foreach (var quest in ServerTables.All.loaderGuild.GetGuildQuestDataList().Where(quest => quest.questType != (int)eQuestType.GuildAttendance))
                GuildQuests.Advance(Guilds, guild, quest, ((long)quest.questCompleteValue * bots.Count + _server.Random.Next(QuestShares)) / QuestShares);
            if (guild.Roster.Count < SmallGuild && guild.Roster.Count == guild.Members.Count() && !IsBot(_server, guild.Record.masterCharGuId))
                Apply(guild);
            if (guild.CourtedOn != guild.Day && guild.Members.Count() >= WorthAllying && Guilds.FindInPlay(guild.Record.masterCharGuId) is { HasLeisure: true } master)
                Court(guild, master);
        }
    }

    /// <summary>Has one of the old guilds offer an alliance, to a guild that has none.</summary>
    void Court(SavedGuild guild, Player master)
    {
        var suitors = Guilds.On(guild.ServerGroupId).Where(other => other != guild && IsBot(_server, other.Record.masterCharGuId)
            && _server.GuildRelations.CheckAlliance(other, guild) == eCommonResult.Success
            && BotGuilds.CardOf(_server.Servers.Accounts.FindCharacter(other.Record.masterCharGuId)!.Value.Character.Info).Attitude == BotAttitude.Willing).ToArray();
        if (suitors.Length == 0)
            return;
        guild.CourtedOn = guild.Day;
        Guilds.Save(guild);
        _server.BotPlayers.LeaveInPeace(master);
        Wake(suitors[_server.Random.Next(suitors.Length)].Record.masterCharGuId)!.SendRequest(new CS_GuildCommand { command = eGuildCommand.GuildRelationAllianceReq, arg2 = guild.Id });
    }

    void Apply(SavedGuild guild)
    {
        var free = _server.PlayersOn(guild.ServerGroupId)
            .Where(player => player.BotPlayer?.Card.Attitude == BotAttitude.Willing && GuildJoining.CheckFree(player) == eCommonResult.Success);
        if (free.ToArray() is { Length: > 0 } all)
            all[_server.Random.Next(all.Length)].BotPlayer!.SendRequest(new CS_GuildJoin { guildName = guild.Name });
    }
}
