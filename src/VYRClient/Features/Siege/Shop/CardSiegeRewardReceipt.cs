/*
 * Shows one past purchase in a card of a reused grid. SetData passes the card and its index to
 * EventUpdateData; the shop page's handler finds the receipt and calls SetDataInfo, which copies
 * and draws it.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>An entry in the purchase history of the castle's shop.</summary>
public class CardSiegeRewardReceipt : UIReuseCard
{
    public delegate void UpdateDataDelegate(CardSiegeRewardReceipt card, int index);

    readonly SiegeRewardShopHistory _data = new();
    int _castleId;

    public UpdateDataDelegate? EventUpdateData { get; set; }

    public override void SetData(int index) => EventUpdateData?.Invoke(this, index);

    public void SetDataInfo(SiegeRewardShopHistory receipt, int castleId)
    {
        _data.Copy(receipt);
        _castleId = castleId;
        Refresh();
    }

    public override void Refresh()
    {
        SetLabel("lbl_memberrank", GuildUtil.GetGuildMemberPositionName((eGuildMemberPosition)_data.rank));
        SetLabel("lbl_membername", _data.charName);
        SetLabel("lbl_pucharsetime", $"{_data.buyDate:yyyy.MM.dd HH:mm}");
        // The receipt identifies the article only by its id, so the name comes from the shop
        // table, which needs the castle id too.
        if (_castleId > 0 && UISiegeManage_RewardShop.RowOf(_castleId, _data.siegeRewardShopId) is { } row)
            SetLabel("lbl_productname", row.itemName, localize: true);
        SetLabel("lbl_count", $"{_data.buyCount}");
    }
}
