using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows a dead player the killer and the lost items, and offers revival.</summary>
public class PopupHudRestart : UIPopup1
{
    const string BtnRestartAtStartPointUIEventKey = "btn_restartstartpoint";
    const int SecondsUntilExit = 5;

    Coroutine? _exitCountdown;

    static ZoneSettingData? Zone => SceneLoader.IsInstall ? SceneLoader.Instance.GetZoneData() : null;

    public void SetAttacker(string? name)
    {
        SetLabel("lbl_attacker_name", Markup.Escape(name ?? ""));
        SetVisible("obj_killer", !string.IsNullOrEmpty(name));
        SetLabel("lbl_deathed_name", ZonePlayer.Instance.PCName);
    }

    public void SetDropData(List<Item> items)
    {
        if (items.Count == 0)
            return;
        CardGrid.Fill(GetUIEventObjectMust<Grid>("obj_grid"), items, static grid => CardItem.CreateItemCard(grid)!, ShowLoss);
        SetVisible("spr_grave", false);
        GetUIEventObjectMust<ScrollView>("obj_scroll").ResetPosition();
    }

    public void SetShowPkItemDroppedMsg(bool isDropped)
    {
        var plunders = Zone is { pkItemPlunder: true };
        SetVisible("lbl_msg_pkItemDrop", isDropped && !plunders);
        SetVisible("lbl_msg_pkItemDrop2", !isDropped);
        SetVisible("lbl_msg_pkItemDrop3", isDropped && plunders);
        var areaKey = "UI_DeathInfo_DefaultArea";
        if (plunders)
            areaKey = "UI_DeathInfo_MythLevelArea"; // the text says that players can take items here
        else if (Zone is { deathPenaltyExpRate: > 0 })
            areaKey = "UI_DeathInfo_HighLevelArea";
        SetLabelFromLocalize("lbl_msg_pkItemDrop2", areaKey);
    }

    public void OnZoneMySpawn(eCommonResult result)
    {
        if (result == eCommonResult.Success)
            Close();
    }

    /// <summary>Revives the player at a respawn point, or outside a zone that dead players must leave.</summary>
    public void OnBtnRestartStartPoint()
    {
        var siege = SiegeManager.instance;
        var isSiege = siege.IsSiegeTimeCurrentZone;
        if (ZonePlayer.OwnCharacter is { } own)
        {
            var isAliveInSiege = isSiege && !own.GetCharacterAi().IsDead();
            var ownsCrown = siege.BattleInfo.CrownOwnerCharID == own.GetCharacterAi().charGuId;
            // Skips the revival if the player is alive in a siege. The crown's owner is always alive.
            if (isAliveInSiege || ownsCrown)
            {
                Close();
                return;
            }
        }
        if (Zone is { exitZoneType: ZoneSettingData.eExitZoneType.UseExitZone or ZoneSettingData.eExitZoneType.AllSettingZone })
            ZoneUtil.SendZoneLeave(eZoneChangeType.None); // to the zone that the server names in its reply
        else if (Zone is not null)
            ZonePacketHandler.SendZoneMySpawn(eSpawnType.UserSpotSpawn, revivalScroll_mId: 0);
        // Suggest ways to grow stronger after the revival, except during a siege or manor battle.
        if (!isSiege && !ManorManager.instance.IsBattleEnterTimeCurrentZone())
            ZonePlayer.Instance.ReserveShowGrowthGuidWhenZoneSpawn();
    }

    [Operation]
    public void OnBtnExitDungeon()
    {
        if (Zone is { zoneType: ZoneSettingData.eZoneType.InstantDungeon })
            DungeonUtil.ConfirmExit("UIInstantQuitConfirmScenario", ExitDungeonResult);
    }

    [Operation]
    public void OnBtnNoItem() => Toast.Say("UINoResurrectionScroll");

    [Operation]
    public void OnBtnClose() => Close();

    public void Close() => UIManager.Instance.DeleteUI(ID);

