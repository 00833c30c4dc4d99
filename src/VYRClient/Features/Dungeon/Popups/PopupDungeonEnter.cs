/*
 * Shows a time-limited dungeon's name, levels and remaining time, and requests entry to it. Open
 * stores the NPC and zone ids before RefreshZoneInfo, which needs the zone and fills remainTime;
 * btn_enter later tests that value. While the popup is enabled, the player's movement key hides
 * it. EnterDungeon runs the account checks before it asks DungeonManager to move the player.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The popup of the NPC who lets players into a time-limited dungeon.</summary>
public class PopupDungeonEnter : UIPopup1
{
    const string BtnEnterUIEventKey = "btn_enter", BtnCloseUIEventKey = "btn_close", LabelTimeUIEventKey = "lbl_time";

    int zId, enterzoneId, remainTime;

    public static bool IsShowUI() => UIManager.IsShown<PopupDungeonEnter>();

    /// <param name="zId">actor id of the NPC who lets players into the dungeon</param>
    /// <param name="enterzoneId">zone of the dungeon</param>
    public static PopupDungeonEnter Open(int zId, int enterzoneId)
    {
        var popup = UIManager.Open<PopupDungeonEnter>()!;
        popup.zId = zId;
        popup.enterzoneId = enterzoneId;
        popup.RefreshZoneInfo();
        return popup;
    }

    public void RefreshZoneInfo()
    {
        // Without a zone or time group, the labels and remainTime keep their earlier values.
        if (DataManager.Instance.GetZoneSettingData(enterzoneId) is not { } zone || zone.GetTimeGroupData() is not { } group)
            return;
        this.SetPicture("tex_bg", UIName.PATH_DUNGEON, string.IsNullOrEmpty(group.dungeonEnterTexture) ? group.dungeonTexture : group.dungeonEnterTexture);
        SetLabel("lbl_name", Localization.Get(zone.zoneNameKey));
        SetLabel("lbl_desc", Localization.Get(group.dungeonDesc));
        SetLabel("lbl_level", ListCardDungeon.LevelsOf(zone.minLevel, zone.maxLevel));
        // The cast drops fractions and Max removes negatives: 59.9 becomes 59 and -3 becomes 0.
        remainTime = Math.Max(0, (int)DungeonManager.Instance.GetTimeData(group.timeGroupId));
        SetLabel(LabelTimeUIEventKey, TimeText.HoursAndMinutes(TimeSpan.FromSeconds(remainTime)));
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        UIUtil.HideOthers(this);
        var unit = EventManager.Trigger.GetUnitTrigger();
        // Removing the handler before adding it keeps a single subscription even if the popup is
        // enabled twice in a row.
        unit.onPlayerMoveKey -= Hide;
        unit.onPlayerMoveKey += Hide;
    }

    public override void OnDisableUI()
    {
        if (EventManager.IsInstall)
            EventManager.Trigger.GetUnitTrigger().onPlayerMoveKey -= Hide;
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        // The checks for entering run from left to right, so the toast check is reached only after
        // the awakening condition has passed.
        if (key == BtnCloseUIEventKey)
            Hide();
        else if (key == BtnEnterUIEventKey && WindowDungeon.CheckAwakedCondition(enterzoneId) && Toast.Passes(remainTime > 0 ? null : "UIInstantDungeonEnterFail"))
            EnterDungeon();
    }

    void EnterDungeon()
    {
        if (DungeonManager.CheckImpossibleEnterAboutGuestAccountAllow(enterzoneId))
            return;
        // On true, Go runs here. Otherwise it is left to the check, which received Go as its
        // callback.
        var mayEnterAtOnce = DungeonManager.CheckEnterAbout15AgeAccountAllow(enterzoneId, Go);
        if (mayEnterAtOnce)
            Go();

        // Requests to move the player into this NPC's dungeon.
        void Go() => DungeonManager.Instance.SendMoveToNPC(eZoneMoveType.NpcInZone, zId);
    }
}
