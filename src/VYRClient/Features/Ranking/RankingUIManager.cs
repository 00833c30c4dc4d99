/*
 * Stores the rows of each ranking type, the categories from the ranking table and the player's own
 * rank. SetRankingInfo converts a server message into pooled rows, stores them and refreshes the
 * open window. Cards then read their rows by index through currentRankingType, which also selects
 * the reward table. PopRankCard supplies cards from the pools that CreateCardPool sets up; cards
 * registered with SetListRankingCard go back through PushAllRankCard.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>The last received rankings, and the cards of the ranking window.</summary>
public partial class RankingUIManager : iContents
{
    const int RowBatch = 100, CardBatch = 7, SortCardBatch = 3;

    readonly Dictionary<eRankingType, List<RankingUIData>> dicRanking = [];
    /// <summary>
    /// Keeps the categories in the order in which the table first names them.
    /// </summary>
    readonly OrderedDictionary<eRankingCategory, List<eRankingType>> dicRankingCategory = [];
    /// <summary>
    /// The cards in use. They must all be of one class, because PushAll casts them to a single
    /// type.
    /// </summary>
    readonly List<RankingCard> listRankingCards = [];
    MyRankingInfo _myRankingInfo;

    public static RankingUIManager Instance => ContentsManager.Get<RankingUIManager>(eContentsType.Ranking)!;

    /// <summary>The ranking that is shown. Like the category, it is None while the window is closed.</summary>
    public eRankingType currentRankingType { get; set; }
    public eRankingCategory currentRankingCategory { get; set; }
    public MyRankingInfo myRankingInfo => _myRankingInfo;

    public override void OnInstall()
    {
        SetCategoryAndType();
        // Clears a row when it returns to the pool, so that no old names or scores remain in it.
        ResourceManager.CreateTypePool(RowBatch, static () => new RankingUIData(), onPush: static row => row.Clear());
    }

    public override void OnSceneLoad(eSceneType sceneType, int zoneID)
    {
        // The own rank belongs to the character that was played before the return to the lobby.
        if (sceneType == eSceneType.Lobby)
            ClearMyRankingInfo();
    }

    /// <summary>Reads the ranking table. Returns each category with its types of rankings.</summary>
    public OrderedDictionary<eRankingCategory, List<eRankingType>> SetCategoryAndType()
    {
        // A missing table gives no categories. The two checks below skip duplicates: the rows (A,
        // X), (A, Y), (A, X) give A the types X and Y, and a second call adds nothing.
        foreach (var row in (DataManager.Instance.loaderRanking?.GetRankingDataDic() ?? []).Values)
        {
            dicRankingCategory.TryAdd(row.rankingCategory, []);
            if (!dicRankingCategory[row.rankingCategory].Contains(row.rankingType))
                dicRankingCategory[row.rankingCategory].Add(row.rankingType);
        }
        return dicRankingCategory;
    }

    public List<eRankingCategory> GetRankingCategory() => [.. dicRankingCategory.Keys];
    /// <summary>
    /// Returns the manager's own list, or null for an unknown category. Callers must not change it,
    /// unlike the new list from GetRankingCategory.
    /// </summary>
    public List<eRankingType>? GetRankingTypeinCategory(eRankingCategory category) => dicRankingCategory.GetValueOrDefault(category);

    public void SendRankingPacket(eRankingType type) => ZonePacketHandler.SendRankingInfo(type);
    public void ClearMyRankingInfo() => _myRankingInfo = default;

    public int GetCurrentDataCount() => GetRankingData(currentRankingType)?.Count ?? 0;
    /// <summary>
    /// Returns null for an index outside the list, which RankingCard.SetData relies on.
    /// </summary>
    public RankingUIData? GetRankingData(int index) => GetRankingData(currentRankingType)?.ElementAtOrDefault(index);
    public List<RankingUIData>? GetRankingData(eRankingType type) => dicRanking.GetValueOrDefault(type);
    public RankingUIData PopRankDataInstance() => ResourceManager.PopType<RankingUIData>();

    [PublicAPI] public void ArrangeRankList(eRankingType type, List<RankingUIData> rows) => SetRankingListToDic(type, rows);

    /// <summary>
    /// Keeps the first list of a type as the stored one, so its caller must not reuse it. Later
    /// lists are only copied into it: after 100 rows and then 80, the same list object holds the 80
    /// new rows.
    /// </summary>
    public void SetRankingListToDic(eRankingType type, List<RankingUIData> rows)
    {
        dicRanking.TryAdd(type, rows);
        var stored = dicRanking[type];
        // The lists are the same object after a first add, and clearing it would lose the new
        // rows.
        if (stored == rows)
            return;
        // Updates the stored list in place, because callers of GetRankingData may have kept it.
        stored.Clear();
        stored.AddRange(rows);
    }

    public void SetRankingInfo(SC_RankingInfo recv)
    {
        var name = ZonePlayer.Instance.PCName;
        var guild = GuildManager.instance.MyGuild;
        RankingBase? own = null;
        if (recv.rankingType is eRankingType.CharacterExp or eRankingType.CharacterPvp or eRankingType.Class)
        {
            // Finds the player by name, and takes the last entry if several match.
            own = recv.charRankingList.FindLast(entry => entry.characterName == name);
            SetRankingListToDic(recv.rankingType,
                recv.charRankingList.ConvertAll(entry => RowOf(entry, entry.characterName, entry.characterId, entry.guildName, entry.guildEmblemId)));
        }
        else if (recv.rankingType == eRankingType.GuildExp)
        {
            // Without a guild the id compared with is null, so no entry matches.
            own = recv.guildRankingList.FindLast(entry => entry.guildId == guild?.id);
            SetRankingListToDic(recv.rankingType,
                recv.guildRankingList.ConvertAll(entry => RowOf(entry, entry.masterName, entry.masterCharacterId, entry.guildName, entry.guildEmblemId)));
        }
        var lacksGuild = recv.rankingType == eRankingType.GuildExp && own is null && string.IsNullOrEmpty(guild?.name);
        var characterId = ZonePlayer.OwnCharacter is { } hero ? hero.GetCharacterAi().charId : 0;
        // Prefers the entry in the list. If the player is not listed and myRanking is 250, the
        // result is rank 250, previous rank 0 and inRanking false.
        var ranking = new MyRankingInfo.RankingInfo(own?.ranking ?? recv.myRanking, own?.lastRanking ?? 0, inRanking: own is not null, isInvalid: lacksGuild);
        _myRankingInfo = new(name, characterId, guild?.name, guild?.emblemId ?? 0, ranking);
        // Comes last, so that the window finds both the new rows and the new own rank.
        if (UIManager.Find<WindowRanking>() is { } window)
            window.RefreshRanking();
    }

    /// <summary>
    /// Item id 0 means that there is no item reward; the cards test for it.
    /// </summary>
    public ItemIdCountPair FindRankingRewardItem(int rank) => RewardOf(rank) is { } row ? new(row.rewardItemId, row.rewardItemCount) : new(0, 0);
    public string GetRankingRewardIcon(int rank) => RewardOf(rank)?.icon ?? "";
    public int[]? GetRankingRewardStatusEffect(int rank) => RewardOf(rank)?.statusEffectId;

    /// <summary>Returns the status effect to show as the reward of a rank, or null.</summary>
    public StatusEffect? GetShownStatusEffect(int rank) =>
        GetRankingRewardStatusEffect(rank)?.Select(DataManager.Instance.GetStatusEffect).LastOrDefault(effect => effect is not null);

    /// <summary>Creates the pools of ranking cards. Runs only when the ranking window is created.</summary>
    public void CreateCardPool()
    {
        CardPool.Create<ListCardCharRank>(CardBatch, onPush: static card => card.PushCard());
        CardPool.Create<ListCardGuildRank>(CardBatch, onPush: static card => card.PushCard());
        CardPool.Create<ListCardBattleRank>(CardBatch, onPush: static card => card.PushCard());
        CardPool.Create<ListCardRankingSort>(SortCardBatch, onPush: static card => card.PushCard());
    }

    /// <summary>
    /// The type T must be the class that belongs to the path, or a base class of it such as
    /// RankingCard. Otherwise the result is null, as it is for an unknown path.
    /// </summary>
    public T? PopRankCard<T>(string? path) where T : UICard => path switch
    {
        UIName.LISTCARD_CHAR_RANK => ResourceManager.PopType<ListCardCharRank>() as T,
        UIName.LISTCARD_GUILD_RANK => ResourceManager.PopType<ListCardGuildRank>() as T,
        UIName.LISTCARD_BATTLE_RANK => ResourceManager.PopType<ListCardBattleRank>() as T,
        UIName.LISTCARD_RANKING_SORT => ResourceManager.PopType<ListCardRankingSort>() as T,
        _ => null,
    };

    /// <summary>
    /// Register each card taken for the list, because PushAllRankCard returns only registered
    /// cards.
    /// </summary>
    public void SetListRankingCard(RankingCard card) => listRankingCards.Add(card);
    [PublicAPI] public int GetListCount() => listRankingCards.Count;

    /// <summary>Returns the ranking window's cards to their pool. <paramref name="path"/> is the template from which they were created.</summary>
    public void PushAllRankCard(string? path)
    {
        // The path must match the registered cards, otherwise the cast in PushAll throws. An
        // unknown path returns nothing and leaves the cards registered.
        switch (path)
        {
            case UIName.LISTCARD_CHAR_RANK: PushAll<ListCardCharRank>(); break;
            case UIName.LISTCARD_GUILD_RANK: PushAll<ListCardGuildRank>(); break;
            case UIName.LISTCARD_BATTLE_RANK: PushAll<ListCardBattleRank>(); break;
        }
    }

    void PushAll<T>() where T : RankingCard
    {
        // Builds a new list of the concrete type, from which the generic pool call infers its type
        // argument.
        CardPool.PushAll(listRankingCards.ConvertAll(card => (T)card));
        listRankingCards.Clear();
    }

    /// <summary>
    /// Uses the reward table of the shown ranking, so currentRankingType must be set first. Both
    /// limits are inclusive: with the ranges 1 to 1 and 2 to 10, rank 10 gets the second row and
    /// rank 11 gets null. If ranges overlap, the last one wins.
    /// </summary>
    RankingRewardData? RewardOf(int rank) =>
        DataManager.Instance.GetRankingRewardData(currentRankingType)?.FindLast(row => row.startRanking <= rank && rank <= row.endRanking);

    /// <summary>
    /// Sets every field of the pooled row. Null names become empty strings, because the cards read
    /// their Length.
    /// </summary>
    RankingUIData RowOf(RankingBase entry, string? name, int characterId, string? guildName, long emblemId)
    {
        var row = PopRankDataInstance();
        row.rank = entry.ranking;
        row.score = entry.GetScore();
        row.lastRanking = entry.lastRanking;
        row.regDate = entry.regDate;
        row.characterName = name ?? "";
        row.characterId = characterId;
        row.guildName = guildName ?? "";
        row.guildEmblemId = emblemId;
        return row;
    }

    /// <summary>Rank of the player, or of his guild, in the last ranking that the server has sent.</summary>
    public readonly record struct MyRankingInfo(string? charName, int charID, string? guildName, long guildEmblemID, MyRankingInfo.RankingInfo ranking)
    {
        /// <param name="inRanking">whether the list contains the player or his guild</param>
        /// <param name="isInvalid">true for a guild ranking if the player has no guild</param>
        public readonly record struct RankingInfo(int ranking, int lastRanking, bool inRanking, bool isInvalid);
    }
}
