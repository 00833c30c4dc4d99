using Engine;
using VYRShareLib;

namespace VYRClient;

// Handles the server's messages about the phases of a dungeon instance.
public partial class DungeonManager
{
    const int SecondsWithoutSettings = 50;
    const float PortalResultSeconds = 30;

    public static void ZoneForceLeave() => ZoneUtil.SendZoneLeave(eZoneChangeType.LastPosition);

    /// <param name="addTime">not used</param>
    /// <param name="timeAttack">seconds that are added to <paramref name="remainSec"/> in party dungeons; not used in other dungeons</param>
    public void DoActionByZonePhase(eZoneState phase, int floor, int addTime, int timeAttack, double remainSec)
    {
        switch (phase)
        {
            case eZoneState.Fail when !GuildRaidManager.IsGuildRaidZoneCurrentZone():
                // Shows the toast after the exit, because the loading screen would hide it now.
                if (GetPartyDungeonInfoOfCurrentZone() is { } lost)
                    AddNotifyAfterExitDungeon(lost.Named("UIInstantPartyMsg_Fail"), lost.zoneID);
                ShowExitButton();
                UIManager.Hide<WidgetHudTime>();
                ZoneForceLeave();
                break;
            case eZoneState.Start:
                OnStart(timeAttack, remainSec);
                break;
            case eZoneState.FloorRestart:
                ShowExitButton();
                break;
            case eZoneState.FloorClear:
                EventManager.UnitPlayerFloorClear(floor);
                break;
            case eZoneState.DungeonClear:
                OnClear(secondsLeft: timeAttack + remainSec);
                break;
            case eZoneState.RaidClear:
                if (PartyManager.Instance.IsParty)
                    CommunityManager.Instance.AddCurrentToFriendFromParty();
                UIManager.Hide<PopupHudRestart>();
                break;
            case eZoneState.GuildRaidClear when GuildRaidManager.IsGuildRaidZoneCurrentZone():
                GuildRaidManager.instance.isClear = true;
                WidgetHudTime.Open().StartGuildRaidEnding(WholeSeconds(remainSec));
                break;
        }
    }

    /// <summary>Clears the auto-play pause and the aggro table, unless auto play is running.</summary>
    public static void RestoreAutoPlay()
    {
        if (ZonePlayer.IsInstall && !ZonePlayer.Instance.HasAutoPlay())
            ZonePlayer.Instance.ClearAutoPlay(clearPause: true);
    }

    /// <param name="timeAttack">seconds to add to <paramref name="remainSec"/> in party dungeons; not used in other dungeons</param>
    void OnStart(int timeAttack, double remainSec)
    {
        RestoreAutoPlay();
        var zone = DungeonUtil.CurrentZone;
        var limit = zone?.GetTimeAttack() ?? SecondsWithoutSettings;
        if (zone is not null && (zone.IsGuildRaidDungeon() || zone.IsWorldBossRaidDungeon()))
            return;
        if (zone is not null && zone.IsPartyDungeon())
            OnEnterPartyDungeon(timeAttack + remainSec);
        else if (remainSec > 0 && remainSec < limit)
            WidgetHudTime.Open().RestartTimer((float)remainSec); // part of the time has already passed, for example before a reconnect
        else
            WidgetHudTime.Open().OnStartZonePhase(limit);
    }

    void OnClear(double secondsLeft)
    {
        UIManager.Hide<PopupHudRestart>();
        if (DungeonUtil.CurrentZone is not { } zone)
            return;
        if (zone.IsLatiumDungeon())
            ShowResult("UIFieldDimensionResultTitle", PortalResultSeconds);
        else if (IsPartyDungeonZoneCurrentZone())
        {
            UIManager.Hide<WidgetHudTime>();
            UIManager.Hide<WidgetPartyDungeonMonsterKill>();
            SayOfPartyDungeon("UIInstantPartyMsg_Success");
            ShowResult("UIInstantParty_ClearTitle", (float)Math.Min(secondsLeft, float.MaxValue)); // a larger number from the server would become infinity
        }
        EventManager.UnitPlayerDungeonClear((int)zone.GetDungeonType());

        static void ShowResult(string titleKey, float seconds) =>
            UIUtil.ShowResult(seconds, left => PopupDungeonResult.ShowUI(Localization.Get(titleKey), left, ZoneForceLeave));
    }

    static void ShowExitButton()
    {
        if (UIManager.Find<WidgetHudBtn>() is { } buttons)
            buttons.SetVisibleUIBtn("btn_exitdungeon", true);
    }

    static int WholeSeconds(double seconds) => (int)Math.Min(seconds, int.MaxValue);
}
