using Engine;
using VYRShareLib;

namespace VYRClient;

public partial class PopupCharacterStatus
{
    /// <param name="Key">end of the slot's widget keys, for example "weapon" in "tex_weapon"</param>
    readonly record struct stEquipedSlot(string Key, CardItem cardItem);

    /// <summary>The equipment slots, and the ends of their widget keys, for example "weapon" in "tex_weapon".</summary>
    static readonly (eEquipSlot Slot, string Key)[] _equipSlots =
    [
        (eEquipSlot.WeaponMain, "weapon"), (eEquipSlot.WeaponSub, "shield"), (eEquipSlot.Helm, "helmet"), (eEquipSlot.Armor, "armor"), (eEquipSlot.Gloves, "gloves"),
        (eEquipSlot.Boots, "boots"), (eEquipSlot.Cloak, "cloak"), (eEquipSlot.Ride, "rider"), (eEquipSlot.Pattern, "pattern"), (eEquipSlot.Necklace, "necklace"),
        (eEquipSlot.Ring_L, "ring"), (eEquipSlot.Ring_R, "ring2"), (eEquipSlot.Earring_L, "earring"), (eEquipSlot.Tshirt, "tshirt"), (eEquipSlot.Costume, "costume"),
        (eEquipSlot.Acessory, "stone"), (eEquipSlot.FireShard, "shardfire"), (eEquipSlot.EarthShard, "shardearth"), (eEquipSlot.ForestShard, "shardforest"),
        (eEquipSlot.WaterShard, "shardwater"), (eEquipSlot.WindShard, "shardwind"), (eEquipSlot.GrowShard, "shardgrow"),
    ];

    static readonly Color ShadowTint = new(1, 54 / 255f, 54 / 255f);

    /// <summary>Alpha of a two-handed weapon in the off hand. Higher values look like a second weapon.</summary>
    const float ShadowAlpha = 0.3f;

    readonly Dictionary<eEquipSlot, stEquipedSlot> equipedItemSlots = [];
    PopupDetailInfoItem? popEquipItemInfo;
    Pager _equipPages = null!;

    public CardItem? SelectedItemCard { get; private set; }

    int currentPage => _equipPages.Page;

    public static void RefreshVisibilityInfo(eEquipVisibilityFlag flag)
    {
        if (UIManager.Find<PopupCharacterStatus>() is { } popup)
            popup.RefreshVisibility(flag);
    }

    void InitEquipment()
    {
        foreach (var (slot, key) in _equipSlots)
        {
            var card = CardItem.CreateItemCard(GetUIEventObject($"tex_{key}")!.Object)!;
            equipedItemSlots[slot] = new(key, card);
        }
        _equipPages = GetUIEventObjectMust<Pager>(EquipTabGridUIEventKey);
        _equipPages.Moving = ToogleSetItemEffect_Root;
        _equipPages.Turned = () =>
        {
            MarkPage("psr_page_pr", currentPage);
            RefreshSelection();
        };
    }

    void RefreshEquipSlots()
    {
        var inventory = InventoryManager.instance;
        inventory.GetEquipedItem_BySlot(eEquipSlot.WeaponTwo, out var twoHanded);
        foreach (var (slot, view) in equipedItemSlots)
        {
            inventory.GetEquipedItem_BySlot(slot, out var item);
            // Shows a two-handed weapon in the slots of both hands, although it has its own slot.
            var isHeldByBoth = item.itemId == 0 && twoHanded.itemId != 0 && slot is (eEquipSlot.WeaponMain or eEquipSlot.WeaponSub);
            var shown = item.itemId == 0 ? null : item;
            if (isHeldByBoth)
                shown = twoHanded;
            RefreshSlot(view, shown, isShadow: isHeldByBoth && slot == eEquipSlot.WeaponSub);
            if (slot == eEquipSlot.Pattern)
                SetVisible("obj_pattern", item.itemId != 0 || ZonePlayer.OwnRules?.IsAwakenClass() == true);
        }
        RefreshSelection();
    }

    /// <param name="isShadow">true to dim the off hand's slot, which only repeats a two-handed weapon; false for all other slots</param>
    void RefreshSlot(stEquipedSlot view, Item? item, bool isShadow)
    {
        var key = view.Key;
        var card = view.cardItem;
        var row = item?.GetItemData();
        SetVisible($"tex_{key}", row is not null);
        SetVisible($"spr_empty_{key}", row is null);
        SetVisible($"spr_equip_{key}", item is not null && InventoryManager.instance.IsEquipedItem(item.mId));
        SetSpriteTint($"spr_bg_{key}", isShadow ? ShadowTint : Color.White);
        GetUIEventObjectMust<Widget>($"obj_{key}").Alpha = isShadow ? ShadowAlpha : 1;
        SetLabel($"lbl_enchant_{key}", row is { equipSlot: not eEquipSlot.None, enchantNum: > 0 } ? $"+{row.enchantNum}" : "");
        ShowGradeBackground($"spr_gradebg_{key}", row);
        card.item = item;
        if (row is null)
            return; // the card is hidden
        card.SetBg(false);
        card.SetGrade(false);
        card.SetDisableIconColor(isShadow);
        card.EventSelect = isShadow ? null : OnSelectItemCard;
        card.EventLongClick = isShadow ? null : held => ShowDetail((CardItem)held);
    }

