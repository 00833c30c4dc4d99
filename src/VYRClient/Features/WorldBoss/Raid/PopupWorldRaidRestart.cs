/*
 * Offers a dead player two ways on, each behind a confirmation: leaving the raid, or reviving for
 * a currency set in the configuration. Refresh reads the price and compares it with the wallet,
 * and OnBtnRestartCash relies on that stored answer. While the popup is shown the HUD widgets are
 * hidden, and disabling it brings them back.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Lets a dead player leave the world raid, or revive on the spot for a price.</summary>
public class PopupWorldRaidRestart : UIPopup1
{
    long _currentValue;
    /// <summary>
    /// False until RefreshBtnState has run with a known currency, so reviving is refused before
    /// then.
    /// </summary>
    bool _canPay;

    /// <summary>
    /// An empty or null name hides the whole killer area; OnInit uses this as the starting state.
    /// </summary>
    public void SetAttacker(string? name)
    {
        SetLabel("lbl_attacker_name", name);
        SetVisible("obj_killer", !string.IsNullOrEmpty(name));
    }

    public void Close() => UIManager.Instance.DeleteUI(ID);
    [PublicAPI] public void OnBtnClose() => Close();

    /// <summary>
    /// Closes only on a successful spawn; with other results the popup stays and the player can
    /// choose again.
    /// </summary>
    [PublicAPI]
    public void OnZoneMySpawn(eCommonResult result)
    {
        if (result == eCommonResult.Success)
            Close();
    }

    public void OnBtnRestartStartPoint() => PopUpMessageBox.ShowWorldRaidExit(ConfirmDialog.WhenOk(() =>
    {
        // Takes the player out of the raid.
        WorldRaidManager.RestartStartPoint();
        // Shows the growth guide at the next spawn, except during manor and castle battles.
        if (!ManorManager.instance.IsBattleEnterTimeCurrentZone() && !SiegeManager.instance.IsSiegeTimeCurrentZone)
            ZonePlayer.Instance.ReserveShowGrowthGuidWhenZoneSpawn();
        Close();
    }));

    public void OnBtnRestartCash()
    {
        // A null reason passes; otherwise the player sees the reason and no confirmation opens.
        if (!Toast.Passes(_canPay ? null : "UI_WorldBossRaid_Revival_Error"))
            return;
        PopUpMessageBox.ShowWorldRaidRespawn(ConfirmDialog.WhenOk(() =>
        {
            ZonePacketHandler.SendZoneMySpawn(eSpawnType.ReviveSpawnByCurrency, revivalScroll_mId: 0);
            Close();
        }));
    }

    public override void Show()
    {
        // Stays hidden without a connection, since both choices need the server, and does not
        // cover the raid result if that is already shown.
        if (!NetworkManager.IsInstall || !NetworkManager.Instance.IsConnected || UIManager.IsShown<PopupWorldRaidResult>())
        {
            Hide();
            return;
        }
        base.Show();
        IgnoreStrayClicks();
        UIUtil.HideOthers(this);
        DungeonUtil.ShowHudWidgets(false);
        QuestManager.Instance.OnShowRestartUI();
    }

    public override void OnDisableUI() => DungeonUtil.ShowHudWidgets(true);

    /// <summary>Asks whether to leave the raid. Keeps the popup open, because it contains the button to revive.</summary>
    public override void OnStackBackBtn(ref bool isPopStack)
    {
        // Stops the back button from removing the popup from the stack.
        isPopStack = false;
        OnBtnRestartStartPoint();
    }

    public override void Refresh()
    {
        // Must come before the label, which shows the price read here.
        RefreshBtnState();
        SetLabel("lbl_cash", Localization.Format("UI_WorldBossRaid_Revival_Cash", _currentValue));
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_restartstartpoint")
            OnBtnRestartStartPoint();
        else if (type == UIEventType.Click && key == "btn_restartcash")
            OnBtnRestartCash();
    }

    protected override void OnInit() => SetAttacker("");

    void RefreshBtnState()
    {
        var constants = DataManager.Instance.GetConfigConstatant();
        // An unknown currency item leaves the earlier price and button state unchanged.
        if (UITables.ItemData(constants.WorldBossRevivalCashType) is not { } currency)
            return;
        _currentValue = constants.WorldBossRevivalCashValue;
        // Owning exactly the price is enough.
        _canPay = Wallet.Owned(currency) >= _currentValue;
        UIUtil.SetButtonVisualState(GetUIEventObjectMust<Button>("btn_restartcash"), _canPay);
    }
}
