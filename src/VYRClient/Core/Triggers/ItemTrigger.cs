/*
 * Splits the manager's item events into one event for each kind of change. StartTrigger subscribes
 * to two sources: onItemListener, whose type tells OnItemEvent which event to raise, and
 * onBuyItemFromShopListener, which is passed on as it is. StopTrigger must remove the same two
 * handlers, or the manager would keep calling this trigger.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>Raises events when the player gets, buys, uses or enchants items, including gold. Sales are not reported, so <see cref="onSell"/> is never raised.</summary>
public class ItemTrigger : LastingTrigger
{
    public delegate void ItemDelegate(int itemId, long count);
    public delegate void ItemEnchantDelegate(bool isSuccess, int itemID, int enchantNum);
    public delegate void BuyItemFromShopDelegate(int shopGroup, int itemID, long itemCount);
    public delegate void ItemListener(eItemTrigger type, int itemId, long count);

    public event ItemDelegate? onGet, onSell, onUse;
    public event BuyItemFromShopDelegate? onBuyItemFromShop;
    public event ItemEnchantDelegate? onEnchant;

    public override eTriggerType GetTriggerType() => eTriggerType.Item;

    public override void StartTrigger()
    {
        Manager.onItemListener += OnItemEvent;
        Manager.onBuyItemFromShopListener += OnBuyItemFromShop;
    }

    public override void StopTrigger()
    {
        Manager.onItemListener -= OnItemEvent;
        Manager.onBuyItemFromShopListener -= OnBuyItemFromShop;
    }

    void OnBuyItemFromShop(int shopGroup, int itemID, long itemCount) => onBuyItemFromShop?.Invoke(shopGroup, itemID, itemCount);

    void OnItemEvent(eItemTrigger type, int itemId, long count)
    {
        switch (type)
        {
            case eItemTrigger.Get: onGet?.Invoke(itemId, count); break;
            case eItemTrigger.Sell: onSell?.Invoke(itemId, count); break;
            case eItemTrigger.Use: onUse?.Invoke(itemId, count); break;
            // Both enchant results share one event, and count carries the enchant number, cast
            // from long to int: EnchantSuccess with itemId 5 and count 7 raises onEnchant(true, 5,
            // 7).
            case eItemTrigger.EnchantSuccess or eItemTrigger.EnchantFail: onEnchant?.Invoke(type == eItemTrigger.EnchantSuccess, itemId, enchantNum: (int)count); break;
        }
    }
}