    /// <summary>Shows the background for the item's grade, or none if the grade has no texture.</summary>
    void ShowGradeBackground(string key, ItemData? row)
    {
        var name = "";
        if (row is not null)
            // Wind and grow shards have the same background in all grades.
            name = row.itemType is eItemType.windShard or eItemType.growShard ? "grade_Newequip3" : ItemUtil.GetItemGradeToEquipBg((eItemGrade)row.itemRank);
        var background = name.Length == 0 ? null : SetTexture(key, string.Format(UIName.PATH_STATUS, name));
        SetVisible(key, background != null && background.MainTexture != null);
    }

    void OnSelectItemCard(UICard tapped)
    {
        if (SelectedItemCard == tapped)
            UnEquip();
        else
            SelectedItemCard = (CardItem)tapped;
        RefreshSelection();
    }

    void UnEquip()
    {
        if (SelectedItemCard == null || SelectedItemCard.item is not { } item)
            return;
        if (UIZoneHUD.GetInstance() is { } hud && hud.CheckCharacterDead())
            return;
        InventoryManager.instance.UnEquipItem(item);
        SelectedItemCard = null;
        RefreshSelection();
    }

    void ShowDetail(CardItem? card)
    {
        if (card == null || card.item is null)
            return;
        popEquipItemInfo = PopupDetailInfoItem.Shared;
        var wearer = ZonePlayer.OwnRules;
        popEquipItemInfo.SetItem(card.item, compare: null, wearer);
        popEquipItemInfo.Show();
    }

    /// <summary>Updates the mark, the name and the buttons for the selected item.</summary>
    void RefreshSelection()
    {
        var item = SelectedItemCard == null ? null : SelectedItemCard.item;
        if (item is null)
            SelectedItemCard = null;
        foreach (var (key, card) in equipedItemSlots.Values)
        {
            SetVisible($"spr_2select_{key}", item is not null && card.item?.mId == item.mId);
            // EventSelect is null for a two-handed weapon in the off hand's slot.
            var canUnequip = card.EventSelect is not null;
            SetVisible($"obj_unequip_{key}", canUnequip);
        }
        SetVisible("lbl_itemName", item?.GetItemData() is { } row && IsOnCurrentPage(row));
        SetLabel("lbl_itemName", ItemUtil.GetItemName(item));
        SetButtonEnable("btn_unequip", item is not null);
        SetButtonEnable("btn_detailinfo", item is not null);
    }

    bool IsOnCurrentPage(ItemData row) => currentPage == 1
        ? row.IsWeapon() || row.IsArmor() || row.IsRide()
        : row.IsAccessory() || row.IsConsumeItem() || row.IsShard();

    void RefreshVisibility(eEquipVisibilityFlag flag)
    {
        if (ZonePlayer.OwnRules is not { } ai)
            return;
        var name = NameOf(flag);
        var isShown = (ai.equipView & (short)flag) != 0;
        SetVisible($"obj_{name}_on", true); // contains both buttons
        SetVisible($"btn_{name}_on", isShown);
        SetVisible($"btn_{name}_off", !isShown);
        EnableSwitch(flag, isEnabled: true);
    }

    /// <summary>Requests to show or hide the helmet or the costume. Disables the switch until the next <see cref="RefreshVisibility"/>.</summary>
    void RequestVisibility(eEquipVisibilityFlag flag, bool isShown)
    {
        if (ZonePlayer.OwnRules is not { } ai)
            return;
        var isShownNow = (ai.equipView & (short)flag) != 0;
        if (isShown == isShownNow)
            return;
        EnableSwitch(flag, isEnabled: false);
        // Collects all pending changes, because the request sets helmet and costume together.
        var pending = new[] { eEquipVisibilityFlag.Helm, eEquipVisibilityFlag.Costume }.Where(IsWaiting).Sum(static part => (short)part);
        ZonePacketHandler.SendEquipItemVisiblity((short)(ai.equipView ^ pending));
    }

    bool IsWaiting(eEquipVisibilityFlag flag) => !GetUIEventObjectMust<TouchArea>($"btn_{NameOf(flag)}_on").Enabled;

    void EnableSwitch(eEquipVisibilityFlag flag, bool isEnabled)
    {
        GetUIEventObjectMust<TouchArea>($"btn_{NameOf(flag)}_on").Enabled = isEnabled;
        GetUIEventObjectMust<TouchArea>($"btn_{NameOf(flag)}_off").Enabled = isEnabled;
    }

    static string NameOf(eEquipVisibilityFlag flag) => flag == eEquipVisibilityFlag.Helm ? "helmet" : "costume";
}
