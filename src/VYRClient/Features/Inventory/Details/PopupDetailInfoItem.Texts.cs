using System.Globalization;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Fills the four text columns: 1 properties, 2 stats, 3 the item's set, 4 lifetime and description.
public partial class PopupDetailInfoItem
{
    const string ActiveColor = "[CFC3B4FF]", InactiveColor = "[6F645EFF]";

    /// <summary>The shown lifetime in whole seconds, so that the text is only updated once a second.</summary>
    long _shownSeconds;

    public static DateTime GetLocalDateTime(DateTime date) => date.Kind == DateTimeKind.Utc ? date.ToLocalTime() : date;

    void IEachFrame.EachFrame()
    {
        if (itemdata is { } row && TimeLeft(row) is { } left && (long)left.TotalSeconds != _shownSeconds)
            ShowLifetime(row);
    }

    /// <summary>Whether the next enchantment succeeds with a chance above 99 %.</summary>
    static bool IsSafeToEnchant(ItemData row) => row.IsEquip()
        && DataManager.Instance.loaderItem.FindItemData(row.itemId + 1) is { } next // the next enchant level has the next item id
        && DataManager.Instance.loaderEnchantRate.GetEnchantRateData(next.enchantRateGroup, next.enchantNum) is { } rate
        && rate.enchantRate > 990_000; // in millionths

