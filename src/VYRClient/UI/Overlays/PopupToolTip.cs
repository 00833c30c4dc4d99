/*
 * Shows one help page at a time by switching children of a single window on and off. The static
 * Show opens the window through UIManager and passes the tab to _Show, which relies on the map
 * from tabs to children that OnInit fills from Pages. A click on btn_bg hides the window.
 */
using Engine;

namespace VYRClient;

/// <summary>Shows a help page about one part of the game.</summary>
public class PopupToolTip : UIPopup3
{
    public enum eToolTipTab
    {
        None, Enchant, InventorySalvage, Craft, Shop, MapHunt, MapMemory, Pet, PetMix, Fountain, CharState, Mail, Shard, Hud, Manor, _MAX_,
    }

    static readonly (eToolTipTab Tab, string Key)[] Pages =
    [
        (eToolTipTab.Enchant, "obj_enchant"),
        (eToolTipTab.InventorySalvage, "obj_salvage"),
        (eToolTipTab.Craft, "obj_craft"),
        (eToolTipTab.Shop, "obj_shop"),
        (eToolTipTab.MapHunt, "obj_maphunt"),
        (eToolTipTab.MapMemory, "obj_mapmemory"),
        (eToolTipTab.Pet, "obj_pet"),
        (eToolTipTab.PetMix, "obj_petmix"),
        (eToolTipTab.Fountain, "obj_fountain"),
        (eToolTipTab.CharState, "obj_charstate"),
        (eToolTipTab.Mail, "obj_mail"),
        (eToolTipTab.Shard, "obj_shard"),
        (eToolTipTab.Hud, "obj_hud"),
        (eToolTipTab.Manor, "obj_manor"),
    ];

    readonly Dictionary<eToolTipTab, SceneObject> dicTabs = [];

    public static void Show(eToolTipTab tab)
    {
        var popup = UIManager.Open<PopupToolTip>();
        if (popup != null)
            popup._Show(tab);
    }

    /// <summary>
    /// A tab with no entry in dicTabs, such as None, switches all the pages off, so the window
    /// stays open without a page.
    /// </summary>
    public void _Show(eToolTipTab tab)
    {
        foreach (var (page, shown) in dicTabs)
            shown.SetActive(page == tab);
    }

    public void OnBtnClose() => Hide();

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_bg")
            OnBtnClose();
    }

    protected override void OnInit()
    {
        IsCanBackBtn = true;
        // Without this, a second OnInit would make Add throw on a duplicate tab.
        dicTabs.Clear();
        foreach (var (tab, key) in Pages)
        {
            // A page that the window lacks is left out of the map instead of failing here.
            if (TryGetUIEventObject(key, out var page))
                dicTabs.Add(tab, page.Object);
        }
    }
}
