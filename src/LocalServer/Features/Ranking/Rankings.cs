using VYRShareLib;

namespace LocalServer;

/// <summary>Ranks the characters and guilds of each server group, and rewards good ranks.</summary>
public sealed class Rankings
{
    const double RenewalSeconds = 300;

    readonly GameServer _server;
    readonly Dictionary<(int Group, eRankingType Type), List<RankedEntry>> _boards = [];
    readonly Documents<SavedBoard> _saved;

    /// <param name="Id">id of a character or a guild</param>
    /// <param name="LastRank">the rank at the previous update; 0 if unranked then</param>
    sealed record RankedEntry(long Id, long Score, int Rank, int LastRank);

    public Rankings(GameServer server)
    {
        _server = server;
        _saved = server.Servers.Store.Open("ranking", RankingJson.Default.SavedBoard, board => KeyOf(board.ServerGroupId, board.Type));
        server.InZone<CS_RankingInfo, SC_RankingInfo>(Show);
        server.Schedule.Every(RenewalSeconds, Renew);
        server.World.Spawned += ApplyRewardEffect;
        server.Schedule.WeekTurned += SendGifts;
        server.PlayerEvents.On(PlayerEventKind.Killed, playerEvent =>
        {
            if (playerEvent.Target?.Player is null)
                return;
            playerEvent.Player.Character.FightsWon++;
            playerEvent.Player.Save();
        });
    }

    static string KeyOf(int group, eRankingType type) => $"{group}/{type}";

    static LoaderRanking Tables => ServerTables.All.loaderRanking;

    /// <summary>Ranking types that have a list. Class has none: each class has its own.</summary>
    static IEnumerable<eRankingType> Types => Enum.GetValues<eRankingType>().Where(type => type != eRankingType.Class && Tables.GetRankingData(type) is not null);

    /// <summary>Updates the rankings, and the status effects that players get for their ranks.</summary>
    public void Renew()
    {
        foreach (var group in _server.Players.Select(player => player.ServerGroupId).Distinct())
            Recount(group);
        foreach (var player in _server.Players.Where(player => player is { IsInZone: true, Actor.IsSpawned: true }))
            ApplyRewardEffect(player);
    }

    /// <summary>Returns the player's rank by experience at the last update, or 0 if unranked.</summary>
    public int RankOf(Player player) =>
        _boards.GetValueOrDefault((player.ServerGroupId, eRankingType.CharacterExp))?.Find(ranked => ranked.Id == player.Id)?.Rank ?? 0;

    static eRankingType ClassBoardOf(SavedCharacter character) => ServerTables.All.GetCharacterStatData(character.Info.characterId)!.Base!.characterClass switch
    {
        eCharacterClassType.Melee or eCharacterClassType.AwakenMelee => eRankingType.ClassMelee,
        eCharacterClassType.Sword or eCharacterClassType.AwakenSword => eRankingType.ClassSword,
        eCharacterClassType.Range or eCharacterClassType.AwakenRange => eRankingType.ClassRange,
        _ => eRankingType.ClassMagic,
    };

    static long ScoreOf(SavedCharacter character, eRankingType type)
    {
        if (type == eRankingType.CharacterPvp)
            return character.FightsWon;
        var ranksExp = type == eRankingType.CharacterExp || type == ClassBoardOf(character);
        return ranksExp ? character.Info.exp : 0;
    }

    IEnumerable<SavedCharacter> CharactersOn(int group) => _server.Servers.Accounts.All.SelectMany(account => account.CharactersOn(group));

    void Recount(int group)
    {
        foreach (var type in Types)
            Recount(group, type);
    }

    void Recount(int group, eRankingType type)
    {
        var board = CreateBoard(group, type);
        _boards[(group, type)] = board;
        _saved.Save(new SavedBoard { ServerGroupId = group, Type = type, Ids = board.ConvertAll(ranked => ranked.Id) });
    }

    Dictionary<long, int> LastRanks(int group, eRankingType type)
    {
        var counted = _boards.GetValueOrDefault((group, type))?.Select(ranked => ranked.Id);
        var ids = counted ?? _saved.Find(KeyOf(group, type))?.Ids ?? [];
        return ids.Index().ToDictionary(entry => entry.Item, entry => entry.Index + 1);
    }

    List<RankedEntry> CreateBoard(int group, eRankingType type)
    {
        var row = Tables.GetRankingData(type)!;
        var lastRanks = LastRanks(group, type);
        var scores = type == eRankingType.GuildExp
            ? _server.Guilds.On(group).Select(guild => (guild.Id, Score: guild.Record.contributePoint))
            : CharactersOn(group).Where(character => character.State == eCharState.ALive).Select(character => (Id: character.Info.id, Score: ScoreOf(character, type)));
        return
        [
            .. scores.Where(entry => entry.Score >= row.registerMinScore)
                .OrderByDescending(entry => entry.Score)
                .ThenBy(entry => entry.Id)
                .Take(row.maxCheckCount)
                .Select((entry, index) => new RankedEntry(entry.Id, entry.Score, index + 1, lastRanks.GetValueOrDefault(entry.Id))),
        ];
    }

