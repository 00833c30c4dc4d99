using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Tracks which raid the guild has opened, and requests to enter it.</summary>
public partial class GuildRaidManager : iContents
{
    readonly Dictionary<int, GuildRaidInfo> _guildRaidInfoDic = [];
    readonly HashSet<int> _guildRaidZoneIDs = [];

    public static GuildRaidManager instance => ContentsManager.Get<GuildRaidManager>(eContentsType.GuildRaid)!;

    /// <summary>Number of raids that a guild can win in a week.</summary>
    public static int maxClearableCount => Math.Max(0, (int)DataManager.Instance.GetConfigConstatant().guildRaidTicketCount);

    public Dictionary<int, GuildRaidInfo> guildRaidInfoDic => _guildRaidInfoDic;

    /// <summary>Whether the raid of the current zone is won.</summary>
    public bool isClear { get; set; }

    static Guild? MyGuild => GuildManager.instance.MyGuild;

    public static bool IsGuildRaidZoneCurrentZone() =>
        SceneLoader.IsInstall && SceneLoader.Instance.mSceneType == eSceneType.Zone && instance.IsGuildRaidZone(SceneLoader.Instance.enterZoneId);

    public int GetPossibleClearCount() => Math.Max(0, (int)(MyGuild?.weeklyRaid ?? 0));
    public bool IsGuildRaidZone(int zoneId) => _guildRaidZoneIDs.Contains(zoneId);
    public GuildRaidInfo? GetGuildRaidInfo(int zoneId) => _guildRaidInfoDic.Values.FirstOrDefault(info => info.raidZoneID == zoneId);

    /// <summary>Whether to request entry to the raid. If not, shows the reason.</summary>
    public bool CheckValidRequestToServerOfEnterGuildRaid(GuildRaidInfo info)
    {
        if (IsGuildRaidZoneCurrentZone())
            return ConfirmDialog.Refuse("UIGuildRaidMsg11");
        if (!info.isOpen)
            return ConfirmDialog.Refuse("GuildRaidNotOpen");
        if (GetPossibleClearCount() == 0)
            return ConfirmDialog.Refuse("GuildRaidNotEnough");
        if (ZonePlayer.Instance.PCAreaType != eZoneAreaType.Town)
            return ConfirmDialog.Refuse("GuildRaidNotEnter");
        return true;
    }

    public void RequestToServerOfEnterGuildRaid(GuildRaidInfo info) => NetworkManager.Instance.SendFollowMove(eFollowType.Guild);

    public void OnGuildRaidOpen(Guild? guild)
    {
        UpdateMyGuild(guild);
        if (MyGuild is { } mine)
            SetGuildRaidOpen(mine.raidZoneId);
    }

    public void OnGuildRaidComplete(int raidZoneId, Guild? guild)
    {
        var hasGuild = UpdateMyGuild(guild);
        if (hasGuild)
            NotifyMsgThatGuildRaidComplete(raidZoneId);
        SetGuildRaidAllClose();
    }

    public void OnGuildRaidFail(int raidZoneId, Guild? guild)
    {
        var hasGuild = UpdateMyGuild(guild);
        if (hasGuild)
            NotifyMsgThatGuildRaidFail(raidZoneId);
        SetGuildRaidAllClose();
    }

    public void OnResetGuildRaid(Guild? guild)
    {
        UpdateMyGuild(guild);
        SetGuildRaidAllClose();
    }

    public void OnSetMyGuild() => UpdateGuildRaidOpen();
    public void OnJoinToGuild() { }
    public void OnCharacterCommunityInfo() { }

    public void OnLeaveGuild()
    {
        SetGuildRaidAllClose();
        Reset();
    }

    public void UpdateGuildRaidOpen()
    {
        // Closes all raids if weeklyRaid, the number of raids left to win this week, is 0.
        if (MyGuild is { weeklyRaid: < 1 })
            SetGuildRaidAllClose();
        else if (MyGuild is { } mine)
            SetGuildRaidOpen(mine.raidZoneId);
    }

