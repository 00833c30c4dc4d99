/*
 * Fills up to three tooltip columns with the texts of items, or one column with an item's sources.
 * Both ShowInfo methods begin with Open, which stops a running placement, makes the columns
 * transparent and empties them. They then fill the columns and call StartAdjustPosition, which
 * places them and fades them in. The filling has to come first, because the placement measures the
 * visible columns and their text. _item keeps the item of each column for later clicks on the
 * skill icons.
 */
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The tooltip of an item, or of up to three items side by side.</summary>
public partial class PopupCraftTooltip : UIPopup3
{
    public enum FixedPositionTootip { None, FixedInventoryLeft, FixedCenter, DynamicLeftRight }
    /// <summary>
    /// The values are also the suffixes of the UI keys, so they start at 1: Number2 leads to
    /// "lbl_name2".
    /// </summary>
    public enum TooltipItemNumber { Number1 = 1, Number2, Number3 }

    /// <summary>
    /// Follows the last enum value, so the array and the loops over the columns grow with the enum.
    /// </summary>
    const int Columns = (int)TooltipItemNumber.Number3;

    /// <summary>
    /// Indexed from 0 while the columns count from 1, so column 3 is at index 2. The entries stay
    /// null when the tooltip was opened for an ItemData, which has no owned item behind it.
    /// </summary>
    readonly Item?[] _item = new Item?[Columns];

    /// <summary>Shows the stats of an item, or the ways to get it.</summary>
    public static void ShowInfo(ItemData? item, eToolTipType type, int marginX, int marginY, FixedPositionTootip option)
    {
        var tooltip = Open();
        if (tooltip == null || item is null)
            return; // without an item, the tooltip stays invisible
        if (type == eToolTipType.Stat)
            tooltip.ShowStats(item);
        else if (type == eToolTipType.GetInfo)
            tooltip.ShowSources(item);
        tooltip.StartAdjustPosition(Input.Pointer, marginX, marginY, closesOnTouch: true, option);
    }

    /// <param name="isUseBoxCol">true to close the tooltip at any click, false to let clicks pass through until the caller hides it</param>
    public static void ShowInfo(Item? item1, Item? item2, Item? item3, Vector2 mousePos, int marginX, int marginY, bool isUseBoxCol, FixedPositionTootip option)
    {
        var tooltip = Open();
        if (tooltip == null)
            return;
        tooltip.ShowItem(1, item1);
        tooltip.ShowItem(2, item2);
        tooltip.ShowItem(3, item3);
        tooltip.StartAdjustPosition(mousePos, marginX, marginY, isUseBoxCol, option);
    }

    /// <summary>
    /// Tests the backgrounds of visible columns one by one, so a pointer in the gap between two
    /// columns is not over the tooltip.
    /// </summary>
    public bool IsUnderPointer() =>
        Enumerable.Range(1, Columns).Any(n => GetVisible($"obj_body{n}") && UIEvents.IsOver(GetUIEventObjectMust<Widget>($"spr_bg{n}"), Input.Pointer));

