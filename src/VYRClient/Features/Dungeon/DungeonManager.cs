using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Manages the player's dungeon tickets and time limits, and the party's open dungeon.</summary>
public partial class DungeonManager : iContents
{
    readonly Dictionary<int, Action> _actionNotifyAfterExitDungeonDic = [];

    public static DungeonManager Instance => ContentsManager.Get<DungeonManager>(eContentsType.Dungeon)!;

    /// <summary>The player's tickets. This object is never replaced: updates are copied into it.</summary>
    public UserCharacterTicket myTicket { get; } = new();

    /// <summary>Whether the player is waiting for matchmaking.</summary>
    public bool waitMatch { get; set; }

    public DateTime waitMatchTime { get; set; } = GameManager.IsInstall ? GameManager.Instance.GetServerLocalTime() : DateTime.MinValue;

    static LoaderZoneSetting Zones => DataManager.Instance.loaderZoneSetting;

    public void SetMyTicket(UserCharacterTicket userTicket) => myTicket.Copy(userTicket);
    public UserCharacterTicket GetMyTicket() => myTicket;
    public int GetPartyDungeonTicketCount() => myTicket.dungeonTicket + myTicket.dungeonFreeTicket;
    public bool HasPartyDungeonTicket() => GetPartyDungeonTicketCount() > 0;

    /// <summary>Whether the player cannot enter the zone because of a guest account. If so, shows a message.</summary>
    public static bool CheckImpossibleEnterAboutGuestAccountAllow(int zoneID)
    {
        if (!PlatformManager.Instance.IsGuestAccount() || DataManager.Instance.GetZoneSettingData(zoneID) is null or { allowedGuestAccount: true })
            return false;
        Toast.Say("UI_Auction_gestid_not"); // "Guest accounts cannot do this."
        return true;
    }

    /// <summary>Whether to enter a zone at once. If players can lose items there, shows a dialog and returns false.</summary>
    /// <param name="enterDungeun">runs when the player accepts the dialog; null to return false without a dialog</param>
    public static bool CheckEnterAbout15AgeAccountAllow(int zoneID, Action? enterDungeun, Action? cancelAction = null)
    {
        if (enterDungeun is null || DataManager.Instance.GetZoneSettingData(zoneID) is not { } zone)
            return false;
        if (!zone.pkItemPlunder)
            return true;
        if (GameConfig.IsAge15)
        {
            PopUpMessageBox.Show(Localization.Get("UI_MythDungeonImpossible_Title"), Localization.Get("UI_MythDungeonImpossible_Desc"), PopUpMessageBox.ePopupType.Ok,
                (_, _) => cancelAction?.Invoke());
        }
        else
        {
            PopUpMessageBox.Show(Localization.Get("UI_MythDungeonNotice_Title"), Localization.Get("UI_MythDungeonNotice_Desc"), PopUpMessageBox.ePopupType.OkCancel, (result, _) =>
            {
                if (result == PopUpMessageBox.ePopupResult.Ok)
                    enterDungeun();
                else
                    cancelAction?.Invoke();
            }, "UI_MythDungeonEnter_Button");
        }
        // Hides the lock screen of a scripted event, which would block clicks on the dialog.
        LockUIScreen.HideUIScreen();
        return false;
    }

    /// <summary>Stores a toast to show after the player has left the dungeon. Keeps only the first one for each dungeon.</summary>
    public void AddNotifyAfterExitDungeon(string msg, int dungeonZoneID) => _actionNotifyAfterExitDungeonDic.TryAdd(dungeonZoneID, () => Toast.Show(msg));

    /// <summary>Shows the stored toasts about dungeons that the player has left.</summary>
    public void OnEndLoadingUIWhenZone()
    {
        foreach (var zoneId in _actionNotifyAfterExitDungeonDic.Keys.ToArray())
        {
            if (zoneId == SceneLoader.Instance.enterZoneId)
                continue;
            if (_actionNotifyAfterExitDungeonDic.Remove(zoneId, out var notify))
                notify();
        }
    }

    public override void OnZoneEnter(SC_ZoneEnter news)
    {
        if (news.userCharacter is { id: not 0 })
            SetMyTicket(news.userTicket);
    }

    public override void OnSpawn(SC_ZoneMySpawn news, bool isFirst)
    {
        if (news.timeLimit.timeGroupId != 0)
            SetTimeLimitZone(news.timeLimit);
        var zone = SceneLoader.Instance.GetZoneData();
        if (isFirst)
        {
            RefreshTimerBySpawn();
            ZonePacketHandler.IsInstanceDungeonEnter(); // despite its name, raises the event for the entry to an instance
        }
        if (zone is not null && zone.IsPartyDungeon() && news.remainSec > 0)
            OnEnterPartyDungeon(news.remainSec);
    }

    public override void OnInstall()
    {
        _partyDungeonInfos.Clear();
        if (!DataManager.IsInstall || Zones is not { _partyDungeonDataDict: { } rows })
            return;
        foreach (var (id, row) in rows)
        {
            if (!row.isHide && Zones.GetZoneSettingData(row.zoneID) is { _instanceSettingData: { } instance } zone)
                _partyDungeonInfos[id] = new PartyDungeonInfo(row, instance, zone);
        }
    }

    public override void OnSceneLoad(eSceneType sceneType, int zoneID)
    {
        base.OnSceneLoad(sceneType, zoneID);
        if (sceneType == eSceneType.Lobby)
            _actionNotifyAfterExitDungeonDic.Clear();
        else if (sceneType == eSceneType.Zone)
            ResetPartyDungeonInfos();
    }
}
