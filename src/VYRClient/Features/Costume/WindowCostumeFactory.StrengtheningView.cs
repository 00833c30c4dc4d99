/*
 * Lets the player choose a costume and a material, previews the next level and the chance, and
 * requests the attempt. A click in the list reaches Place through the base class, and each change
 * of a slot runs ShowSlots and then IsDark for the cards. The main costume goes in first, because
 * its grade decides which materials have a chance above zero. The button leads to AskThenSend, and
 * once the answer has been applied, the window calls OnCostumeStrengthening to empty the slots for
 * the next attempt.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

public partial class WindowCostumeFactory
{
    /// <summary>Raises a costume by one level. The grades of costume and material set the chance of success.</summary>
    sealed class StrengtheningView : View
    {
        const string UIKeyBtnStrengthening = "strengthening_btn", UIKeyBtnStrengtheningDisable = "strengthening_btn_disable";
        const string UIKeyBtnProbability = "strengtening_btn_probability";

        readonly UIStat _uiStat;

        public StrengtheningView(WindowCostumeFactory parent, string baseUIKey) : base(parent, baseUIKey, "strengthening_effect_board",
            ["strengthening_target_item_slot", "strengthening_material_item_slot"], ["strengthening_target_item_name", "strengthening_material_item_name"])
        {
            _uiStat = parent.MakeStatList(eCardStatType.ITEM_STAT_ENCHANT);
            parent.SetVisible(UIKeyBtnProbability, WebGuide.HasURL(eWebGuideType.CostumeStrengtheningProbability));
        }

        public override void Open()
        {
            base.Open();
            // The window sets the guide for composition when it is enabled, so this view has to
            // put its own in the top bar.
            PopupTopbar.ChangeWebGuideType(eWebGuideType.CostumeStrengtheningWindow);
        }

        /// <summary>
        /// The window passes its events to both views, whichever is open, so keys that match no
        /// case are ignored.
        /// </summary>
        public override void OnUIEvent(string uiKey)
        {
            switch (uiKey)
            {
                case UIKeyBtnStrengthening:
                    AskThenSend(textKeyPrefix: "CostumeEnchant_Check_PopUp_", (target, material) =>
                        new CS_CostumeEnchant { enchantItem_mId = target.mId, materialItem_mId = material.mId });
                    break;
                case UIKeyBtnStrengtheningDisable when !_itemSlotMng.HasItem(SlotID.Material):
                    Toast.Say("CostumeEnchant_Fail_Message_1");
                    break;
                case UIKeyBtnProbability:
                    WebGuide.ShowWebView(WebGuide.GetDefaultTitle(), eWebGuideType.CostumeStrengtheningProbability);
                    break;
            }
        }

        /// <summary>Clears the slots. Selects the costume again if it can be strengthened further.</summary>
        public void OnCostumeStrengthening()
        {
            // The packet handler has already given the costume its new row, so this tests the
            // level after the attempt. Main is also read before StartOver empties the slots.
            var canRepeat = Main is { } target && CheckPossibleStrengthening(target, isShowFeedbackMsgUI: false);
            StartOver(canRepeat ? Main : null);
        }

        /// <summary>
        /// Without a main costume, darkens those that cannot be strengthened. With one, darkens
        /// those that cannot serve as its material, but not the main costume itself.
        /// </summary>
        protected override bool IsDark(Item item)
        {
            if (Main is null)
                return !CheckPossibleStrengthening(item, isShowFeedbackMsgUI: false);
            return !ReferenceEquals(item, Main) && ReasonNotToUse(item) is not null;
        }

        /// <summary>
        /// Costumes already in a slot do not get here, because the base class takes them out on a
        /// click. With both slots full, a click on a third costume does nothing.
        /// </summary>
        protected override void Place(Item item)
        {
            if (Main is null)
            {
                if (CheckPossibleStrengthening(item, isShowFeedbackMsgUI: true))
                    _itemSlotMng.SetItem(SlotID.Main, item);
            }
            else if (Material is null)
            {
                PlaceMaterial(item);
            }
        }

        /// <summary>
        /// Runs after each single slot change. Reset empties the slots one at a time, so this must
        /// also cope with a material that has no main costume.
        /// </summary>
        protected override void ShowSlots()
        {
            _parent.SetVisible("strengthening_target_item_effect", Main is not null);
            _parent.SetVisible("costumeenchant_main_txt", Main is null);
            _parent.SetVisible("costumeenchant_sub_txt", Material is null);
            _parent.SetVisible("obj_steps", Main is not null);
            UpdateDiffStatInfo();
            UpdateStrengtheningBtn();
            UpdateMaterialRankGuide();
            UpdateProbabilityLabel();
        }

        /// <summary>
        /// The message is optional, so that IsDark can test card after card without showing toasts.
        /// </summary>
        static bool CheckPossibleStrengthening(Item item, bool isShowFeedbackMsgUI)
        {
            var isPossible = Bags.IsCanEnchant(item.itemId, item.mId, out var errMsg);
            if (!isPossible && isShowFeedbackMsgUI)
                Toast.Show(errMsg);
            return isPossible;
        }

        static ItemData? FindNextStrengtheningStepItemData(ItemData? fromItemData)
        {
            if (fromItemData is null)
                return null;
            // Finds the costume's next level by its id, because the levels have consecutive ids.
            var next = DataManager.Instance.loaderItem.FindItemData(fromItemData.itemId + 1);
            // The next id may belong to another costume. From id 1005 at level 5, id 1006 counts
            // only if its level is 6; otherwise the result is null, as at the top level.
            return next?.enchantNum == fromItemData.enchantNum + 1 ? next : null;
        }

        /// <summary>
        /// Looks up grade 0 for the main costume if the slot is empty or its item has no row.
        /// </summary>
        int ChanceWith(int itemRank) => DataManager.Instance.loaderCostumeEnchantData.GetProbability(Main?.itemData?.itemRank ?? 0, itemRank);
        bool CanUseMaterialItemRank(int itemRank) => ChanceWith(itemRank) > 0;

        /// <summary>
        /// Returns the text key of the first reason that applies, or null if the item can be used.
        /// IsDark and PlaceMaterial share it, so darkened cards and refused clicks agree.
        /// </summary>
        string? ReasonNotToUse(Item item) =>
            !CanUseMaterialItemRank(item.itemData!.itemRank) ? "CostumeEnchant_Fail_Message_3"
            : Bags.IsEquipedItem(item.mId) ? "CostumeEnchant_Fail_Message_4"
            : item.IsLock() ? "UIEnchantMsgNoEnchantLockMaterialItem"
            : null;

        void PlaceMaterial(Item item)
        {
            var reason = ReasonNotToUse(item);
            if (reason is not null)
            {
                Toast.Say(reason);
                return;
            }
            _itemSlotMng.SetItem(SlotID.Material, item);
            // Only a notice that a material with levels of its own will be used up; it is already
            // in the slot.
            if (item.itemData!.enchantNum > 0)
                Toast.Say("CostumeEnchant_Warning_Message_1");
        }

        /// <summary>
        /// Both rows are null without a main costume, and only the next one is null at the top
        /// level.
        /// </summary>
        void UpdateDiffStatInfo()
        {
            var row = Main?.itemData;
            var next = FindNextStrengtheningStepItemData(row);
            _parent.SetLabel("lbl_itemEnchantBefore", UpgradeTexts.Level(row));
            _parent.SetLabel("lbl_itemEnchantAfter", UpgradeTexts.Level(next));
            _uiStat.Compare(row, next);
        }

        /// <summary>
        /// Testing the material is enough: it can be placed only after a main costume, and taking
        /// out the main costume clears both slots.
        /// </summary>
        void UpdateStrengtheningBtn() => new Btn(_parent, UIKeyBtnStrengthening, UIKeyBtnStrengtheningDisable).SetEnable(Material is not null);

        void UpdateMaterialRankGuide()
        {
            // Lists the accepted material grades. Without a main costume there are none, and DefaultIfEmpty keeps accepted[0] valid.
            var accepted = Enum.GetValues<eItemGrade>().Where(grade => CanUseMaterialItemRank((int)grade)).DefaultIfEmpty().ToList();
            // Enum.GetValues sorts by value, so the first entry is the lowest grade and the last
            // the highest. If Rare, Epic and Hero are accepted, the text names Rare and Hero.
            var lowest = ItemUtil.GetItemGradeToString(accepted[0]);
            var highest = ItemUtil.GetItemGradeToString(accepted[^1]);
            _parent.SetLabel("strengthening_material_info_label", Main is null ? ""
                : accepted.Count == 1 ? Localization.Format("CostumeEnchant_Material_Sign_2", lowest)
                : Localization.Format("CostumeEnchant_Material_Sign_1", lowest, highest));
        }

        void UpdateProbabilityLabel()
        {
            var chance = ChanceWith(Material?.itemData?.itemRank ?? 0);
            _parent.SetLabel("strengthening_success_probability_label", chance != 0 ? Localization.Format("CostumeEnchant_Probability", chance) : "");
        }
    }
}
