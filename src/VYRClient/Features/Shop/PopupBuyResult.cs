using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows purchased items for a few seconds.</summary>
public class PopupBuyResult : UIPopup1
{
    readonly record struct stBuyItem(ItemIdCountPair item, bool isBonus);

    public const float UsualSeconds = 3;

    eBMObtainType obtainType;
    float showTime;
    bool isPromotion;
    Coroutine? coHidePopup;

    public static void ShowNPCShopResult(List<ItemIdCountPair> items, float showTime) =>
        ShowBMShopResult(bmType: 0, items, bonusItems: [], showTime, eBMObtainType.None, isPromotion: false);

    /// <param name="bmType">not used</param>
    /// <param name="isPromotion">true if the items are a reward, false if the player has bought them</param>
    public static void ShowBMShopResult(int bmType, List<ItemIdCountPair> items, List<ItemIdCountPair> bonusItems, float showTime, eBMObtainType obtainType,
        bool isPromotion)
    {
        var popup = UIManager.Open<PopupBuyResult>();
        if (popup == null)
            return;
        popup.obtainType = obtainType;
        popup.showTime = showTime;
        popup.isPromotion = isPromotion;
        popup.SetItem(items, bonusItems);
    }

    public void SetItem(List<ItemIdCountPair> items, List<ItemIdCountPair> bonusItems)
    {
        List<stBuyItem> itemList =
        [
            .. items.Select(item => new stBuyItem(item, isBonus: false)),
            .. bonusItems.Select(item => new stBuyItem(item, isBonus: true)),
        ];
        CardGrid.Fill(GetUIEventObjectMust<Grid>("obj_grid"), itemList.Count, "CardItem", CardItem.CreateItemCard, (card, i) =>
        {
            card.ShowItem(DataManager.Instance.GetItemData(itemList[i].item.itemId), itemList[i].item.count);
            card.SetBonus(itemList[i].isBonus);
        });
        SetVisible("lbl_buyBMMessage3", obtainType == eBMObtainType.Inventory);
        SetVisible("lbl_buyBMMessage1", obtainType == eBMObtainType.Mail);
        SetVisible("lbl_title_buy_success", !isPromotion);
        SetVisible("lbl_title_reward_success", isPromotion);
        coHidePopup?.Stop();
        coHidePopup = Later(showTime, Close);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_bg")
            Close();
    }

    void Close() => UIManager.Instance.DeleteUI(ID);
}
