using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The dungeons that the player enters, alone or matched with others.</summary>
public partial class DungeonManager : iContents
{
    public static DungeonManager Instance => ContentsManager.Get<DungeonManager>(eContentsType.Dungeon)!;

    readonly UserCharacterTicket _myTicket = new();

    /// <summary>The player waits for others to enter with.</summary>
    public bool waitMatch { get; set; }

    public UserCharacterTicket myTicket => _myTicket;

    public void SetMyTicket(UserCharacterTicket userTicket) => _myTicket.Copy(userTicket);

    /// <summary>The zone is to be seen: what had to wait for the end of a dungeon runs now.</summary>
    public void OnEndLoadingUIWhenZone() { }

    /// <summary>The age rule for zones in which players plunder each other. True lets the caller enter at once; otherwise a box decides.</summary>
    public static bool CheckEnterAbout15AgeAccountAllow(int zoneID, Action? enterDungeun, Action? cancelAction = null)
    {
        if (enterDungeun is null || DataManager.Instance.GetZoneSettingData(zoneID) is not { } zone)
            return false;
        if (!zone.pkItemPlunder)
            return true;
        var box = GameConfig.IsAge15
            ? PopUpMessageBox.Show(Localization.Get("UI_MythDungeonImpossible_Title"), Localization.Get("UI_MythDungeonImpossible_Desc"), PopUpMessageBox.ePopupType.Ok,
                (_, _) => cancelAction?.Invoke())
            : PopUpMessageBox.Show(Localization.Get("UI_MythDungeonNotice_Title"), Localization.Get("UI_MythDungeonNotice_Desc"), PopUpMessageBox.ePopupType.OkCancel,
                (result, _) => (result == PopUpMessageBox.ePopupResult.Ok ? enterDungeun : cancelAction)?.Invoke(), "UI_MythDungeonEnter_Button");
        if (box != null)
            box.SetActionWhenBackBtn(cancelAction);
        LockUIScreen.HideUIScreen();
        return false;
    }

    public override void OnInstall() { }
    public override void OnUninstall() { }

    public void SetTimeLimitZoneList(List<TimeLimitZone> zones) => TimeLimitZones = zones;

    /// <summary>How long the player may still stay in zones with a time limit.</summary>
    public List<TimeLimitZone> TimeLimitZones { get; private set; } = [];

    public bool IsPartyDungeonZoneCurrentZone() => false; // TODO(Dungeon)
    public void AddNotifyAfterExitDungeon(string msg, int dungeonZoneID) { } // TODO(Dungeon)
    public void SetTimeDungeonEnterInfo(float remainTime) { } // TODO(Dungeon)
    public void RefreshTimerBySpawn() { } // TODO(Dungeon)
    public void OnEnterPartyDungeon(double remainSec) { } // TODO(Dungeon)
    public void DoActionByZonePhase(eZoneState phase, int floor, int addTime, int timeAttack, double remainSec) { } // TODO(Dungeon)

    public void GetTimeDungeonListToServerInPopup(int npcZId, int enterZoneId) { } // TODO(Dungeon)
}