    [PublicAPI]
    public void SetEnableBtnCollider(string key, bool isEnable)
    {
        if (GetUIEventObject<TouchArea>(key) is { } area)
            area.Enabled = isEnable;
    }

    public override void Show()
    {
        base.Show();
        QuestManager.Instance.OnShowRestartUI();
    }

    /// <summary>The back key acts like the revive button, instead of just closing the popup.</summary>
    public override void OnStackBackBtn(ref bool isPopStack)
    {
        isPopStack = false;
        OnBtnRestartStartPoint();
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        if (!NetworkManager.IsInstall || !NetworkManager.Instance.IsConnected)
        {
            Hide();
            return;
        }
        UIManager.Instance.AllHide(UIType.Popup, fromUI: this, exceptTypes: null); // hides the other popups
        UIManager.Instance.AllHide(UIType.Window, fromUI: null, exceptTypes: null);
        if (UIZoneHUD.GetInstance() is { } hud)
            hud.HideWidgetUI();
        IgnoreStrayClicks();
        SetVisible("lbl_msg_pkItemDrop", false);
        SetVisible("lbl_msg_pkItemDrop2", false);
        SetVisible("lbl_msg_pkItemDrop3", false);
        var leavesByItself = Zone is { } zone && (zone.IsDailyOffence() || zone.IsDailyDeffence() || zone.IsLatiumDungeon());
        var mustLeave = leavesByItself || Zone?.IsRaidDungeon() == true;
        SetVisible("obj_exitDungeon", mustLeave);
        SetVisible("obj_restartStartPoint", !mustLeave);
        SetVisible("lbl_time", leavesByItself);
        if (leavesByItself)
            StartCorQuit();
    }

    public override void OnDisableUI()
    {
        HudUtil.Stop(ref _exitCountdown);
        if (!FrameLoop.IsQuitting && UIManager.IsInstall && UIZoneHUD.GetInstance() is { } hud)
            hud.ShowWidgetUI();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == BtnRestartAtStartPointUIEventKey)
            OnBtnRestartStartPoint();
    }

    protected override void OnInit() => SetLabel("lbl_attacker_name", "");

    /// <summary>Shows a lost item, darkened if the player cannot get it back.</summary>
    static void ShowLoss(CardItem card, Item item)
    {
        var isGold = item.itemData?.IsGold() == true;
        card.item = item;
        card.SetCount(isGold ? item.count : 0); // 0 shows the count of a stack, and none for other items
        card.SetEnchant();
        card.SetNoUse(InventoryManager.OwnEquipClass);
        card.SetGrade(isShow: true);
        var isPlundered = Zone is { pkItemPlunder: true } && item.itemData?.isTrade == true;
        card.SetBlack(isGold || isPlundered);
    }

    static void ExitDungeonResult(PopUpMessageBox.ePopupResult result, object? obj)
    {
        if (result != PopUpMessageBox.ePopupResult.Ok)
            return;
        PartyManager.Instance.TryPartyOut(force: true);
        if (AccountInfo.Instance.GetCurrentCharaceter() is { lastZoneId: not 0 })
            ZoneUtil.SendZoneLeave(eZoneChangeType.LastPosition);
        else
            SceneLoader.Instance.LoadScene(eSceneType.Lobby, zoneId: 0);
    }

    /// <summary>Takes the player out of the dungeon and the party after <see cref="SecondsUntilExit"/>.</summary>
    void StartCorQuit()
    {
        HudUtil.Stop(ref _exitCountdown);
        _exitCountdown = StartCoroutine(CoQuit());
    }

    IEnumerator CoQuit()
    {
        for (var left = SecondsUntilExit; left > 0; left--)
        {
            SetLabel("lbl_time", Localization.Format("UIRemainingSec", left));
            yield return Waiters.Seconds(1);
        }
        ExitDungeonResult(PopUpMessageBox.ePopupResult.Ok, null);
    }
}
