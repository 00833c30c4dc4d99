/*
 * Keeps ranked boards of characters and guilds for each server group, and answers the ranking
 * window from them. Renew recounts the boards at a fixed interval and then hands out the status
 * effects; a player who spawns in between gets his from the boards as they stand. Each recount
 * reads the previous board before replacing it, which gives the change of rank, and stores the
 * order of ids so that this survives a restart. The weekly gifts recount first and then use the
 * same rewards as the status effects.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Who is best, among all characters of a server group, in play or not. Good places bring a status effect, and a gift by mail once a week.</summary>
public sealed class Rankings
{
    /// <summary>
    /// Also roughly how old a stored board can get while someone plays on its group.
    /// </summary>
    const double RenewalSeconds = 300;

    readonly GameServer _server;
    /// <summary>
    /// A missing key means that the board has not been counted in this run. The type Class is no
    /// key: it stands for the asking player's own class board.
    /// </summary>
    readonly Dictionary<(int Group, eRankingType Type), List<Holder>> _boards = [];
    /// <summary>
    /// Holds just the order of ids, without scores, and is read only while a board is missing from
    /// _boards.
    /// </summary>
    readonly Documents<SavedBoard> _saved;

    /// <summary>A character or a guild at its place. The place of the count before is 0 for a newcomer.</summary>
    sealed record Holder(long Id, long Score, int Place, int Before);

    public Rankings(GameServer server)
    {
        _server = server;
        _saved = server.Servers.Store.Open("ranking", RankingJson.Default.SavedBoard, board => KeyOf(board.ServerGroupId, board.Type));
        server.InZone<CS_RankingInfo, SC_RankingInfo>(Answer);
        server.Schedule.Every(RenewalSeconds, Renew);
        server.World.Spawned += Honour;
        server.Schedule.WeekTurned += SendGifts;
        // Only kills of players raise the Pvp score. It is saved at once and shows on the boards
        // from the next count.
        server.PlayerEvents.On(PlayerEventKind.Killed, playerEvent =>
        {
            if (playerEvent.Target?.Player is null)
                return;
            playerEvent.Player.Character.FightsWon++;
            playerEvent.Player.Save();
        });
    }

    /// <summary>
    /// Used both to file a saved board and to look it up, so a change of the format would lose the
    /// places saved before.
    /// </summary>
    static string KeyOf(int group, eRankingType type) => $"{group}/{type}";

    static LoaderRanking Tables => ServerTables.All.loaderRanking;

    /// <summary>All that are counted; each class has a board of its own.</summary>
    static IEnumerable<eRankingType> Types => Enum.GetValues<eRankingType>().Where(type => type != eRankingType.Class && Tables.GetRankingData(type) is not null);

    /// <summary>Counts anew all boards of the server groups on which someone plays.</summary>
    public void Renew()
    {
        // Boards of groups without players keep their last count.
        foreach (var group in _server.Players.Select(player => player.ServerGroupId).Distinct())
            Recount(group);
        // Comes after all recounts, so that honours follow the new places. Players who are not
        // spawned are left out here and get theirs through the Spawned event.
        foreach (var player in _server.Players.Where(player => player is { IsInZone: true, Actor.IsSpawned: true }))
            Honour(player);
    }

    /// <summary>The place by experience at the last count; 0 for none.</summary>
    public int PlaceOf(Player player) =>
        _boards.GetValueOrDefault((player.ServerGroupId, eRankingType.CharacterExp))?.Find(holder => holder.Id == player.Id)?.Place ?? 0;

    /// <summary>
    /// Any class not named here falls to the magic board, so a new class needs a line of its own.
    /// </summary>
    static eRankingType ClassBoardOf(SavedCharacter character) => ServerTables.All.GetCharacterStatData(character.Info.characterId)!.Base!.characterClass switch
    {
        eCharacterClassType.Melee or eCharacterClassType.AwakenMelee => eRankingType.ClassMelee,
        eCharacterClassType.Sword or eCharacterClassType.AwakenSword => eRankingType.ClassSword,
        eCharacterClassType.Range or eCharacterClassType.AwakenRange => eRankingType.ClassRange,
        _ => eRankingType.ClassMagic,
    };

    /// <summary>
    /// A character scores 0 on the boards of other classes. Only a registerMinScore above 0 keeps
    /// it off them.
    /// </summary>
    static long ScoreOf(SavedCharacter character, eRankingType type) => type == eRankingType.CharacterPvp ? character.FightsWon
        : type == eRankingType.CharacterExp || type == ClassBoardOf(character) ? character.Info.exp : 0;

    IEnumerable<SavedCharacter> CharactersOn(int group) => _server.Servers.Accounts.All.SelectMany(account => account.CharactersOn(group));

    void Recount(int group)
    {
        foreach (var type in Types)
            Recount(group, type);
    }

    void Recount(int group, eRankingType type)
    {
        // Count runs before the new board is put in place, so it still finds the old one as the
        // count before.
        var board = _boards[(group, type)] = Count(group, type);
        // A damaged document is not overwritten. The board in memory works all the same.
        if (!_saved.IsDamaged(KeyOf(group, type)))
            _saved.Save(new SavedBoard { ServerGroupId = group, Type = type, Ids = board.ConvertAll(holder => holder.Id) });
    }

    /// <summary>
    /// Takes the board in memory, else the saved one, else nothing. Places follow from the order:
    /// the ids 7, 3, 9 become the places 1, 2, 3. An id must not occur twice, or ToDictionary
    /// throws.
    /// </summary>
    Dictionary<long, int> LastPlaces(int group, eRankingType type) =>
        (_boards.GetValueOrDefault((group, type))?.Select(holder => holder.Id) ?? _saved.Find(KeyOf(group, type))?.Ids ?? [])
        .Select((id, index) => (id, Place: index + 1)).ToDictionary(one => one.id, one => one.Place);

    /// <summary>
    /// Stores nothing itself, so it can also serve a single request without shifting the places
    /// that later counts compare with.
    /// </summary>
    List<Holder> Count(int group, eRankingType type)
    {
        var row = Tables.GetRankingData(type)!;
        var before = LastPlaces(group, type);
        // Guilds are scored by their contribution, characters by ScoreOf and only while their
        // State is ALive.
        var scores = type == eRankingType.GuildExp
            ? _server.Guilds.On(group).Select(guild => (guild.Id, Score: guild.Record.contributePoint))
            : CharactersOn(group).Where(character => character.State == eCharState.ALive).Select(character => (Id: character.Info.id, Score: ScoreOf(character, type)));
        // Equal scores do not share a place; the lower id goes first. With a minimum of 30, the
        // ids 8, 3 and 5 with scores 50, 50 and 20 give 3 the first place and 8 the second, while
        // 5 is left out.
        return
        [
            .. scores.Where(one => one.Score >= row.registerMinScore).OrderByDescending(one => one.Score).ThenBy(one => one.Id).Take(row.maxCheckCount)
                .Select((one, index) => new Holder(one.Id, one.Score, index + 1, before.GetValueOrDefault(one.Id))),
        ];
    }

    SC_RankingInfo Answer(Player player, CS_RankingInfo request)
    {
        var reply = new SC_RankingInfo { rankingType = request.rankingType };
        if (Tables.GetRankingData(request.rankingType) is not { } row)
            return new() { rankingType = request.rankingType, result = eCommonResult.InvalidRankingType };
        var group = player.ServerGroupId;
        var type = request.rankingType == eRankingType.Class ? ClassBoardOf(player.Character) : request.rankingType;
        // Someone may ask before the first renewal. This count is kept, and so becomes the one
        // that the next compares with.
        if (!_boards.ContainsKey((group, type)))
            Recount(group, type);
        // The window tells of no wait for these two.
        var board = row.rankingCategory is eRankingCategory.Pvp or eRankingCategory.Class ? Count(group, type) : _boards[(group, type)];
        // Without a guild this is null, which equals no holder's id, so the player's place is 0.
        var ownId = type == eRankingType.GuildExp ? _server.Guilds.Of(player)?.Id : player.Id;
        // Searched in the whole board, not just in the part listed below, so a player can see a
        // place beyond maxListCount.
        reply.myRanking = board.Find(holder => holder.Id == ownId)?.Place ?? 0;
        foreach (var holder in board.Take(row.maxListCount))
        {
            // One that has gone is skipped without a substitute: the list gets shorter, and the
            // places after it keep their numbers.
            if (Describe(holder, type) is not { } entry)
                continue;
            (entry.rankingType, entry.score, entry.ranking, entry.lastRanking) = ((int)request.rankingType, holder.Score, holder.Place, holder.Before);
            if (entry is GuildRanking guild)
                reply.guildRankingList.Add(guild);
            else
                reply.charRankingList.Add((CharacterRanking)entry);
        }
        return reply;
    }

    /// <summary>None for one that has gone since the count.</summary>
    RankingBase? Describe(Holder holder, eRankingType type)
    {
        var guild = type == eRankingType.GuildExp ? _server.Guilds.Find(holder.Id) : _server.Guilds.Of(holder.Id);
        // A guild that is gone leads to the id 0. No character may have that id, because the
        // guild's name is read further down without a check.
        var characterId = type == eRankingType.GuildExp ? guild?.Record.masterCharGuId ?? 0 : holder.Id;
        if (_server.Servers.Accounts.FindCharacter(characterId)?.Character.Info is not { } who)
            return null;
        var emblemId = guild?.Record.emblemId ?? 0;
        return type == eRankingType.GuildExp
            ? new GuildRanking { guildId = holder.Id, guildName = guild!.Name, guildEmblemId = emblemId, masterName = who.name, masterCharacterId = who.characterId }
            : new CharacterRanking { charGuId = who.id, characterName = who.name, characterId = who.characterId, guildName = guild?.Name, guildEmblemId = emblemId };
    }

    /// <summary>What a character's places bring. A board so short that everyone on it would win brings nothing.</summary>
    IEnumerable<RankingRewardData> RewardsOf(SavedCharacter character)
    {
        foreach (var type in Types)
        {
            // Asks for the reward of the last place on the board. If places 1 to 10 are rewarded,
            // a board of 8 brings nothing, and one of 11 pays the first ten. Boards not yet
            // counted are passed over as well.
            if (!_boards.TryGetValue((character.ServerGroupId, type), out var board) || Tables.GetRankingReward(type, board.Count) is not null)
                continue;
            var ownId = type != eRankingType.GuildExp ? character.Info.id : _server.Guilds.Of(character.Info.id)?.Id;
            if (board.Find(holder => holder.Id == ownId) is { } own && Tables.GetRankingReward(type, own.Place) is { } reward)
                yield return reward;
        }
    }

    /// <summary>The honours replace each other, so only the highest is worn. Before the first count everyone keeps what he had.</summary>
    void Honour(Player player)
    {
        // With a board missing, a place on it would go unseen and its honour could be taken away
        // wrongly.
        if (!Types.All(type => _boards.ContainsKey((player.ServerGroupId, type))))
            return;
        // One reward can name several effects, and several boards can bring rewards; the effect of
        // the highest level wins. It is 0 when no place brings any.
        var due = RewardsOf(player.Character).SelectMany(reward => reward.statusEffectId ?? [])
            .OrderByDescending(id => ServerTables.All.GetStatusEffect(id)!.level).FirstOrDefault();
        // Every effect that any ranking reward can bring, so that KeepOnly knows which ones
        // compete with the one that is due.
        var all = Tables.GetRankingRewardData()!.Values.SelectMany(rewards => rewards).SelectMany(reward => reward.statusEffectId ?? []);
        StatusEffects.KeepOnly(player.Actor, due, all);
    }

    /// <summary>These servers seldom run at the turn of the week, so each character is paid when it first meets a new one.</summary>
    void SendGifts(Player player)
    {
        var character = player.Character;
        var isFirstWeek = !player.Character.HasMetAWeek;
        // Set before the return, so that bots and newcomers are marked too and the next turn of
        // the week finds the mark.
        character.HasMetAWeek = true;
        if (isFirstWeek || player.BotPlayer is not null)
            return;
        // Gifts go by the places of this moment, not by those of the last renewal. RewardsOf reads
        // the boards, so the recount must come first.
        Recount(player.ServerGroupId);
        // Rewards without an item bring only a status effect. Each remaining one is sent as a mail
        // of its own, so places on two boards can bring two mails.
        foreach (var reward in RewardsOf(character).Where(reward => reward.rewardItemId != 0))
            MailSender.Send(_server, character, eMailSubType.RankingReward, [ItemStacks.Of(reward.rewardItemId, reward.rewardItemCount)]);
    }
}
