/*
 * Shows one fountain's grade, price and latest winners, and lets the player throw coins into it.
 * After opening, Set stores the fountain's id and type, clears the former content and asks the
 * server for details. The packet handler answers through ReciveSuccess, ShowChangeStatus and
 * ShowHistory, or through ReceiveErrorResponse, which blocks throwing. The fountain type decides
 * between the two sets of pictures, the price and the texts, so it has to be set before any of
 * them. The popup closes when the fountain is deleted or the player leaves its range.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A wishing fountain. A click on its picture throws a coin.</summary>
public partial class PopupTreviFountain : UIPopup2
{
    public const string BtnGuideUIEventKey = "btn_guide", UIEventKey_BtnProbabilityInfo = "btn_probabilityinfo";
    const int PoolSize = 6;

    /// <summary>
    /// Endings of the picture names. Each is used with both "obj_grade" and "dia_obj_grade".
    /// </summary>
    static readonly string[] Pictures = ["0", "1", "2", "3", "4", "5", "_error"];

    readonly List<ListCardFountain> listFountatinRewards = [];
    eWebGuideType _webGuideType = eWebGuideType.Fountain;
    eFountainType fountainType = eFountainType.Gold;
    Func<bool>? _onCheckDistForClose;
    int _npcZID;
    /// <summary>Whether the server has reported that the fountain is not available.</summary>
    bool _error;

    bool IsGold => fountainType == eFountainType.Gold;

    /// <returns>false if an entry is invalid, such as an unknown item; <paramref name="verified"/> then ends before that entry</returns>
    public static bool VerifiedFountainRewardData(List<FountainRewardHistory> historyList, out List<FountainRewardHistory> verified)
    {
        var entries = historyList.OfType<FountainRewardHistory>().ToList(); // leaves out null entries
        // Stops at the first invalid entry instead of skipping it. Reward types not named here
        // pass unchecked.
        verified = [.. entries.TakeWhile(entry => (eFountainRewardType)entry.rewardType switch
        {
            eFountainRewardType.Currency => entry.rewardValue != 0,
            eFountainRewardType.Item => DataManager.Instance.GetItemData(entry.rewardId) is not null,
            eFountainRewardType.WorldBuff => DataManager.Instance.GetServerEventData(entry.rewardId)?.eventType == eEventType.FountainWorldBuff,
            _ => true,
        })];
        // Null entries are gone before the count, so they alone do not fail the list. Of three
        // entries with a bad second one, verified holds 1 against 3, which gives false.
        return verified.Count == entries.Count;
    }

    /// <summary>
    /// Call this after Show, which hides the guide button that is decided here. The type is stored
    /// first because the request, the title, the icon and the price all read it.
    /// </summary>
    public void Set(int fountainZId, eFountainType type)
    {
        _npcZID = fountainZId;
        fountainType = type;
        ResetInfos();
        SendGrade(); // requests the fountain's grade and its latest winners
        SetTitleLabel();
        if (type is eFountainType.Gold or eFountainType.Cash)
            _webGuideType = IsGold ? eWebGuideType.Fountain : eWebGuideType.FountainCash;
        SetVisible(BtnGuideUIEventKey, WebGuide.HasURL(_webGuideType));
        SetVisible(UIEventKey_BtnProbabilityInfo, type == eFountainType.Cash);
        SetSprite("spr_price", IsGold ? "common_icon_coin" : "common_icon_cash");
        SetLabel("lbl_price", Price.ToStringCurrency());
    }

    /// <summary>
    /// A response can arrive after the popup was hidden or set to the other type of fountain, so
    /// such a grade is dropped. A grade without a text empties the status label.
    /// </summary>
    public void OnChangeGrade(int grade, eFountainType type)
    {
        if (!IsShow || type != fountainType)
            return;
        ChangeFountainGradeTexture($"{grade}");
        var status = grade switch
        {
            1 => "UI_Fortuna_Msg",
            2 => "UIHUDFountainMsgLittleLuck",
            3 or 4 => "UIHUDFountainMsgNormalLuck",
            5 => "UIHUDFountainMsgHighLuck",
            6 => "UIHUDFountainMsgVeryHighLuck",
            _ => null,
        };
        SetLabel("lbl_status", status is null ? "" : Localization.Get(status));
    }

    /// <summary>
    /// Turns the fountain's accumulated currency into a grade by the loaded table, then shows it
    /// like any other grade.
    /// </summary>
    public void ShowChangeStatus(long accumulateCurrency, eFountainType type) =>
        OnChangeGrade(DataManager.Instance.loaderFountain.GetFountainGrade(type, accumulateCurrency), type);

    /// <summary>Shows the latest winners. If an entry is invalid, keeps the old list.</summary>
    public void ShowHistory(List<FountainRewardHistory> historyList, eFountainType type)
    {
        if (VerifiedFountainRewardData(historyList, out var verified))
            ShowRewardCard(verified, type);
    }

    /// <summary>
    /// Replaces the whole list: the old cards go back to the pool before new ones are taken from
    /// it.
    /// </summary>
    public void ShowRewardCard(List<FountainRewardHistory> historyList, eFountainType type)
    {
        PushAllCard();
        SetVisible("obj_empty", historyList.Count == 0);
        if (!TryGetUIEventObject<Grid>("obj_grid", out var grid))
            return;
        foreach (var entry in historyList.OrderByDescending(entry => entry.rewardDate))
        {
            var card = ListCardFountain.PopFountainCard();
            // Fill the card before showing it, because Refresh draws nothing while the character
            // id is 0.
            card.data.Copy(entry, type);
            card.SetUIParent(grid.Object, setAnchor: false);
            listFountatinRewards.Add(card);
            card.Show();
        }
        // Arranges the rows once, after the last one has joined the grid.
        grid.Reposition();
    }

    /// <summary>
    /// The flag makes CheckAndThrowCoin ignore clicks until a later successful answer clears it.
    /// </summary>
    public void ReceiveErrorResponse(string? text)
    {
        if (!IsShow)
            return;
        _error = true;
        ChangeFountainGradeTexture("_error");
        SetLabel("lbl_status", text);
    }

    /// <summary>
    /// Clears only the flag. The error picture and text go when the handler calls ShowChangeStatus
    /// next.
    /// </summary>
    public void ReciveSuccess() => _error = false;
    public void OnClose() => Hide();
    public void OnBtnGuide() => WebGuide.ShowWebView(WebGuide.GetDefaultTitle(), _webGuideType);

    public override void Show()
    {
        base.Show();
        // Whether a guide exists depends on the fountain type, which is known only when Set runs.
        SetVisible(BtnGuideUIEventKey, false);
    }

    public override void OnEnableUI()
    {
        UIManager.Instance.AllHide(UIType.Window, this, exceptTypes: null);
        UIManager.Instance.AllHide(UIType.Popup, this, exceptTypes: null);
        base.OnEnableUI();
        // Blocks clicks for a second, because a click meant for the game world could throw a coin.
        UIEvents.BlockInput(Object, seconds: 1);
        // A click pause cut short when the popup was hidden would otherwise leave throwing
        // blocked.
        canClick = true;
        EventManager.Trigger.GetUnitTrigger().onDeleteUnit += OnDeleteUnit;
        // Closes the popup when the player walks away from the fountain.
        UIManager.Instance.delayActionProcess.AddGeneralDelayAction(_onCheckDistForClose, secondTermOfAction: 1);
    }

    public override void OnDisableUI()
    {
        HideAllEffect();
        // Takes back the subscription from OnEnableUI; without this, each reopening would add
        // another handler.
        if (EventManager.IsInstall)
            EventManager.Trigger.GetUnitTrigger().onDeleteUnit -= OnDeleteUnit;
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        switch (key)
        {
            case "btn_close": OnClose(); break;
            case BtnGuideUIEventKey: OnBtnGuide(); break;
            case UIEventKey_BtnProbabilityInfo: ProbabilityInfo.ShowProbabilityInfo(eProbabilityInfoType.FountainCash); break;
            // The picture's name must end in a digit from 0 to 5, so a click on "obj_grade_error"
            // throws no coin.
            case var _ when IsPicture(key): CheckAndThrowCoin(); break;
        }
    }

    protected override void OnInit()
    {
        CreateCardPool();
        SetEffectObjects();
        IsCanBackBtn = true;
        // Keeps the popup's content when the back key closes another popup above it.
        isCallShowForNextUIWhenProcessBackBtn = false;
        _onCheckDistForClose = HasClosedByDistance;
    }

    static void CreateCardPool() => CardPool.Create<ListCardFountain>(PoolSize, card => card.PushCard());

    /// <summary>Whether a key belongs to the picture of a fountain, such as "dia_obj_grade3".</summary>
    static bool IsPicture(string key) => key is [.., >= '0' and <= '5' and var grade] && key.EndsWith($"obj_grade{grade}", StringComparison.Ordinal);

    void SendGrade() => ZonePacketHandler.SendFountainInfo(fountainType);
    void SetTitleLabel() => SetLabelFromLocalize("label_title", IsGold ? "UI_Fortuna_MainTitle" : "UI_Dia_Fortuna_MainTitle");
    void PushAllCard() => CardPool.PushAll(listFountatinRewards);

    void ResetInfos()
    {
        TurnOffAllFountainGradeTexture();
        PushAllCard();
        SetLabel("lbl_status", "");
    }

    /// <summary>
    /// Turns off both sets, because the same popup may have shown the other type of fountain
    /// before.
    /// </summary>
    void TurnOffAllFountainGradeTexture()
    {
        foreach (var picture in Pictures)
        {
            SetVisible($"obj_grade{picture}", false);
            SetVisible($"dia_obj_grade{picture}", false);
        }
    }

    void ChangeFountainGradeTexture(string picture)
    {
        TurnOffAllFountainGradeTexture();
        // A name outside the list leaves every picture hidden.
        if (Pictures.Contains(picture))
            SetVisible(IsGold ? $"obj_grade{picture}" : $"dia_obj_grade{picture}", true);
    }

    void OnDeleteUnit(int zid, int chaid)
    {
        if (zid == _npcZID)
            Hide();
    }

    /// <summary>Closes the popup if the player is too far from the fountain.</summary>
    /// <returns>true to end the repeated check</returns>
    bool HasClosedByDistance()
    {
        // Ends the repeated check for a hidden or destroyed popup. OnEnableUI registers it again
        // at the next opening.
        if (this == null || !IsShow)
            return true;
        var own = ZonePlayer.OwnCharacter;
        var fountain = ZoneManager.Instance.FindCharacterByZid(_npcZID);
        // Without both characters and the fountain's behavior there is no distance to measure, so
        // the popup stays open and the check goes on.
        if (own == null || fountain == null || fountain.GetZoneCharacterBehavior() is not { } behavior)
            return false;
        if (own.GetCharacterAi().IsTargetInRange(fountain.GetCharacterAi(), behavior.interDist, checkMargin: true))
            return false;
        Hide();
        return true;
    }
}
