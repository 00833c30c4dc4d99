/*
 * Keeps the client's picture of the manors: who owns them, what was delivered, and which manor the
 * player stands in. A zone entry resets everything through Init, then sets the current manor and
 * its owner from the server's message. Later server messages fill the dictionaries, which are
 * keyed by manor id. Actions that need the player's guild wait in _delayActionProcess, which
 * advances only through OnUpdate, until OnUpdateGuildMemberList lowers the shared waiting flag.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The manors with their owners, deliveries and weekly phases. Each zone entry clears this data.</summary>
public partial class ManorManager : iContents
{
    public const int NullManorID = 0;
    const float GuildInfoCheckSeconds = 0.5f;

    readonly DelayActionsProcess _delayActionProcess = new();
    readonly Dictionary<int, List<ManorDeliverGoodsInfo>> _deliverGoodsInfoListDic = [];
    readonly Dictionary<int, ManorOwnerGuildInfo> _manorOwnerGuildInfoDic = [];
    int[] _allManorIDs = [];
    /// <summary>
    /// True from sending a member list request until its answer or the next Init. Callers that
    /// arrive meanwhile share that request.
    /// </summary>
    bool _isWaitGuildMemberList;

    public static ManorManager instance => ContentsManager.Get<ManorManager>(eContentsType.Manor)!;

    public Dictionary<int, long> manorAccumGolds { get; } = [];
    public int currentManorID { get; private set; }
    public bool isInManorZone => currentManorID != NullManorID;
    /// <summary>Whether the points for delivered goods are hidden.</summary>
    public bool isDeliverGoodsBlindTime { get; set; }

    static LoaderZoneSetting? Zones => DataManager.Instance.loaderZoneSetting;
    static Guild? MyGuild => GuildManager.instance.MyGuild;

    public override void OnInstall() => Init();
    public override void OnUpdate() => _delayActionProcess.Update(Clock.Delta);

    public override void OnZoneEnter(SC_ZoneEnter news) => OnZoneEnter(news.zoneId, news.manorInfo);
    public override void OnSpawn(SC_ZoneMySpawn news, bool isFirst) => OnZoneMySpawn(news.timeLimit);

    public override void OnSceneUnload(eSceneType sceneType, int zoneID)
    {
        // The loader's scene type must already be the new one here, as it is compared with the
        // type of the scene being unloaded.
        var isFromZoneToLobby = sceneType == eSceneType.Zone && SceneLoader.Instance.mSceneType == eSceneType.Lobby;
        if (!isFromZoneToLobby)
            return;
        Init();
        // Init leaves the battle result alone, so the way back to the lobby has to drop it
        // separately.
        _battleResultInfo = null;
    }

    /// <summary>Clears all data except the last battle's result.</summary>
    public void Init()
    {
        // Falls back to an empty array while the zone table is not loaded, so loops over all
        // manors do nothing.
        _allManorIDs = [.. Zones?.GetAllManorDatas().Select(manor => manor.id) ?? []];
        manorAccumGolds.Clear();
        _delayActionProcess.Clear();
        _deliverGoodsInfoListDic.Clear();
        _manorOwnerGuildInfoDic.Clear();
        currentManorID = NullManorID;
        // Lets the new zone send its own request. A flag left over from an unanswered one would
        // block it.
        _isWaitGuildMemberList = false;
        isDeliverGoodsBlindTime = false;
        ClearPhases();
        ClearBattle();
        // Unsubscribes first, because each zone entry runs this method again.
        EventManager.Trigger.onUnitCreatePlayerListener -= OnCreateMyPlayer;
        EventManager.Trigger.onUnitCreatePlayerListener += OnCreateMyPlayer;
        StopAllCoroutines();
    }

    public void OnZoneEnter(int zoneID, Manor? manorInfo)
    {
        // Must come first, because Init resets currentManorID and the owner data that the next
        // steps fill in.
        Init();
        currentManorID = Zones?.GetManorDataByZoneId(zoneID)?.id ?? NullManorID;
        // The last result survives a move into a manor zone but not into any other zone.
        if (!isInManorZone)
            _battleResultInfo = null;
        // Skips an id of 0, which would otherwise put an owner under the key that means no manor.
        if (manorInfo is { manorId: not NullManorID })
            UpdateManorOwnerGuildInfo(manorInfo.manorId, manorInfo);
        // Shows or hides the HUD's button to leave the manor.
        UpdateManorBattleZoneOutUI();
    }

    public void OnCreateMyPlayer(int zid, int chaid)
    {
        // Passes no action, so this only requests the member list if the guild is still unknown
        // when the player's character appears in a manor.
        if (IsManorZone(SceneLoader.Instance.enterZoneId))
            DoActionAfterReceivedMyGuildInfo(action: null, isUpdateMyGuildInfo: false);
    }

    /// <summary>Runs <paramref name="action"/> at once if the player's guild is known. Otherwise, requests the guild's member list first.</summary>
    /// <param name="action">also runs if that request fails; null to run nothing</param>
    /// <param name="isUpdateMyGuildInfo">whether to request the member list first even if the guild is known</param>
    public void DoActionAfterReceivedMyGuildInfo(Action? action, bool isUpdateMyGuildInfo)
    {
        if (!isUpdateMyGuildInfo && MyGuild is not null)
        {
            action?.Invoke();
            return;
        }
        // Sends at most one request at a time. Further callers only queue their action and are
        // released by the same answer.
        if (!_isWaitGuildMemberList)
        {
            _isWaitGuildMemberList = true;
            ZonePacketHandler.SendGetGuildMemberList();
        }
        if (action is null)
            return;
        // Checks the flag at intervals of GuildInfoCheckSeconds. The check yields false while the
        // answer is outstanding, then runs the action and yields true. Init clears the queue, so
        // an action still waiting at a zone change is dropped.
        _delayActionProcess.AddGeneralDelayAction(() =>
        {
            if (_isWaitGuildMemberList)
                return false;
            action();
            return true;
        }, GuildInfoCheckSeconds);
    }

    /// <summary>Ends the wait for the member list, even after an error.</summary>
    public void OnUpdateGuildMemberList() => _isWaitGuildMemberList = false;

    [PublicAPI] public int[] GetAllManorIDs() => _allManorIDs;
    public bool IsManorZone(int zoneID) => Zones?.GetManorDataByZoneId(zoneID) is not null;
    public ManorData? FindManorData(int manorID) => Zones?.GetManorDataByManorId(manorID);
    public string GetManorName(int manorID) => Localization.Get(FindManorData(manorID)?.title) ?? "";
    /// <summary>
    /// Null without a guild, without an owned manor, or if the owned id has no row in the zone
    /// table.
    /// </summary>
    public ManorData? GetMyOwnManorData() => MyGuild?.manorInfo is { manorId: not NullManorID } owned ? FindManorData(owned.manorId) : null;

    public bool TryGetMyEntryManor(out int manorID)
    {
        manorID = MyGuild?.manorEntryId ?? NullManorID;
        return manorID != NullManorID;
    }

    /// <summary>
    /// An application takes precedence over ownership: a guild that owns manor 1 and has applied
    /// for manor 2 gets 2. On false, manorID is NullManorID.
    /// </summary>
    public bool TryGetMyEntryOrOwnManorID(out int manorID)
    {
        if (TryGetMyEntryManor(out manorID))
            return true;
        manorID = MyGuild?.manorInfo?.manorId ?? NullManorID;
        return manorID != NullManorID;
    }

    public ManorOwnerGuildInfo GetManorOwnerGuildInfo(int manorID) => _manorOwnerGuildInfoDic.GetValueOrDefault(manorID);

    /// <summary>
    /// Compares guild names, not ids. A player without a guild gets false, because
    /// UpdateManorOwnerGuildInfo stores only owners that have a name.
    /// </summary>
    public bool IsManorOwnerGuildMemberFromOwnerGuildInfos(int manorID) =>
        _manorOwnerGuildInfoDic.TryGetValue(manorID, out var owner) && owner.guildName == MyGuild?.name;

    /// <param name="manorInfo">null, or without a guild name, if the manor has no owner</param>
    public void OnManorOwnerInfo(int manorID, long accumGold, Manor? manorInfo)
    {
        manorAccumGolds[manorID] = accumGold;
        UpdateManorOwnerGuildInfo(manorID, manorInfo);
    }

    public void UpdateManorOwnerGuildInfo(int manorID, Manor? manorInfo)
    {
        var owner = manorInfo is null ? default : new ManorOwnerGuildInfo((int)manorInfo.emblemId, manorInfo.guildName, manorInfo.guildMasterName);
        // Removing the entry, rather than storing an empty one, lets a lookup miss mean that the
        // manor has no owner.
        if (owner.IsNull)
            _manorOwnerGuildInfoDic.Remove(manorID);
        else
            _manorOwnerGuildInfoDic[manorID] = owner;
    }

    /// <summary>
    /// The flag counts only during the application period, so a value left set afterwards hides
    /// nothing.
    /// </summary>
    public bool IsBlindTimeDeliverGoods() => isBattleRequestPeriod && isDeliverGoodsBlindTime;
    public void UpdateDeliverGoodsBlindTime(bool isBlind) => isDeliverGoodsBlindTime = isBlind;
    public void ClearManorDeliverGoodsInfo() => _deliverGoodsInfoListDic.Clear();
    /// <summary>
    /// Keeps the given list itself, not a copy, and RemoveFromDeliveryRanking later removes entries
    /// from it. Null is stored as an empty list.
    /// </summary>
    public void SetManorDeliverGoodsInfo(int manorID, List<ManorDeliverGoodsInfo>? infos) => _deliverGoodsInfoListDic[manorID] = infos ?? [];

    public ManorDeliverGoodsInfo[] FindManorDeliverGoodsInfos(int manorID, bool isSortingByDeliverGoodsValue)
    {
        if (!_deliverGoodsInfoListDic.TryGetValue(manorID, out var infos))
            return [];
        // Both branches build a new array, so callers can't change the stored list through it.
        // Sorting is stable: guilds with equal values keep their stored order.
        return isSortingByDeliverGoodsValue ? [.. infos.OrderByDescending(info => info.deliverGoodsValue)] : [.. infos];
    }

    public void OnTalkToManorManagerNpc(int manorId, int npcZID) =>
        ZonePacketHandler.RequestManorInfoToServerAndShowUI(manorId, npcZID, ZonePacketHandler.ManorInfoRequestMode.Default);

    /// <summary>
    /// Without a guild, the click sends no request and shows no message.
    /// </summary>
    public void OnTalkToManorTaxManagerNpc(int manorId, int npcZID)
    {
        if (GuildManager.instance.IsJoinedGuild())
            ZonePacketHandler.RequestManorTaxInfoToServerAndShowUI(manorId, npcZID);
    }
}
