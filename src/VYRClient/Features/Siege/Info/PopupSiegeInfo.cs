/*
 * Hosts the three pages about today's siege, under a header with the phase and the remaining time.
 * OnInit creates the pages, and _tab picks the one that Refresh, OnEnableUI and OnDisableUI act
 * on. The header is updated separately: RefreshTimeUI sets the phase label and restarts a
 * coroutine that writes the time each second. Clicks that the popup does not handle itself are
 * passed to the pages.
 */
using System.Collections;
using Engine;
using VYRShareLib;
using static VYRClient.SiegeTimeInfo;

namespace VYRClient;

/// <summary>Today's siege: its time, the teleports to the castle, the factions and the bids.</summary>
public class PopupSiegeInfo : UIPopup2
{
    /// <summary>
    /// The values are indexes into _pnlSiegeInfo, so their order must match the array built in
    /// OnInit. Max is the number of pages, not a page.
    /// </summary>
    public enum SiegeInfoTab { MoveCastle, SettingSiege, BidSiege, Max }

    const string BtnSiegeUrlKey = "btn_siegeUrl";

    /// <summary>
    /// Indexed by the numeric value of the phase, so the order must follow eSiegeTimeState.
    /// UpdateLabel returns before the lookup for End and Init.
    /// </summary>
    static readonly string[] PhaseTexts =
        ["UI_Siege_info_tender_icon_desc", "UI_Siege_info_blind_icon_desc", "UI_Siege_info_waiting_icon_desc", "UI_Siege_info_siegewar_icon_desc"];

    SiegeInfoTab _tab;
    UISubPanel[] _pnlSiegeInfo = [];
    /// <summary>
    /// The phase last drawn. It starts as Init, which is never drawn, so the first phase with a
    /// text always counts as a change.
    /// </summary>
    eSiegeTimeState iconState = eSiegeTimeState.Init;
    Coroutine? _coUpdateRemainTime;

    static SiegeTimeInfo TimeInfo => SiegeManager.instance.TimeInfo;
    UISubPanel Page => _pnlSiegeInfo[(int)_tab];

    /// <summary>Refreshes the page. If its data is too old, requests new data instead.</summary>
    public override void Refresh()
    {
        if (!Object.ActiveInHierarchy)
            return;
        // Sends at most one request per call: the ranking is requested only if the castle request
        // was not sent. The header is refreshed in either case.
        var isRequested = ZonePacketHandler.Send_CS_CASTLE_INFO(bForce: false);
        if (!isRequested)
            isRequested = ZonePacketHandler.Send_CS_SIEGE_BID_RANKING(bForce: false);
        if (!isRequested)
            Page.Refresh();
        RefreshTimeUI();
    }

    public void RefreshTimeUI()
    {
        UpdateLabel();
        StartRemainTime();
    }

    public void OnChangeTab(SiegeInfoTab tab)
    {
        _tab = tab;
        SiegeTab.Switch(_pnlSiegeInfo, (int)tab);
    }

    public void UpdateLabel()
    {
        // Keeps the label if the phase has not changed, or if it is End or Init, which have no text.
        if (TimeInfo.TimeState == iconState || TimeInfo.TimeState is (eSiegeTimeState.End or eSiegeTimeState.Init))
            return;
        iconState = TimeInfo.TimeState;
        SetSprite("spr_timeIcon", IconOf(iconState));
        SetLabelFromLocalize("lbl_timestatus", PhaseTexts[(int)iconState]);
    }

    public void StartRemainTime()
    {
        if (!Object.ActiveInHierarchy)
            return;
        // Keeps a single countdown running, however often the header is refreshed.
        StopRemainTime();
        _coUpdateRemainTime = StartCoroutine(CoUpdateRemainTime());
    }

    public void StopRemainTime()
    {
        StopCoroutine(_coUpdateRemainTime);
        _coUpdateRemainTime = null;
    }

    public void OnBtnSiegeUrl() => WebGuide.ShowWebView(Localization.Get("UI_Siege_HUD_Main_name")!, eWebGuideType.Siege);

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        UIManager.Instance.AllHide(UIType.Window, fromUI: null);
        UIManager.Instance.AllHide(UIType.Popup, this, exceptTypes: typeof(PopupSiegeInfo)); // hides the other popups
        Page.OnEnableUI();
        SetVisible(BtnSiegeUrlKey, WebGuide.HasURL(eWebGuideType.Siege));
    }

    public override void OnDisableUI()
    {
        // Reaches only the current page. After this, the time label stands still until
        // StartRemainTime runs again.
        Page.OnDisableUI();
        StopRemainTime();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        if (key == "btn_close")
            Hide();
        else if (key == BtnSiegeUrlKey)
            OnBtnSiegeUrl();
        else
            SiegeTab.PassClick(_pnlSiegeInfo, key, uiEvent);
    }

    protected override void OnInit()
    {
        IsCanBackBtn = true;
        _pnlSiegeInfo =
        [
            SiegeTab.CreatePage<UISiegeInfo_MoveCastle>(this, "obj_movecastle"),
            SiegeTab.CreatePage<UISiegeInfo_SettingSiege>(this, "obj_settingsiege"),
            SiegeTab.CreatePage<UISiegeInfo_BidSiege>(this, "obj_bidsiege"),
        ];
        foreach (var page in _pnlSiegeInfo)
            page.InitUI(this);
        InitTabs();
    }

    void InitTabs()
    {
        // The range drops Max, leaving the values 0 to 2. Button names count from 1, so BidSiege
        // (2) belongs to btn_infotab3.
        foreach (var tab in Enum.GetValues<SiegeInfoTab>()[..(int)SiegeInfoTab.Max])
            OnToggleOn($"btn_infotab{(int)tab + 1}", () => OnChangeTab(tab));
    }

    IEnumerator CoUpdateRemainTime()
    {
        // Ends when the time is up, and the label then keeps its last text.
        while (TimeInfo.GetRemainSiegeTime() > TimeSpan.Zero)
        {
            var left = TimeInfo.GetClientSiegeTime(); // the remaining time, like GetRemainSiegeTime
            SetLabel("lbl_remaintime", left.GetTimeString());
            yield return Waiters.Seconds(1);
        }
    }
}