    internal static string LifetimeText(ItemData row, TimeSpan left) => left switch
    {
        { Ticks: <= 0 } => Localization.Get("UI_Item_LifeTime_timeOut")!,
        _ when row.IsValidDateSet() => Localization.Format("UI_Item_LifeTime_endDate", GetLocalDateTime(row.validDate).ToString("yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture)),
        { Days: > 0 } => Localization.Format("UI_Item_LifeTime_endTime1", left.Days, left.Hours, left.Minutes, left.Seconds),
        { Hours: > 0 } => Localization.Format("UI_Item_LifeTime_endTime2", left.Hours, left.Minutes, left.Seconds),
        { Minutes: > 0 } => Localization.Format("UI_Item_LifeTime_endTime3", left.Minutes, left.Seconds),
        _ => Localization.Format("UI_Item_LifeTime_endTime4", left.Seconds),
    };

    void SetColumn(int number, IEnumerable<string> lines) => SetLabel($"lbl_item_desc{number}", string.Join('\n', lines.Where(line => line.Length > 0)));

    IEnumerable<string> Properties(ItemData row)
    {
        var kind = (ItemUtil.GetItemKindToString(row) + (row.itemLevel > 0 ? $" Lv.{row.itemLevel}" : "")).TrimStart();
        // The edition for age 15 does not show whether an item can be traded.
        var tradeText = GameConfig.IsAge15 ? "" : Localization.Get("UIInventory_ItemInfomationUI_TradeType");
        return
        [
            Line(kind, isActive: true),
            Line(CharacterUtil.GetCharacterClassToStringByEquipClassType((eEquipClassType)row.equipClassType), isActive: true),
            Line(Localization.Get("UIInventory_ItemInfomationUI_DeadDropType"), row.itemPkDrop),
            Line(Localization.Get("UIInventory_ItemInfomationUI_SafeEnchantType"), IsSafeToEnchant(row)),
            Line(Localization.Get("UIInventory_ItemInfomationUI_AutoQuickSlotType"), row.IsQuickSlotAutoUse()),
            Line(Localization.Get("UIInventory_ItemInfomationUI_DecompositionType"), row.salvageGroup != 0),
            Line(tradeText, item?.IsEnableTrade() ?? row.isTrade),
            Line(Localization.Get("UIInventory_ItemInfomationUI_SellType"), row.notSell != 1),
            Line(Localization.Get("UIInventory_ItemInfomationUI_SmeltingType"), row.isReforge),
        ];

        // Returns a property's text, struck out if the item lacks the property.
        static string Line(string? text, bool isActive)
        {
            if (string.IsNullOrEmpty(text))
                return "";
            return isActive ? $"{ActiveColor}{text}[-]" : $"{InactiveColor}[s]{text}[/s][-]";
        }
    }

    IEnumerable<string> Stats(ItemData row) =>
    [
        $"{Localization.Get("UI_ItemToolTip_Rank")} {ItemUtil.GetGradeInColor(row.itemRank)}",
        ItemUtil.GetStatInfoString(row),
        ItemUtil.GetReforgeString(item) is { Length: > 0 } options ? "\n" + options : "",
    ];

    void ShowSkill(ItemData row)
    {
        var hasSkill = item is not null && row.itemSkill > 0;
        var isMyth = hasSkill && row.IsMythGradeWeapon();
        var text = hasSkill && !isMyth ? ItemUtil.GetSkillInfoString(row) : "";
        SetLabel("lbl_item_desc_skilltext", text);
        SetVisible("lbl_item_desc_skilltext", text.Length > 0);
        SetVisible("obj_item_desc_skillicon", isMyth);
        if (!isMyth)
            return;
        SetLabel("lbl_item_desc_skill_icontext", ItemUtil.GetMythGradeItemTooltip(item!.mythOpt));
        if (ItemUtil.GetMythSkillIconPath(row, item.mythOpt) is { } icon)
            SetTexture("tex_desc_skill", icon);
    }

    /// <summary>Shows the remaining delay before another box of this stack can be opened, with a toast and a chat line.</summary>
    void ShowUseDelay()
    {
        SetLabel("lbl_remainCoolTime", "");
        if (item?.GetRemainUseDelay() is not { Ticks: > 0 } left)
            return;
        ChatManager.Instance.SystemNotifyOnHud(Localization.Format("UI_ItemUse_CoolDown_ChatTime", (int)left.TotalHours, left.Minutes));
        Toast.Say("UI_ItemUse_CoolDown_Notice");
        SetLabel("lbl_remainCoolTime", Localization.Format("UI_ItemUse_CoolDown_infoTime", (int)left.TotalHours, left.Minutes));
    }

    /// <summary>Returns the remaining lifetime; null if the item is permanent, or if its lifetime has not begun.</summary>
    TimeSpan? TimeLeft(ItemData row)
    {
        if (row.IsValidDateSet())
            return GetLocalDateTime(row.validDate) - GameManager.Instance.GetServerLocalTime();
        if (row.IsDurationTimeSet() && item is not null)
            return TimeSpan.FromSeconds(item.GetRemainDurationTime());
        return null;
    }

    void ShowLifetime(ItemData row)
    {
        var left = TimeLeft(row);
        _shownSeconds = (long)(left?.TotalSeconds ?? 0);
        SetColumn(4, [left is null ? "" : LifetimeText(row, left.Value), ItemUtil.GetItemDesc(row)]);
    }

    void ShowSetEffect(ItemData row)
    {
        SetVisible("lbl_item_desc3", row.IsSetItem());
        // Shards show the effect of their set even if they are not equipped.
        var canShowEffect = row.IsSetItem() && (row.IsShard() || item is { equipSlot: not 0 });
        ChangeViewMode(canShowEffect ? eSetEffectViewMode.SIMPLE : eSetEffectViewMode.HIDE);
        if (!row.IsSetItem())
            return;
        Inventory.RefreshSetItemEffects();
        Inventory.GetDescTextForInfoPanel(row.setItemGroup, out var pieces, out var equippedCount, out var requiredCount);
        // Limits the shown count, because the player can equip more items than the highest set effect requires.
        SetColumn(number: 3, [Localization.Format("UI_Set_Effect_Title", Math.Min(equippedCount, requiredCount), requiredCount), pieces]);
        var effectId = Inventory.GetAppliedStatusEffectID(row.setItemGroup);
        var effect = effectId == 0 ? null : DataManager.Instance.GetStatusEffect(effectId);
        SetLabelColor("lbl_seteffect_detail_title", ItemUtil.HexToColor(effect is null ? "#7F8289FF" : "#E2E8F9FF"));
        SetVisible("lbl_seteffect_detail_empty", effect is null);
        SetLabel("lbl_seteffect_buff_title", Localization.Get(effect?.desc));
        SetLabel("lbl_seteffect_buff_desc", Localization.Get(effect?.effectOptionDesc));
    }
}