    public void SetGuildRaidOpen(int raidZoneId)
    {
        // The last raid of the zone, for the guild window and the button on the HUD.
        GuildRaidInfo? last = null;
        foreach (var info in _guildRaidInfoDic.Values.Where(info => info.raidZoneID == raidZoneId))
        {
            info.isOpen = true;
            last = info;
        }
        if (last is null)
            return;
        if (UIManager.Find<WindowGuildManage>() is { } window)
            window.OnGuildRaidOpen(last.raidID);
        if (!IsGuildRaidZone(SceneLoader.Instance.enterZoneId))
            WidgetHudRaid.ShowBy(last);
    }

    public void SetGuildRaidAllClose()
    {
        CloseAll();
        if (UIManager.Find<WindowGuildManage>() is { } window)
            window.SetGuildRaidAllClose();
        UIManager.Hide<WidgetHudRaid>();
    }

    public static void NotifyMsgThatGuildRaidComplete(int raidZoneId) => Notify("GuildRaidSuccess", raidZoneId);
    public static void NotifyMsgThatGuildRaidFail(int raidZoneId) => Notify("GuildRaidFail", raidZoneId);

    public void Reset()
    {
        CloseAll();
        isClear = false;
    }

    public override void OnSpawn(SC_ZoneMySpawn news, bool isFirst)
    {
        if (SceneLoader.Instance.GetZoneData() is { } zone && IsGuildRaidZone(zone.zoneId) && zone.IsGuildRaidDungeon() && GetGuildRaidInfo(zone.zoneId) is { } raid)
            EnterGuildRaid(raid, news.endDate);
    }

    void EnterGuildRaid(GuildRaidInfo raid, DateTime endDate)
    {
        // Starts the raid's timer, except after a victory, when it already counts down to the zone's closing.
        if (UIManager.Open<WidgetHudTime>() is { IsShow: true } timer && !isClear)
        {
            var seconds = (int)GameManager.Instance.GetRemainClientTimeSpan(endDate).TotalSeconds;
            timer.StartGuildRaid(seconds, "GuildRaidTitle", raid.raidMonsterName);
        }
        // Does not announce the raid again if the player revives after the victory.
        if (isClear)
            return;
        // Announce the raid after the loading screen. The action runs every second, until it returns true.
        UIManager.Instance.delayActionProcess.AddGeneralDelayAction(() =>
        {
            if (LoadingManager.IsShow)
                return false;
            // Skips the announcement if the player has left or won the raid during loading.
            if (IsGuildRaidZoneCurrentZone() && !isClear)
                PopupHudMessageBox.ShowByCreate(Localization.Format("GuildRaidEnter", raid.raidMonsterName), Toast.Seconds, delayTime: 0);
            return true;
        }, secondTermOfAction: 1);
    }

    public override void OnInstall()
    {
        if (!DataManager.IsInstall || DataManager.Instance.loaderGuild is not { _guildRaidDataDic: { } rows })
            return;
        foreach (var (id, row) in rows)
        {
            _guildRaidInfoDic[id] = new GuildRaidInfo(row);
            _guildRaidZoneIDs.Add(row.raidZoneID);
        }
    }

    public override void OnSceneLoad(eSceneType sceneType, int zoneID)
    {
        if (sceneType is eSceneType.Zone or eSceneType.Lobby)
            Reset();
    }

    /// <summary>Updates the raids of the player's guild from a message. False if the message contains no guild.</summary>
    static bool UpdateMyGuild(Guild? guild)
    {
        if (guild is not null)
            GuildManager.instance.OnGuildRaidInfo(guild);
        return guild is not null;
    }

    static void Notify(string textKey, int raidZoneId)
    {
        if (instance.GetGuildRaidInfo(raidZoneId) is { } info)
            PopupHudMessageBox.ShowByCreate(Localization.Format(textKey, info.raidMonsterName), Toast.Seconds, delayTime: 0);
    }

    void CloseAll()
    {
        foreach (var info in _guildRaidInfoDic.Values)
            info.Reset();
    }
}
