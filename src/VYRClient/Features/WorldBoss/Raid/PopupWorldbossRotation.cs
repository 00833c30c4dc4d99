/*
 * Shows the raid bosses in a side menu, the details of the selected one, and a countdown beside
 * the enter button. Two ids drive it: the raid of the day and the raid being viewed, and entering
 * is possible only when they match. OnInit builds the cards and selects the day's raid; each later
 * selection goes through SetCategory, which marks the cards, refreshes the details and restarts
 * the countdown. Open repeats the checks on the client before it asks WorldRaidManager to enter.
 */
using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The bosses of the world raid, one for each day, with the button to enter today's raid.</summary>
public class PopupWorldbossRotation : UIPopup1
{
    const string EnterKey = "guildRaid_enterBtn", EnterDisableKey = "guildRaid_enterBtn_disable", TimeKey = "worldboss_need_time";

    readonly List<CardWorldbossRotationSideMenu> lstCategoryButtons = [];
    int _todayRaidId, _selectRaidId;
    Coroutine? _coUpdateRemainTime;

    static WorldRaidTimeInfo Raid => WorldRaidManager.instance.TimeInfo;

    public void InitCurrentRaid()
    {
        var raidId = WorldRaidManager.instance.GetCurrentRaidId;
        // An id of 0 means that no raid is known yet, so the first boss in the table stands in.
        // With an empty table the id stays 0 and Refresh shows no details.
        if (raidId == 0)
            raidId = DataManager.Instance.GetWorldBossDataList().FirstOrDefault()?.id ?? 0;
        // Must precede SetCategory, whose refresh starts a countdown that compares both ids.
        SetData(raidId);
        SetCategory(raidId);
    }

    public void SetData(int raidId) => _todayRaidId = raidId;

    public void SetCategory(int raidId)
    {
        lstCategoryButtons.ForEach(card => card.SetSelect(raidId));
        _selectRaidId = raidId;
        Refresh();
    }

    public void Open()
    {
        if (CheckEnter())
            WorldRaidManager.instance.RequestToServerOfEnterWorldRaid();
    }

    /// <summary>Checks, before the server does, whether the player can enter the raid. If not, shows the reason.</summary>
    public bool CheckEnter() => ZonePlayer.OwnCharacter != null && Toast.Passes(ReasonNotToEnter());

    /// <summary>
    /// Returns the text key of the first condition that fails, or null if the player may enter. The
    /// order decides which message appears: viewing another day's boss is reported before a level
    /// that is too low.
    /// </summary>
    string? ReasonNotToEnter()
    {
        if (_selectRaidId != _todayRaidId)
            return "UI_WorldBossRaid_Join_Error4";
        if (!Raid.IsReady)
            return "UI_WorldBossRaid_Join_Error2";
        if (DungeonUtil.OwnLevel < DataManager.Instance.GetConfigConstatant().WorldBossJoinLevel)
            return "UI_WorldBossRaid_Join_Error1";
        // Entry is possible only from a town zone.
        if (ZonePlayer.Instance.PCAreaType != eZoneAreaType.Town)
            return "WorldRaidNotEnter";
        return ZonePlayer.Instance.IsBattleState ? "UI_WorldBossRaid_Join_Error3" : null;
    }

    /// <summary>Starts the countdown, or closes the popup if no raid is running.</summary>
    public void StartRemainTime()
    {
        // Stops the old coroutine first, so repeated refreshes never leave two countdowns writing
        // to the same label.
        StopRemainTime();
        if (!IsShow)
            return;
        if (Raid.IsUnderWay)
            _coUpdateRemainTime = StartCoroutine(CoUpdateRemainTime());
        else
            Hide();
    }

    public void StopRemainTime() => HudUtil.Stop(ref _coUpdateRemainTime);

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        // Requests the raid's state each time the popup is enabled.
        ZonePacketHandler.SendWorldBossRaidInfo();
    }

    public override void Refresh()
    {
        // With no selection or an unknown id the earlier details stay, but the countdown below
        // still restarts.
        if (_selectRaidId != 0 && DataManager.Instance.GetWorldBossData(_selectRaidId) is { } boss)
        {
            SetTexture("worldbossrotation_monsterImg", boss.monsterImgPath!);
            SetLabel("worldboss_info_Desc", Localization.Get(boss.infoDescTextKey));
            SetLabel("worldboss_monster_level", $"{boss.worldBossLevel}");
            SetLabel("worldboss_monster_name", Localization.Get(boss.worldBossNameTextKey));
            SetLabel("worldboss_need_desc", Localization.Format("WorldBoss_JoinPopUp_JoinCondition_2", DataManager.Instance.GetZoneSettingData(boss.zoneId)?.minLevel));
            ItemSlots.ShowRewards(GetUIEventObjectMust<Grid>("grid_items"), boss.rewardItemId, boss.rewardItemCount);
        }
        StartRemainTime();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key is (EnterKey or EnterDisableKey))
            Open(); // despite its name, enters the raid, or shows why the player cannot
        else if (type == UIEventType.Click && key == "closeBtn")
            Hide();
    }

    protected override void OnInit()
    {
        // Without the boss table there are no cards, and both ids stay 0.
        if (!DataManager.IsInstall || DataManager.Instance.loaderWorldBossData is null)
            return;
        var menu = GetUIEventObjectMust<Grid>("worldbossrotation_side_menu");
        foreach (var boss in DataManager.Instance.GetWorldBossDataList().OrderBy(boss => boss.id))
        {
            var card = CardGrid.Show<CardWorldbossRotationSideMenu>(menu.Object);
            card.SetData(boss);
            card.EventSelect = OnSelectCategory;
            lstCategoryButtons.Add(card);
        }
        menu.Reposition();
        // Runs after all cards exist, because SetCategory can mark only cards already in the list.
        InitCurrentRaid();
    }

    void OnSelectCategory(UICard card) => SetCategory(((CardWorldbossRotationSideMenu)card).RaidId);

    IEnumerator CoUpdateRemainTime()
    {
        // The pattern ends the loop when the remaining time is zero, negative or null.
        while (Raid.GetRemainWorldRaidTime() is { Ticks: > 0 } left)
        {
            // Evaluated again each second, so the button follows a change of phase without a
            // refresh. Another day's boss shows the disabled button even while the raid is ready.
            var isOpen = Raid.IsReady && _selectRaidId == _todayRaidId;
            SetVisible(EnterKey, isOpen);
            SetVisible(EnterDisableKey, !isOpen);
            SetVisible(TimeKey, true);
            SetLabel(TimeKey, isOpen ? Localization.Format("WorldBoss_JoinPopUp_JoinTime_2", left.GetTimeString()) : Localization.Get("WorldBoss_JoinPopUp_JoinTime_3"));
            yield return Waiters.Seconds(1);
        }
        // Hides only the time. The enter button can stay visible, because the server rejects late requests.
        SetVisible(TimeKey, false);
    }
}
