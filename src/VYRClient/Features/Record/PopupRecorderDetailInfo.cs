/*
 * Shows one battle record in detail and handles the paid answers to it. Assigning record fills the
 * labels, dropped items and buttons, and starts the countdown. AskRevenge and AskRidicule are
 * static and take the record as an argument, so the list card can use them without opening this
 * popup. Both go through AskPrice, which shows the price and passes on the action that sends the
 * request.
 */
using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Details of a fight: killer, victim and dropped items, with the buttons for revenge and ridicule.</summary>
public class PopupRecorderDetailInfo : UIPopup1
{
    Coroutine? coRemainTime;

    public PKRecord? record
    {
        get;
        set
        {
            // Assigning the same record again also redraws the popup and restarts the countdown.
            field = value;
            RefreshInfo();
        }
    }

    public bool IsTimesUp => record.TimeLeft() <= TimeSpan.Zero;
    public bool isCanRevenge => record.MayAnswer(eRecordType.Death);
    public bool isCanRidicule => record.MayAnswer(eRecordType.Kill);

    static ConfigConstant Constants => DataManager.Instance.GetConfigConstatant();

    /// <summary>Offers to buy a teleport to the killer, except during a fight.</summary>
    public static void AskRevenge(PKRecord death)
    {
        if (ZonePlayer.Instance.IsBattleState)
            PopupHudMessageBox.ShowCannotDoThatInBattle();
        else
            // Despite its name, revengeCash is a price in gold.
            AskPrice("UI_UserRevenges_Popup_Title", "UI_UserRevenges_Popup_Text", PopUpPrice.ePriceType.Gold, Constants.revengeCash,
                () => OnResultRevenge(death));
    }

    /// <summary>
    /// The action keeps the record passed in here, so the request names that fight even if the
    /// popup shows another one by then. Unlike revenge, ridicule is also offered during a fight.
    /// </summary>
    public static void AskRidicule(PKRecord kill) => AskPrice("UI_PvPRecorder_mockery_popup_title", "UI_PvPRecorder_mockery_popup",
        PopUpPrice.ePriceType.Cash, Constants.ridiculeCash, () => OnResultRidicule(kill));

    public void OnBtnClose() => UIManager.Instance.DeleteUI(ID);

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        if (key is "btn_close" or "btn_ok")
            OnBtnClose();
        else if (key == "btn_revenge" && record is not null)
            AskRevenge(record);
        else if (key == "btn_ridicule" && record is not null)
            AskRidicule(record);
    }

    static void OnResultRevenge(PKRecord death)
    {
        // Sends the opponent's name along with the record's id, whereas ridicule needs just the
        // id.
        ZonePacketHandler.SendRevenge(death.targetCharName, death.recordId);
        UIManager.Hide<PopupDetailInfoItem>();
    }

    static void OnResultRidicule(PKRecord kill)
    {
        ZonePacketHandler.SendRidicule(kill.recordId);
        UIManager.Hide<PopupDetailInfoItem>();
    }

    /// <summary>
    /// WhenPaid wraps the action, so opening the dialog does not send anything yet. The formatted
    /// price appears twice, in the text and as the last argument.
    /// </summary>
    static void AskPrice(string titleKey, string textKey, PopUpPrice.ePriceType currency, int price, Action send) => PopUpPrice.ShowOne(
        Localization.Get(titleKey)!, Localization.Format(textKey, price.ToStringCurrency()), currency, ConfirmDialog.WhenPaid(send), price.ToStringCurrency());

    void RefreshInfo()
    {
        // Stops the old countdown even if the new record is null, so that two countdowns never
        // write to the same label.
        HudUtil.Stop(ref coRemainTime);
        if (record is null)
            return;
        var type = (eRecordType)record.recordType;
        // The record names just the opponent, so the player's own name fills the other role. After
        // a Death the opponent is the attacker, after a Kill the victim. Other types leave both
        // labels as they are.
        if (type is eRecordType.Death or eRecordType.Kill)
        {
            SetLabel(type == eRecordType.Death ? "lbl_attacker_name" : "lbl_deathed_name", record.targetCharName);
            SetLabel(type == eRecordType.Death ? "lbl_deathed_name" : "lbl_attacker_name", ZonePlayer.Instance.PCName);
        }
        SetRecordeItemData(record);
        SetEnableBtn("btn_revenge", "lbl_revengeCash", isCanRevenge, Constants.revengeCash);
        SetEnableBtn("btn_ridicule", "lbl_ridiculeCash", isCanRidicule, Constants.ridiculeCash);
        if (Object.ActiveInHierarchy)
            coRemainTime = StartCoroutine(CoRemainTime());
    }

    void SetRecordeItemData(PKRecord of)
    {
        List<(long Id, long Count)> drops =
        [
            (of.dropItemId1, of.dropItemCount1), (of.dropItemId2, of.dropItemCount2), (of.dropItemId3, of.dropItemCount3),
            (of.dropItemId4, of.dropItemCount4), (of.dropItemId5, of.dropItemCount5),
        ];
        // A record has five fixed item slots, and id 0 marks an empty one. If slots 1 and 3 are
        // filled, two cards appear without a gap, in slot order.
        drops.RemoveAll(drop => drop.Id == 0);
        CardGrid.Fill(GetUIEventObjectMust<Grid>("obj_grid"), drops.Count, "CardItem", CardItem.CreateItemCard, (card, i) =>
        {
            card.ShowItem(UITables.ItemData((int)drops[i].Id), drops[i].Count);
            card.SetNoUse(InventoryManager.OwnEquipClass); // marks the item if the player's class cannot equip it
        });
        SetVisible("lbl_nothing", drops.Count == 0);
    }

    /// <summary>
    /// Relies on naming: each button has a twin ending in _disable, and its price label a twin
    /// ending in _dis. Exactly one button of the pair is visible, and both labels get the price, so
    /// it can be read in either state.
    /// </summary>
    void SetEnableBtn(string buttonKey, string priceKey, bool isEnabled, int price)
    {
        SetVisible(buttonKey, isEnabled);
        SetVisible(buttonKey + "_disable", !isEnabled);
        SetLabel(priceKey, price.ToStringCurrency());
        SetLabel(priceKey + "_dis", price.ToStringCurrency());
    }

    /// <summary>Shows the time left for revenge or ridicule. The server enforces the limit.</summary>
    IEnumerator CoRemainTime()
    {
        // Counts down until the player uses revenge or ridicule, which changes isInteraction.
        while (record is { isInteraction: 0 })
        {
            var left = record.TimeLeft();
            if (left <= TimeSpan.Zero)
                break;
            // Uses the total minutes, because a full hour must appear as 60 minutes and not as 0.
            // With 59.5 minutes left, the cast drops the fraction and the text gets 59 and 30.
            SetLabel("lbl_remainTime", Localization.Format("UI_PvPRecorder_Popup_Time", (int)left.TotalMinutes, left.Seconds));
            ShowTime(isLeft: true);
            yield return Waiters.Seconds(1);
        }
        // Reached when the time is over and also when the fight has been answered, so lbl_timeover
        // appears in both cases.
        ShowTime(isLeft: false);

        void ShowTime(bool isLeft)
        {
            SetVisible("lbl_remainTime", isLeft);
            SetVisible("lbl_timeover", !isLeft);
        }
    }
}
