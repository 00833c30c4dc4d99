using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The castles and their owners, today's sieges with their bids, and what the rest of the game asks about them.</summary>
public partial class SiegeManager : iContents
{
    public enum NotifySiegeMessageType { None, Siege_VictoryMessageType }

    const int FirstCastle = 1, AllCastles = -1;

    readonly Dictionary<int, Castle> _dicCastles = [];
    readonly Dictionary<int, SiegeInfo> _dicTodaySiege = [];

    public static SiegeManager instance => ContentsManager.Get<SiegeManager>(eContentsType.Siege)!;
    public static bool IsInstall => ContentsManager.IsInstall;

    /// <summary>The guild that holds our castle, as it was last received, and its allies.</summary>
    public Guild MyOwnerGuildInfo { get; } = new();

    public List<GuildManager.GuildInfo> OwnerGuildRelations { get; } = [];

    /// <summary>The guild that leads the player's team. It outlasts <see cref="Reset"/>, which comes before the result is drawn.</summary>
    public SiegeGuild MySiegeMajorGuild { get; } = new();

    /// <summary>Above 0 when the player's guild takes part in a battle.</summary>
    public int MyEnterCastleID { get; set; } = -1;

    public int MyBidRankCastleID { get; private set; } = -1;
    public SiegeTimeInfo TimeInfo { get; } = new();
    public SiegeBattleInfo BattleInfo { get; } = new();
    public SiegeResourceInfo ResourceInfo { get; } = new();

    /// <summary>What is announced when the castles next arrive.</summary>
    public List<NotifySiegeMessageType> NotifySiegeMessageList { get; } = [];

    public Dictionary<int, Castle> DicCastleInfo => _dicCastles;
    public List<Castle> LstCastleInfo => [.. _dicCastles.Values];

    public bool IsGuildMaster => Guilds.IsMaster();
    public bool IsLordOfCastle => Hero is { } hero && IsSiegeOwner(hero.charGuId);
    public bool IsSiegeOwnerMember => Guilds.MyGuild is not null && GetMyGuildID() > 0 && IsSiegeOwnerGuild(GetMyGuildID());
    public bool IsSiegeOwnerOrAllience => IsSiegeOwnerMember || (Guilds.MyGuild is not null && AlliedCastleID > 0);

    /// <summary>The castle of the player's guild, or 0.</summary>
    public int MyCastleID => Guilds.MyGuild is { } guild ? CastleOf(guild.id) : 0;

    /// <summary>The castle of the player's guild, or else of an ally, or 0.</summary>
    public int OurCastleID
    {
        get
        {
            if (Guilds.MyGuild is null)
                return 0;
            return MyCastleID > 0 ? MyCastleID : AlliedCastleID;
        }
    }

    /// <summary>Shop and taxes of a castle rest while it is fought over.</summary>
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

    /// <summary>Forgets the siege day. Castles, shops and throttles stay.</summary>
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

    public void SetOwnerGuildOfCastle(List<Castle> castles)
    {
        foreach (var castle in castles.Where(castle => castle is not null))
        {
            var copy = new Castle();
            castle.CopyTo(copy);
            _dicCastles[castle.Id] = copy;
        }
    }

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

    /// <summary>The castles that are besieged on a siege day: all of the table.</summary>
    public void TEST_CASTLE_LIST(List<int> castleIds)
    {
        castleIds.Clear();
        castleIds.AddRange((DataManager.Instance.loaderSiegeWarfare._siegeWarfareDict ?? []).Keys);
    }

    public Castle? GetCastleInfo(int castleId) => _dicCastles.GetValueOrDefault(castleId);
    public List<SiegeInfo> GetTodayOpenSiege() => [.. _dicTodaySiege.Values];
    public SiegeInfo? GetSiegeInfo(int castleId) => _dicTodaySiege.GetValueOrDefault(castleId);
    public bool IsTodayOpenSiege(int castleId) => _dicTodaySiege.ContainsKey(castleId);
    public eSiegeState GetSiegeState(int castleId) => GetSiegeInfo(castleId)?.SiegeState ?? eSiegeState.Max;
    public SiegeBidInfo? GetBidInfo(int castleId) => GetSiegeInfo(castleId)?.BidInfo;

    /// <summary>The castle of this zone; the first one anywhere else.</summary>
    public int GetCurrentCastleId() => ZoneManager.Instance.GetCurrentZoneSettingData()?.GetSiegeWareTable()?.Id ?? FirstCastle;

    /// <summary>Empty for a castle without a row.</summary>
    public static string GetCastleName(int castleId) => DataManager.Instance.GetCastleWarfareTable(castleId) is { } row ? Localization.Get(row.castleName)! : "";

    public long GetMyGuildID() => Hero?.guildId ?? 0;

    /// <summary>The character leads a guild that holds a castle.</summary>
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

    /// <summary>In percent; for -1 the sum of all castles.</summary>
    public int GetTaxRate(int castleId) => castleId == AllCastles ? _dicCastles.Values.BoundedSum(castle => castle.taxRate) : GetCastleInfo(castleId)?.taxRate ?? 0;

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
        // Among equals the server's order holds: it knows who was first.
        var ranking = type == eSiegeBidType.End ? rows.Order(Comparer<BiddingInfo>.Create(CompareFunc)) : rows.OrderByDescending(row => row.gold);
        bid.lstBidRankGuilds.AddRange(ranking);
        if (rows.Find(row => row.guildId == GetMyGuildID()) is { } mine)
        {
            MyBidRankCastleID = castleId;
            bid.bidGold = mine.gold + mine.blindGold;
        }
    }

    /// <summary>After the close the larger sum comes first, and of equal sums the larger open bid.</summary>
    public static int CompareFunc(BiddingInfo a, BiddingInfo b) => (b.gold + b.blindGold, b.gold).CompareTo((a.gold + a.blindGold, a.gold));

    /// <summary>Says so when contribution or guild level are too low. The gold is the server's to judge.</summary>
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