    [PublicAPI] public void ReleaseUI() => Hide();
    public void SetName(string? text, TooltipItemNumber number) => SetLabel($"lbl_name{(int)number}", text);
    public void SetNameGetInfo(string? text) => SetName(text, TooltipItemNumber.Number1);

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        if (key == "obj_close")
            Hide();
        else if (key is "tex_desc_skill1" or "tex_desc_skill2" or "tex_desc_skill3")
        {
            // Turns the last character of the key into an index: "tex_desc_skill2" gives '2' - '1'
            // = 1, the second column.
            var column = key[^1] - '1';
            // A column without an item, or whose item has no mythOpt, ignores the click.
            if (_item[column] is { mythOpt: { } skill } item)
                PopupMythSkillIconTooltip.ShowAt(uiEvent.Object, item.GetItemData()!.itemSkill, skill);
        }
    }

    protected override void OnInit() => IsPlayOpenSound = false;

    /// <summary>Opens the tooltip without items. It stays transparent until <see cref="AdjustPosition"/> has placed it.</summary>
    static PopupCraftTooltip? Open()
    {
        var tooltip = UIManager.Open<PopupCraftTooltip>();
        if (tooltip == null)
            return null;
        // A placement left from the last use would go on raising the alpha, and would show the
        // columns before they are filled and placed.
        tooltip.StopCoroutine(tooltip.coAdjustPostion);
        tooltip.SetWidgetAlpha("obj_columns", 0);
        for (var n = 1; n <= Columns; n++)
            tooltip.ShowItem(n, item: null);
        return tooltip;
    }

    /// <summary>
    /// Empty parts are dropped before joining, so a text that does not apply leaves no blank line:
    /// "A", "" and "B" become two lines.
    /// </summary>
    static string Lines(params string[] parts) => string.Join('\n', parts.Where(part => part.Length > 0));
    static string Paragraphs(params string[] parts) => string.Join("\n\n", parts.Where(part => part.Length > 0));

    static string GradeAndStats(ItemData row) =>
        Lines(ItemUtil.GetRankString(row.itemRank), ItemUtil.GetClassWarning(row), ItemUtil.GetLevelWarning(row), ItemUtil.GetStatInfoString(row));

    static bool IsWorn(Item? item) => item is not null && InventoryManager.instance.IsEquipedItem(item.mId);

    /// <summary>Returns the item's lifetime, with its description if it expires on a fixed date. Empty for permanent items.</summary>
    static string SubText(Item item, ItemData row)
    {
        // A fixed end date takes precedence: if the row has a duration as well, only the date is
        // shown.
        if (row.IsValidDateSet())
        {
            var left = PopupDetailInfoItem.GetLocalDateTime(row.validDate) - GameManager.Instance.GetServerLocalTime();
            return Lines(PopupDetailInfoItem.LifetimeText(row, left), ItemUtil.GetItemDesc(row));
        }
        if (!row.IsDurationTimeSet())
            return "";
        // Shows the full duration of an item without an mId: it has no owner, so its time has not begun.
        var seconds = item.mId == 0 ? row.durationTime : item.GetRemainDurationTime();
        return PopupDetailInfoItem.LifetimeText(row, TimeSpan.FromSeconds(seconds));
    }

    static string ReforgeBlock(Item item, ItemData row)
    {
        // The first option stands for the whole set: if it is 0, the block is left out, even for a
        // row that can be reforged.
        if (item.reforgeId1 == 0 || !row.IsReforgeable())
            return "";
        var title = Localization.Format("UIInventory_ComparisonTooltip_Option", item.reforgeEnchant);
        var options = item.GetReforgeList().Select(id => UpgradeTexts.Option(id, item.reforgeEnchant));
        // The colour starts before the title, and "[-]" ends it after the last option, so that it
        // doesn't run on into later text.
        return UIName.itemReforgeEnchantcolor + Lines([title, .. options]) + "[-]";
    }

    void ShowStats(ItemData row)
    {
        SetVisible("obj_body1", true);
        SetNameGetInfo(ItemUtil.GetItemName(row));
        SetText("lbl_chatlist1", Paragraphs(GradeAndStats(row), ItemUtil.GetSkillInfoString(row), ItemUtil.GetItemDesc(row)));
    }

    void ShowSources(ItemData row)
    {
        SetVisible("obj_body1", true);
        SetNameGetInfo(Localization.Get("UIsystemMsgGetLocation"));
        // Colour the header green and red, although the lines below it are red and green.
        var header = $"[C8FF8C]{Localization.Get("UI_Get_info_Mon")}{new string(' ', 24)}[FF2525]{Localization.Get("UI_Get_info_position")}";
        // OfType also drops null entries, so each remaining source can be read without a check.
        var sources = DataManager.Instance.GetItemGetInfoDatas(row.itemGetInfoGroup).OfType<ItemGetInfoData>()
            .Select(source => $"[FF2525]{Localization.Get(source.getMonsterInfo)} / [C8FF8C]{Localization.Get(source.getPositionInfo)}");
        SetText("lbl_chatlist1", Lines([header, .. sources]));
    }

    /// <summary>
    /// Fills column n, or hides it for a null item, an itemId of 0 or an item without data. The
    /// texts are set before the early return, so an emptied column loses its old ones too. Open
    /// relies on this to clear the tooltip.
    /// </summary>
    void ShowItem(int n, Item? item)
    {
        _item[n - 1] = item;
        var row = item is { itemId: not 0 } ? item.GetItemData() : null;
        // Decides how a skill is shown: a myth weapon gets an icon with its own text, another item
        // with a skill gets plain text, and no item gets both.
        var isMyth = row is { itemSkill: > 0 } && row.IsMythGradeWeapon();
        SetVisible($"obj_body{n}", row is not null);
        SetVisible($"lbl_equiped{n}", row is not null && IsWorn(item));
        SetVisible($"lbl_restoration{n}", item?.IsRestoration() == true);
        SetVisible($"obj_item_desc_skillicon{n}", isMyth);
        SetText($"lbl_chatlist{n}", row is null ? "" : Paragraphs(GradeAndStats(row), ReforgeBlock(item!, row)));
        SetText($"lbl_item_desc_skilltext{n}", row is { itemSkill: > 0 } && !isMyth ? ItemUtil.GetSkillInfoString(row) : "");
        SetText($"lbl_chatlist_sub{n}", row is null ? "" : SubText(item!, row));
        if (item is null || row is null)
            return;
        SetName(ItemUtil.GetItemName(item).Trim(), (TooltipItemNumber)n);
        // Rings have two slots, so their label tells which one is meant. The text is also set for
        // items that are not worn, but their label was hidden above.
        SetLabelFromLocalize($"lbl_equiped{n}", (eEquipSlot)item.equipSlot switch
        {
            eEquipSlot.Ring_L => "UIEquipmentcomparison_L",
            eEquipSlot.Ring_R => "UIEquipmentcomparison_R",
            _ => "UIInventory_ComparisonTooltip_Equipped",
        });
        if (!isMyth)
            return;
        SetLabel($"lbl_item_desc_skill_icontext{n}", ItemUtil.GetMythGradeItemTooltip(item.mythOpt));
        if (ItemUtil.GetMythSkillIconPath(row, item.mythOpt) is { } icon)
            SetTexture($"tex_desc_skill{n}", icon);
    }

    /// <summary>
    /// An empty text also hides its label, which is how ShowItem removes the parts that don't apply
    /// to an item.
    /// </summary>
    void SetText(string key, string text)
    {
        SetLabel(key, text);
        SetVisible(key, text.Length > 0);
    }
}
