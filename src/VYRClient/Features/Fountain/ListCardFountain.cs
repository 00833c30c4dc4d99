/*
 * Draws one row of the fountain's winner list from the UIFountainData that the card owns. The
 * popup takes a card from the pool, copies a history entry into its data and then shows it.
 * Refresh redraws the row, choosing the labels and the item slot by the kind of reward. PushCard
 * empties the data before the card goes back to the pool, so a later user does not meet the former
 * winner.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A row of a fountain's history: winner, reward and time.</summary>
public class ListCardFountain : UICard
{
    const int GoldItem = 1, GemItem = 2;

    public readonly UIFountainData data = new();

    CardItem? itemCard;

    public static ListCardFountain PopFountainCard() => ResourceManager.PopType<ListCardFountain>();

    public void PushCard()
    {
        data.Clear();
        OnPushMemoryPool();
    }

    /// <summary>
    /// A character id of 0 marks a card that holds no entry, as after construction, so nothing is
    /// drawn for it.
    /// </summary>
    public override void Refresh()
    {
        if (data.characterId != 0)
            RefreshUI();
    }

    void RefreshUI()
    {
        // The item card is a UI object of its own. Without deleting it here, a reused row would
        // gather several cards in one slot, and a buff row, which creates none, would keep the
        // former reward's card.
        if (itemCard != null)
            UIManager.Instance.DeleteUI(itemCard.ID);
        itemCard = null;
        SetVisible("lbl_itemName", data.rewardType == eFountainRewardType.Item);
        SetVisible("lbl_gold", data.rewardType == eFountainRewardType.Currency);
        SetVisible("lbl_se", data.rewardType == eFountainRewardType.WorldBuff);
        SetVisible("obj_buffslot", data.rewardType == eFountainRewardType.WorldBuff);
        switch (data.rewardType)
        {
            case eFountainRewardType.Item: ShowItem(); break;
            case eFountainRewardType.Currency: ShowCurrency(); break;
            case eFountainRewardType.WorldBuff: ShowBuff(); break;
        }
        SetLabel("lbl_name", data.charName);
        SetSprite("spr_classIcon", CharacterUtil.GetCharacterClassSprite(data.characterId));
        var passed = GameManager.Instance.GetPassClientTimeSpan(data.time);
        // The fixed text covers everything under one hour: 59 minutes still gets it, while exactly
        // 60 minutes goes to DaysOrHours.
        SetLabel("lbl_time", passed.TotalHours < 1 ? Localization.Get("UITreviMsgTime") : TimeText.DaysOrHours(passed));
    }

    void ShowItem()
    {
        var row = ShowCard(data.rewardId);
        if (row is null)
            return;
        SetLabel("lbl_itemName", Localization.Get(row.itemName));
        // Outline the item's name in a dark shade of the item's grade colour.
        if (ItemUtil.GetItemGradeColorToHex((eItemGrade)row.itemRank, includeBorder: false) is { Length: > 0 } hex)
            SetLabelColor_Ouline("lbl_itemName", Color.Lerp(UIAssist.HexToColor(hex), Color.Black, 0.6f));
    }

    void ShowCurrency()
    {
        // UIFountainData.Copy fills either gold or dia and leaves the other at 0, so one test
        // settles both. With gold 500 and dia 0 the row shows 500 gold; with gold 0 and dia 30 it
        // shows 30 dia.
        var isGold = data.gold >= 1;
        var amount = isGold ? data.gold : data.dia;
        ShowCard(isGold ? GoldItem : GemItem);
        SetLabel("lbl_gold", Localization.Format(isGold ? "UITreviMsgGold" : "UITreviMsgDia", amount.ToStringCurrency()));
        SetLabelColor("lbl_gold", UIAssist.HexToColor(isGold ? "#FFF283FF" : "#18D9FFFF"));
    }

    void ShowBuff()
    {
        var tables = DataManager.Instance;
        // The reward id leads to a server event, and that event's actionValue to the status effect
        // with the description. If either row is missing, the label falls back to the "no info"
        // text.
        var effect = tables.GetServerEventData(data.rewardId) is { } row ? tables.GetStatusEffect(row.actionValue) : null;
        SetLabel("lbl_se", Localization.Get(effect?.desc ?? "UITreviMsgNoInfo"));
    }

    /// <summary>Shows an item in the slot, which <see cref="RefreshUI"/> has emptied before. Returns the item's table row.</summary>
    ItemData? ShowCard(int itemId)
    {
        var row = DataManager.Instance.GetItemData(itemId);
        itemCard = CardItem.CreateItemCard(GetUIEventObject("obj_itemslot")!.Object);
        if (itemCard != null)
            itemCard.ShowItem(row, count: 0);
        return row;
    }
}
