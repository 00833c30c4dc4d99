using System.Globalization;
using VYRShareLib;

namespace VYRClient;

/// <summary>Methods that <see cref="CardItem"/> and <see cref="CardItem2"/> share, to set icons, texts and marks.</summary>
public static class ItemCardMarks
{
    static readonly string[] Marks =
    [
        "spr_icon", "spr_select", "spr_new", "spr_check", "lbl_name", "lbl_count", "obj_cooldown", "spr_up", "spr_down", "spr_black",
        "lbl_enchant", "spr_nouse", "spr_iconlock", "spr_equip", "spr_grade", "spr_bonus",
    ];

    extension<T>(T card) where T : UIBase, IItemCard
    {
        public void SetSelect(bool isSelect) => card.SetVisible("spr_select", isSelect);
        [PublicAPI] public bool IsSelect() => card.GetVisible("spr_select");
        public void SetCheck(bool isCheck) => card.SetVisible("spr_check", isCheck);
        public bool IsCheck() => card.GetVisible("spr_check");
        public void SetNewIcon(bool isNew) => card.SetVisible("spr_new", isNew);
        public void SetBlack(bool isBlack) => card.SetVisible("spr_black", isBlack);
        public void SetRed(bool isRed) => card.SetVisible("spr_nouse", isRed);
        public void SetEquip(bool isEquip) => card.SetVisible("spr_equip", isEquip);
        public void SetBg(bool isShow) => card.SetVisible("spr_bg", isShow);

        /// <summary>Shows an arrow up if <paramref name="value"/> is positive, and an arrow down if it is negative.</summary>
        public void SetCompare(int value)
        {
            card.SetVisible("spr_up", value > 0);
            card.SetVisible("spr_down", value < 0);
        }

        /// <summary>Marks equipment in red if the given class can't equip it.</summary>
        public void SetNoUse(eEquipClassType classType)
        {
            var isForSomeClasses = classType != eEquipClassType.All && card.Row is { equipClassType: not 0 };
            card.SetRed(isForSomeClasses && (card.Row!.equipClassType & (short)classType) == 0);
        }

        /// <param name="icon">path of a texture; empty for the icon of the item</param>
        public void SetIcon(string icon = "")
        {
            if (icon.Length == 0 && card.Row is { } row)
                icon = ItemUtil.GetIconPath(row);
            card.SetVisible("spr_icon", icon.Length > 0);
            if (icon.Length > 0)
                card.SetTexture("spr_icon", icon);
        }

        /// <summary>In debug mode, shows the item's instance id as the name. Does nothing otherwise.</summary>
        /// <param name="text">is not used</param>
        public void SetName(string text = "")
        {
            if (card is { isDebugMode: true, item: { } item })
                card.ShowLabel("lbl_name", $"{item.mId}");
        }

        public void SetEnchant() => card.ShowLabel("lbl_enchant", card.Row is { equipSlot: not eEquipSlot.None, enchantNum: > 0 } row ? $"+{row.enchantNum}" : "");

        public void SetCoolDown()
        {
            var display = card.GetUIEventObject<UICoolDown>("obj_cooldown");
            if (display == null)
                return;
            display.OnReset();
            var isCooling = card is { Row: not null, item: { } cooling } && !cooling.IsCoolTimeEnd();
            display.Object.SetActive(isCooling);
            if (isCooling)
                // Passes 0, because the id is only needed for CoolTimeEnd, which this card does not use.
                display.StartCooldown(card.item!.GetCoolTime(), card.item!.GetRemainCoolTime(), id: 0);
        }

        /// <summary>Activates or deactivates the whole card.</summary>
        public void SetBoxCollider(bool isEnable) => card.Object.SetActive(isEnable);

        /// <summary>Shows the card with the icon from the item's table row, or hides the card.</summary>
        internal void ShowRow(bool isShown)
        {
            card.Object.SetActive(isShown);
            if (isShown)
                card.SetIcon();
        }

        internal void HideMarks()
        {
            foreach (var key in Marks)
                card.SetVisible(key, false);
        }

        /// <summary>Shows the background of the item's grade, and its frame if <paramref name="isFrameShown"/>.</summary>
        internal void ShowGrade(bool isFrameShown)
        {
            card.SetVisible("spr_grade", isFrameShown && card.Row is not null);
            if (card.Row is not { } row)
                return;
            var plate = ItemUtil.GetItemGradeToBg((eItemGrade)row.itemRank);
            card.SetVisible("txt_gradeBg", plate.Length > 0);
            if (plate.Length > 0)
                card.SetTexture("txt_gradeBg", ResourceManager.AppendFormat(UIName.PATH_COMMON, plate));
        }

        /// <summary>Returns <paramref name="count"/>. For 0, returns the size of the owned stack, or null without a stack.</summary>
        internal long? CountFor(long count)
        {
            if (count != 0)
                return count;
            // NotCombine items form stacks too, despite the name.
            var isStack = card.Row?.stackType is eItemStackType.Stackable or eItemStackType.NotCombine;
            return isStack ? card.item?.count : null;
        }

        /// <summary>Returns the count as text. Only gold has thousands separators.</summary>
        internal string CountText(long count)
        {
            var format = card.Row?.IsGold() == true ? "#,#" : "0";
            return card.CountFor(count)?.ToString(format, CultureInfo.InvariantCulture) ?? "";
        }

        internal void ShowLabel(string key, string text)
        {
            card.SetVisible(key, true);
            card.SetLabel(key, text);
        }
    }
}
