using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The castles with their owners, and today's sieges with their bids.</summary>
public partial class SiegeManager : iContents
{
    public enum NotifySiegeMessageType { None, Siege_VictoryMessageType }

    const int FirstCastle = 1, AllCastles = -1;

    readonly Dictionary<int, Castle> _dicCastles = [];
    readonly Dictionary<int, SiegeInfo> _dicTodaySiege = [];

    public static SiegeManager instance => ContentsManager.Get<SiegeManager>(eContentsType.Siege)!;
    public static bool IsInstall => ContentsManager.IsInstall;

    /// <summary>Last received info of a guild that owns a castle. <see cref="OwnerGuildRelations"/> has its allies.</summary>
    public Guild MyOwnerGuildInfo { get; } = new();

    public List<GuildManager.GuildInfo> OwnerGuildRelations { get; } = [];

    /// <summary>The guild that leads the player's team. <see cref="Reset"/> keeps it for the siege's result.</summary>
    public SiegeGuild MySiegeMajorGuild { get; } = new();

    /// <summary>Id of the castle for which the player's guild fights; 0 or -1 for none.</summary>
    public int MyEnterCastleID { get; set; } = -1;

    public int MyBidRankCastleID { get; private set; } = -1;
    public SiegeTimeInfo TimeInfo { get; } = new();
    public SiegeBattleInfo BattleInfo { get; } = new();
    public SiegeResourceInfo ResourceInfo { get; } = new();

    /// <summary>Messages to show when the next list of castles arrives.</summary>
    public List<NotifySiegeMessageType> NotifySiegeMessageList { get; } = [];

    public Dictionary<int, Castle> DicCastleInfo => _dicCastles;
    public List<Castle> LstCastleInfo => [.. _dicCastles.Values];

    public bool IsGuildMaster => Guilds.IsMaster();
    public bool IsLordOfCastle => Hero is { } hero && IsSiegeOwner(hero.charGuId);
    public bool IsSiegeOwnerMember => Guilds.MyGuild is not null && GetMyGuildID() > 0 && IsSiegeOwnerGuild(GetMyGuildID());
    public bool IsSiegeOwnerOrAllience => IsSiegeOwnerMember || (Guilds.MyGuild is not null && AlliedCastleID > 0);

    /// <summary>Castle id of the player's guild; 0 if it has no castle.</summary>
    public int MyCastleID => Guilds.MyGuild is { } guild ? CastleOf(guild.id) : 0;

    /// <summary>Castle id of the player's guild, otherwise of an allied guild; 0 if none has a castle.</summary>
    public int OurCastleID
    {
        get
        {
            if (Guilds.MyGuild is null)
                return 0;
            return MyCastleID > 0 ? MyCastleID : AlliedCastleID;
        }
    }

    /// <summary>Whether a battle for the castle is running. Its shop and tax pages are locked then.</summary>
    public bool IsBesieged(int castleId) => castleId > 0 && GetSiegeState(castleId) == eSiegeState.SiegeStart;

    static GuildManager Guilds => GuildManager.instance;
    static CharacterAi? Hero => ZonePlayer.OwnCharacter is { } hero ? hero.GetCharacterAi() : null;
    int AlliedCastleID => Guilds.allianceGuildInfos.Select(ally => CastleOf(ally.guildID)).FirstOrDefault(id => id > 0);

    public override void OnZoneEnter(SC_ZoneEnter news) => OnZoneEnter();

    public override void OnSpawn(SC_ZoneMySpawn news, bool isFirst)
    {
        if (isFirst)
            ZonePacketHandler.Send_CS_CASTLE_INFO(bForce: true);
    }

    public void OnZoneEnter()
    {
        Reset();
        CloseSiegeUI();
    }

    /// <summary>Clears the data of the siege day. Castles, shops and request cooldowns stay.</summary>
    public void Reset()
    {
        foreach (var siege in _dicTodaySiege.Values)
            siege.Reset();
        _dicTodaySiege.Clear();
        MyEnterCastleID = -1;
        MyBidRankCastleID = -1;
        TimeInfo.Reset();
        BattleInfo.Reset();
        NotifySiegeMessageList.Clear();
        StopCrownMark();
    }

    /// <summary>Stores a copy of each castle, including its owner.</summary>
    public void SetOwnerGuildOfCastle(List<Castle> castles)
    {
        foreach (var castle in castles.Where(castle => castle is not null))
        {
            var copy = new Castle();
            castle.CopyTo(copy);
            _dicCastles[castle.Id] = copy;
        }
    }

    /// <summary>Sets the state of the castles' sieges. Adds a siege for each castle that has none.</summary>
    public void SetCastleIDs(List<int>? castleIds, eSiegeState state)
    {
        foreach (var id in castleIds ?? [])
        {
            if (!_dicTodaySiege.TryGetValue(id, out var siege))
            {
                siege = new SiegeInfo { CastleID = id };
                _dicTodaySiege[id] = siege;
            }
            siege.SiegeState = state;
        }
    }

    public void SetSiegeState(eSiegeState state)
    {
        foreach (var siege in _dicTodaySiege.Values)
            siege.SiegeState = state;
        if (state != eSiegeState.SiegeEnd)
            return;
        UIManager.HideShown<PopupSiegeInfo>();
        UIManager.HideShown<PopupBidSiege>();
    }

