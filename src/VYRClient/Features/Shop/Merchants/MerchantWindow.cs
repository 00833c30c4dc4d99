/*
 * Holds what the windows for buying and selling share: the bag, the merchant and the header.
 * OnInit creates the bag once, and it is then shown and hidden together with the window. npczid
 * should be set before ChangeShopTab, because RefreshInfo takes the portrait and the name from the
 * character that the setter finds.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Base of the windows for buying and selling, with the merchant's portrait, the title and the bag.</summary>
public abstract class MerchantWindow : UIWindow
{
    protected int shopGroup;
    protected PopupInventory popupInventory = null!;

    int npcID;

    /// <summary>Actor id of the merchant. Sent to the server with each purchase and sale.</summary>
    public int npczid
    {
        get;
        set
        {
            field = value;
            // If the character is not in the zone, npcID keeps its previous value.
            if (ZoneManager.Instance.FindCharacterByZid(value) is { } npc)
                npcID = npc.charInfo!.characterId;
        }
    }

    /// <summary>
    /// Path of the bag's UI. OnInit reads it, so a derived class must be able to return it by then.
    /// </summary>
    protected abstract string BagPath { get; }

    public virtual void ChangeShopTab(int group)
    {
        shopGroup = group;
        RefreshInfo();
    }

    public void RefreshInfo()
    {
        // An unknown group leaves the header and the portrait as they are.
        if (DataManager.Instance.loaderShopItem.GetShopGroup((short)shopGroup) is not { } shop)
            return;
        PopupTopbar.SetTopBar(Localization.Get(shop.shopTitle)!, ID, showMenuTab: false, eWebGuideType.Store, flushMemory: false, deleteOwner: false);
        // Prefers the character's own Spine path, then the shop's image, and ends with an empty
        // path.
        var portrait = DataManager.Instance.loaderCharBaseStat._npcSpineInfoDic?.GetValueOrDefault(npcID)?.spinePath ?? shop.shopImage ?? "";
        SetVisible("tex_npc", portrait.Length > 0);
        // An empty path removes the previous merchant's portrait.
        SetSpine("tex_npc", portrait, isExtensionExceptedPath: true);
        SetLabel("lbl_npc", Localization.Get(DataManager.Instance.GetCharacterStatData(npcID)?.Base?.name));
    }

    public override void Refresh()
    {
        if (Object.ActiveInHierarchy)
            popupInventory.Refresh();
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        UIManager.Instance.AllHide(UIType.Popup, this, exceptTypes: null);
        // A general title, which RefreshInfo replaces with the title of the shop.
        PopupTopbar.SetTopBar(Localization.Get("UIBuy1")!, ID, showMenuTab: false, eWebGuideType.None, flushMemory: true, deleteOwner: false);
        popupInventory.Show();
    }

    public override void OnDisableUI()
    {
        base.OnDisableUI();
        if (FrameLoop.IsQuitting || !UIManager.IsInstall)
            return;
        if (popupInventory != null)
            popupInventory.Hide();
        foreach (var path in (ReadOnlySpan<string>)[UIName.POPUP_NUMBER_PAD, UIName.POPUP_CRAFT_TOOLTIP, UIName.POPUP_GAIN_INFO_TOOLTIP])
            UIManager.Instance.HideUI(path);
    }

    protected override void OnInit()
    {
        popupInventory = UIManager.GetUI<PopupInventory>(UIManager.Instance.CreateUI(BagPath))!;
        popupInventory.IsCanBackBtn = false;
        popupInventory.SetUIParent(GetUIEventObject("obj_inventory")!.Object, setAnchor: true);
    }
}
