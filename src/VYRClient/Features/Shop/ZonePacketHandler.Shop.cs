/*
 * Sends the shop requests and applies their replies. The static senders only queue a packet and
 * return, so results arrive later in the Process methods, which store them in ShopManager or
 * BMShopManager and then update the windows. A reply that Succeeded rejects changes nothing: no
 * sound, no stored items, no quest progress.
 */
using VYRShareLib;

namespace VYRClient;

public partial class ZonePacketHandler
{
    /// <summary>
    /// The group is sent as a short, so it must lie between -32768 and 32767 to arrive unchanged.
    /// </summary>
    public static void SendShopItemList(int shopGroup) => NetworkManager.Instance.SendPacket(new CS_ShopItemList { shopGroup = (short)shopGroup });

    public static void SendShopBuy(int shopGroup, Dictionary<int, ItemIdCountPair> buyItems, int npczId) =>
        NetworkManager.Instance.SendPacket(new CS_ShopBuy { shopGroup = (short)shopGroup, buyItems = buyItems, npczId = npczId });

    /// <param name="refreshWindow">true to empty the tab until the reply arrives, false to keep the old products</param>
    public static void SendBMItemList(int type, bool refreshWindow)
    {
        if (refreshWindow)
        {
            // The stored items must go before the redraw, which would otherwise show them again.
            BMShopManager.instance.RemoveBMItems(type);
            RedrawCashShop();
        }
        NetworkManager.Instance.SendPacket(new CS_BMItemList { type = type });
    }

    public static void SendBMBuy(int type, int bmId, ItemIdCountPair buyItem, int count, bool isTutorial) =>
        NetworkManager.Instance.SendPacket(new CS_BMBuy { type = type, bmId = bmId, buyItem = buyItem, count = count, isTutorial = isTutorial });

    [Packet(3051, typeof(SC_ShopItemList))]
    public void Process_SC_SHOP_ITEM_LIST(IPacket packet)
    {
        if (Succeeded(packet, out SC_ShopItemList recv))
            ShopManager.instance.ProcessPacket_ItemList(recv);
    }

    [Packet(3053, typeof(SC_ShopBuy))]
    public void Process_SC_SHOP_BUY(IPacket packet)
    {
        if (!Succeeded(packet, out SC_ShopBuy recv))
            return;
        EffectManager.PlayEffect(UIName.sound_coins);
        ShopManager.instance.ProcessPacket_ShopBuy(recv);
    }

    [Packet(3071, typeof(SC_BMItemList))]
    public void Process_SC_BM_ITEM_LIST(IPacket packet)
    {
        if (!Succeeded(packet, out SC_BMItemList recv))
            return;
        // Stores the items before redrawing, since the window is told only to redraw and gets no
        // items passed.
        BMShopManager.instance.SetBMItems(recv.type, recv.items);
        RedrawCashShop();
    }

    [Packet(3073, typeof(SC_BMBuy))]
    public void Process_SC_BM_BUY(IPacket packet)
    {
        if (!Succeeded(packet, out SC_BMBuy recv))
            return;
        EffectManager.PlayEffect(UIName.sound_coins);
        BMShopManager.instance.SetBMItems(recv.type, recv.items);
        UIManager.Refresh<WindowBmShop>();
        // Bonus items count too: 0 bought and 1 bonus item still open the result popup, while two
        // empty lists do not.
        var hasItems = recv.buyItemList.Count + recv.buyBonusItemList.Count > 0;
        if (hasItems && recv.obtainType is (eBMObtainType.Mail or eBMObtainType.Inventory))
            PopupBuyResult.ShowBMShopResult(recv.type, recv.buyItemList, recv.buyBonusItemList, PopupBuyResult.UsualSeconds, recv.obtainType, isPromotion: false);
        else if (recv.obtainType == eBMObtainType.ItemUnboxing)
            ShowBoughtPets(recv); // these products are always boxes with pets
        // Runs for each accepted purchase, whichever popup was shown; without an own player or
        // quest events it is skipped.
        ZonePlayer.OwnRules?.questEvents?.OnBMBuyItem(recv.bmId, recv.isTutorial);
    }

    static void ShowBoughtPets(SC_BMBuy recv)
    {
        var popup = UIManager.Open<PopupPetResult>();
        // Without a popup the pet remix request is skipped as well.
        if (popup == null)
            return;
        popup.SetBMData(recv.type, recv.bmId);
        popup.SetData(recv.buyPetIdList, recv.buyBonusPetIdList, _isSuccess: true, PopupPetResult.eResultType.Buy);
        WidgetHudBtn.RequestToServerHasPetRemix(); // the reply updates the HUD's button for remixing pets
    }

    static void RedrawCashShop()
    {
        // Redraws only a window that Find returns, so a late reply does not open the shop.
        if (UIManager.Find<WindowBmShop>() is { } window)
            window.SetShopList();
    }
}