    public void SetBidState(eSiegeBidType state)
    {
        foreach (var siege in _dicTodaySiege.Values)
            siege.BidInfo.eBidState = state;
    }

    /// <summary>Fills a list with the ids of all castles. Despite its name, not for tests.</summary>
    public void TEST_CASTLE_LIST(List<int> castleIds)
    {
        castleIds.Clear();
        castleIds.AddRange((DataManager.Instance.loaderSiegeWarfare._siegeWarfareDict ?? []).Keys);
    }

    public Castle? GetCastleInfo(int castleId) => _dicCastles.GetValueOrDefault(castleId);
    public List<SiegeInfo> GetTodayOpenSiege() => [.. _dicTodaySiege.Values];
    public SiegeInfo? GetSiegeInfo(int castleId) => _dicTodaySiege.GetValueOrDefault(castleId);
    [PublicAPI] public bool IsTodayOpenSiege(int castleId) => _dicTodaySiege.ContainsKey(castleId);
    public eSiegeState GetSiegeState(int castleId) => GetSiegeInfo(castleId)?.SiegeState ?? eSiegeState.Max;
    public SiegeBidInfo? GetBidInfo(int castleId) => GetSiegeInfo(castleId)?.BidInfo;

    /// <summary>Returns the id of this zone's castle, or of the first one in zones without a castle.</summary>
    public int GetCurrentCastleId() => ZoneManager.Instance.GetCurrentZoneSettingData()?.GetSiegeWareTable()?.Id ?? FirstCastle;

    public static string GetCastleName(int castleId) => DataManager.Instance.GetCastleWarfareTable(castleId) is { } row ? Localization.Get(row.castleName)! : "";

    public long GetMyGuildID() => Hero?.guildId ?? 0;

    /// <summary>Whether the character is the master of a guild that owns a castle.</summary>
    public bool IsSiegeOwner(long charGuId)
    {
        foreach (var castle in _dicCastles.Values)
        {
            if (castle.ownerGuildMasterCharGuId == charGuId)
                return true;
        }
        return false;
    }

    public bool IsSiegeOwnerGuild(long guildId) => CastleOf(guildId) != 0;

    /// <summary>Returns a castle's tax rate in percent. For -1, the sum of all castles' rates.</summary>
    public int GetTaxRate(int castleId)
    {
        if (castleId == AllCastles)
            return _dicCastles.Values.BoundedSum(castle => castle.taxRate);
        return GetCastleInfo(castleId)?.taxRate ?? 0;
    }

    public SiegeShopHistory? GetSiegeReceipt() => MyCastleID > 0 ? ResourceInfo._dicRewardShopReceiptList.GetValueOrDefault(MyCastleID) : null;
    public int GetSiegeReceiptCount() => GetSiegeReceipt()?._lstReceiptData.Count ?? 0;

    public void SetBidRankingList(int castleId, eSiegeBidType type, List<BiddingInfo>? rows)
    {
        if (GetBidInfo(castleId) is not { } bid)
            return;
        bid.Reset();
        bid.eBidState = type;
        if (castleId == MyBidRankCastleID)
            MyBidRankCastleID = -1;
        if (rows is null)
            return;
        var byTotalGold = Comparer<BiddingInfo>.Create(CompareFunc);
        // Sorts the highest bids first. Equal bids keep their order, because both sorts are stable.
        var ranking = type == eSiegeBidType.End ? rows.Order(byTotalGold) : rows.OrderByDescending(row => row.gold);
        bid.lstBidRankGuilds.AddRange(ranking);
        if (rows.Find(row => row.guildId == GetMyGuildID()) is { } mine)
        {
            MyBidRankCastleID = castleId;
            bid.bidGold = mine.gold + mine.blindGold;
        }
    }

    /// <summary>Compares bids by total gold, then by open gold. The largest comes first.</summary>
    public static int CompareFunc(BiddingInfo a, BiddingInfo b) => (b.gold + b.blindGold, b.gold).CompareTo((a.gold + a.blindGold, a.gold));

    /// <summary>Whether the player may bid. If not, may show the reason.</summary>
    /// <param name="gold">not used: the server checks the amount</param>
    public bool CanBid(int castleId, long gold)
    {
        if (GetSiegeState(castleId) != eSiegeState.Bidding || !IsGuildMaster)
            return false;
        if (Guilds.Member_Me is not { } me || DataManager.Instance.GetCastleWarfareTable(castleId) is not { } row)
            return false;
        if (me.weekContribute < row.possibleBidWeeklyContribution)
        {
            Toast.Say("UI_Siege_TenderFailMessage3", row.possibleBidWeeklyContribution);
            return false;
        }
        if (Guilds.MyGuild?.level >= row.possibleBidGuildLevel)
            return true;
        Toast.Say("UI_Siege_TenderFailMessage2", row.possibleBidGuildLevel);
        return false;
    }

    int CastleOf(long guildId) => _dicCastles.Values.FirstOrDefault(castle => castle.guildId == guildId)?.Id ?? 0;
}