    SC_RankingInfo Show(Player player, CS_RankingInfo request)
    {
        if (Tables.GetRankingData(request.rankingType) is not { } row)
            return new() { rankingType = request.rankingType, result = eCommonResult.InvalidRankingType };
        var reply = new SC_RankingInfo { rankingType = request.rankingType };
        var group = player.ServerGroupId;
        var type = request.rankingType == eRankingType.Class ? ClassBoardOf(player.Character) : request.rankingType;
        // Creates the ranking if no periodic update has done so yet.
        if (!_boards.ContainsKey((group, type)))
            Recount(group, type);
        // Calculates PvP and class rankings at each request, because clients show an update interval only for the others.
        var isCountedNow = row.rankingCategory is eRankingCategory.Pvp or eRankingCategory.Class;
        var board = isCountedNow ? CreateBoard(group, type) : _boards[(group, type)];
        var ownId = type == eRankingType.GuildExp ? _server.Guilds.Of(player)?.Id : player.Id;
        reply.myRanking = board.Find(ranked => ranked.Id == ownId)?.Rank ?? 0;
        foreach (var ranked in board.Take(row.maxListCount))
        {
            RankingBase? entry = type == eRankingType.GuildExp ? DescribeGuild(ranked.Id) : DescribeCharacter(ranked.Id);
            if (entry is null)
                continue;
            entry.rankingType = (int)request.rankingType;
            entry.score = ranked.Score;
            entry.ranking = ranked.Rank;
            entry.lastRanking = ranked.LastRank;
            if (entry is GuildRanking guild)
                reply.guildRankingList.Add(guild);
            else
                reply.charRankingList.Add((CharacterRanking)entry);
        }
        return reply;
    }

    /// <summary>Returns the guild's row, or null if the guild was dissolved since the last update.</summary>
    GuildRanking? DescribeGuild(long guildId)
    {
        if (_server.Guilds.Find(guildId) is not { } guild || FindInfo(guild.Record.masterCharGuId) is not { } master)
            return null;
        return new()
        {
            guildId = guildId,
            guildName = guild.Name,
            guildEmblemId = guild.Record.emblemId,
            masterName = master.name,
            masterCharacterId = master.characterId,
        };
    }

    /// <summary>Returns the character's row, or null if the character was deleted since the last update.</summary>
    CharacterRanking? DescribeCharacter(long charGuId)
    {
        if (FindInfo(charGuId) is not { } info)
            return null;
        var guild = _server.Guilds.Of(charGuId);
        return new()
        {
            charGuId = info.id,
            characterName = info.name,
            characterId = info.characterId,
            guildName = guild?.Name,
            guildEmblemId = guild?.Record.emblemId ?? 0,
        };
    }

    UserCharacter? FindInfo(long charGuId) => _server.Servers.Accounts.FindCharacter(charGuId)?.Character.Info;

    /// <summary>Returns the rewards for a character's ranks. Skips rankings in which every rank would get one.</summary>
    IEnumerable<RankingRewardData> RewardsOf(SavedCharacter character)
    {
        foreach (var type in Types)
        {
            if (!_boards.TryGetValue((character.ServerGroupId, type), out var board))
                continue;
            var wouldAllWin = Tables.GetRankingReward(type, board.Count) is not null;
            if (wouldAllWin)
                continue;
            var ownId = type == eRankingType.GuildExp ? _server.Guilds.Of(character.Info.id)?.Id : character.Info.id;
            if (board.Find(ranked => ranked.Id == ownId) is { } own && Tables.GetRankingReward(type, own.Rank) is { } reward)
                yield return reward;
        }
    }

    /// <summary>Replaces the player's ranking effects with the strongest he earns. Does nothing before all rankings are calculated.</summary>
    void ApplyRewardEffect(Player player)
    {
        if (!Types.All(type => _boards.ContainsKey((player.ServerGroupId, type))))
            return;
        var due = RewardsOf(player.Character).SelectMany(reward => reward.statusEffectId ?? [])
            .OrderByDescending(id => ServerTables.All.GetStatusEffect(id)!.level).FirstOrDefault();
        var all = Tables.GetRankingRewardData()!.Values.SelectMany(rewards => rewards).SelectMany(reward => reward.statusEffectId ?? []);
        StatusEffects.ApplyOnly(player.Actor, due, all);
    }

    /// <summary>Mails a character the weekly rewards when it first plays in a new week.</summary>
    void SendGifts(Player player)
    {
        var character = player.Character;
        // Skips the first weekly reset, which comes at the first login and brings no rewards.
        var isFirstWeek = !character.HasMetAWeek;
        character.HasMetAWeek = true;
        if (isFirstWeek || player.BotPlayer is not null)
            return;
        Recount(player.ServerGroupId);
        foreach (var reward in RewardsOf(character).Where(reward => reward.rewardItemId != 0))
            MailSender.Send(_server, character, eMailSubType.RankingReward, [ItemStacks.Of(reward.rewardItemId, reward.rewardItemCount)]);
    }
}
