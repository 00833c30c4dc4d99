/*
 * Lets the player pick a main and a material costume and sends the pair to the server. Place
 * directs a chosen item to PlaceMain or PlaceMaterial, which check it and put it into
 * _itemSlotMng. ShowSlots draws the hints and the button from what is selected. OnUIEvent sends
 * the request through AskThenSend, and OnCostumeComposition resets the view according to the
 * result.
 */
using VYRShareLib;

namespace VYRClient;

public partial class WindowCostumeFactory
{
    /// <summary>Combines two costumes of the same grade into a new one.</summary>
    sealed class CompositionView : View
    {
        const string UIKeyBtnProbability = "composition_btn_probability", UIKeyBtnComposition = "btn_composition", UIKeyBtnCompositionDisable = "btn_composition_disable";

        public CompositionView(WindowCostumeFactory parent, string baseUIKey)
            : base(parent, baseUIKey, "composition_effect_board", ["main_item_slot", "material_item_slot"], ["label_main_item_name", "label_material_item_name"]) =>
            parent.SetVisible(UIKeyBtnProbability, WebGuide.HasURL(eWebGuideType.CostumeCompositionProbability));

        public override void Open()
        {
            base.Open();
            PopupTopbar.ChangeWebGuideType(eWebGuideType.CostumeCompositionWindow);
        }

        public override void OnUIEvent(string uiKey)
        {
            switch (uiKey)
            {
                case UIKeyBtnComposition:
                    AskThenSend(textKeyPrefix: "CostumeMix_Check_PopUp_", (main, material) =>
                        new CS_CostumeMix { mixItem_mId = main.mId, materialItem_mId = material.mId });
                    break;
                // Explains the disabled button while the material is missing. With a material in
                // place the click does nothing.
                case UIKeyBtnCompositionDisable when !_itemSlotMng.HasItem(SlotID.Material):
                    Toast.Say("CostumeMix_Fail_Message_1");
                    break;
                case UIKeyBtnProbability:
                    WebGuide.ShowWebView(WebGuide.GetDefaultTitle(), eWebGuideType.CostumeCompositionProbability);
                    break;
            }
        }

        /// <summary>Clears the slots. After a failure, selects the main costume again if it can still be combined.</summary>
        public void OnCostumeComposition(bool success)
        {
            // Checks the main costume before StartOver clears the slots. After a success the
            // costume is not selected again, whatever the check would say.
            var canRetry = !success && Main is { } main && CheckPossibleComposition(main, isShowFeedbackMsgUI: false);
            StartOver(canRetry ? Main : null);
        }

        /// <summary>
        /// While no main costume is chosen the grade does not count, and the first check decides
        /// alone. Once there is one, items of other grades turn dark too.
        /// </summary>
        protected override bool IsDark(Item item) => !CheckPossibleComposition(item, isShowFeedbackMsgUI: false) || IsOfAnotherGrade(item);

        protected override void Place(Item item)
        {
            // Equipped items are refused for either slot. Other items fill the main slot first and
            // then the material slot; with both filled, a further item is ignored.
            if (Bags.IsEquipedItem(item.mId))
                Toast.Say("CostumeMix_Fail_Message_4");
            else if (Main is null)
                PlaceMain(item);
            else if (Material is null)
                PlaceMaterial(item);
        }

        protected override void ShowSlots()
        {
            _parent.SetVisible("composition_main_item_effect", Main is not null);
            _parent.SetVisible("costumemix_main_txt", Main is null);
            _parent.SetVisible("costumemix_sub_txt", Material is null);
            UpdateCompositionBtn();
        }

        void UpdateCompositionBtn() => new Btn(_parent, UIKeyBtnComposition, UIKeyBtnCompositionDisable).SetEnable(Main is not null && Material is not null);

        /// <summary>
        /// False while there is no main costume. With a main costume of rank 3, an item of rank 2
        /// gives true and another of rank 3 gives false.
        /// </summary>
        bool IsOfAnotherGrade(Item item) => Main is { } main && main.itemData!.itemRank != item.itemData!.itemRank;

        void PlaceMain(Item item)
        {
            // Asks for feedback here because the player chose the item. IsDark and the retry check
            // stay silent, as they run without such a choice.
            if (!CheckPossibleComposition(item, isShowFeedbackMsgUI: true))
                return;
            _itemSlotMng.SetItem(SlotID.Main, item);
            // Only warns about an enchanted costume, which is already placed. Silent selection
            // suppresses the message.
            if (item.itemData!.enchantNum > 0 && !Frame.silentSelectItemMode)
                Toast.Say("CostumeMix_Warning_Message_2");
        }

        void PlaceMaterial(Item item)
        {
            // The grade is checked before the lock, so a locked item of another grade gets the
            // message about the grade.
            if (IsOfAnotherGrade(item))
            {
                Toast.Say("CostumeMix_Fail_Message_2");
                return;
            }
            if (item.IsLock())
            {
                Toast.Say("UIEnchantMsgNoMixLockItem");
                return;
            }
            _itemSlotMng.SetItem(SlotID.Material, item);
            // An enchanted material is accepted as well, and the player is warned after it is
            // placed.
            if (item.itemData!.enchantNum > 0)
                Toast.Say("CostumeMix_Warning_Message_1");
        }
    }
}
