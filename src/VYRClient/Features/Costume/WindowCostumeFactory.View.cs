using Engine;
using VYRShareLib;

namespace VYRClient;

public partial class WindowCostumeFactory
{
    /// <summary>Base class of the views that combine and strengthen costumes.</summary>
    abstract class View
    {
        /// <summary>Slots for the costume to change (Main) and for the costume that is used up (Material).</summary>
        protected enum SlotID { Main, Material }

        const float EffectSeconds = 2.7f;

        protected readonly WindowCostumeFactory _parent;
        protected readonly ItemSlotManager _itemSlotMng;
        readonly string _baseUIKey, _effectUIKey;

        /// <summary>Coroutine that plays the effect and then sends the request; null at other times.</summary>
        Coroutine? _effect;

        protected View(WindowCostumeFactory parent, string baseUIKey, string effectUIKey, string[] slotUIKeys, string[] slotItemNameUIKeys)
        {
            _parent = parent;
            _baseUIKey = baseUIKey;
            _effectUIKey = effectUIKey;
            _itemSlotMng = new ItemSlotManager(parent, slotItemNameUIKeys, slotUIKeys) { onSetItem = OnSetItem };
            foreach (var slot in Enum.GetValues<SlotID>())
                _itemSlotMng.CreateItemCard(slot, _ => TakeOut(slot));
        }

        public bool opened { get; private set; }

        protected InventoryFrame Frame => _parent._inventoryFrame;
        protected Item? Main => _itemSlotMng.GetCardItem(SlotID.Main).item;
        protected Item? Material => _itemSlotMng.GetCardItem(SlotID.Material).item;

        public virtual void Open()
        {
            opened = true;
            _parent.SetVisible(_baseUIKey, true);
            EndEffect();
            Frame.Reset();
            _itemSlotMng.Reset();
            Frame.itemFilter = item => item.itemData!.IsCostume();
            Frame.onSelectItem = OnSelectItem;
            Frame.onUpdateItem = card => card.SetBlack(IsDark(card.item!));
            Frame.SetTab(InventoryFrame.TabID.All);
        }

        public void Close()
        {
            opened = false;
            _parent.SetVisible(_baseUIKey, false);
        }

        public abstract void OnUIEvent(string uiKey);

        /// <summary>Puts a selected costume into the first free slot, if it is allowed there.</summary>
        protected abstract void Place(Item item);

        protected abstract bool IsDark(Item item);
        protected abstract void ShowSlots();

        /// <summary>Asks the player to confirm, plays the effect, and then sends the request.</summary>
        /// <param name="textKeyPrefix">common prefix of the text keys for the confirmation</param>
        /// <param name="request">creates the request from the main costume and the material</param>
        protected void AskThenSend(string textKeyPrefix, Func<Item, Item, IPacket> request)
        {
            if (_effect is not null)
                return;
            // Key suffixes: 1 for the question, 2 for cancel, 3 for title and confirm.
            ConfirmDialog.Ask(textKeyPrefix + "3", Localization.Format(textKeyPrefix + "1", ItemUtil.GetItemName(Material).Trim()), () =>
            {
                if (_parent != null && _parent.IsActiveAndEnabled && opened && Main is { } main && Material is { } material)
                    ShowEffectThenSend(request(main, material));
            }, textKeyPrefix + "3", textKeyPrefix + "2");
        }

        protected void StartOver(Item? main)
        {
            _itemSlotMng.Reset();
            Frame.RefreshTab(main);
        }

        void ShowEffectThenSend(IPacket request)
        {
            EndEffect();
            _parent.SetVisible(_effectUIKey, true);
            _effect = _parent.StartCoroutine(CoroutineUtil.DelayRoutine(EffectSeconds, () =>
            {
                // Clears _effect first, because EndEffect would otherwise stop the coroutine that runs this code.
                _effect = null;
                EndEffect();
                NetworkManager.Instance.SendPacket(request);
            }));
        }

        void EndEffect()
        {
            HudUtil.Stop(ref _effect);
            _parent.SetVisible(_effectUIKey, false);
        }

        void OnSelectItem(CardItem card)
        {
            if (_effect is not null)
                return;
            if (ReferenceEquals(card.item, Main))
                TakeOut(SlotID.Main);
            else if (ReferenceEquals(card.item, Material))
                TakeOut(SlotID.Material);
            else
                Place(card.item!);
        }

        void TakeOut(SlotID slot)
        {
            if (_effect is not null)
                return;
            // Clears both slots if the main costume is taken out, because it decides which materials fit.
            if (slot == SlotID.Main)
                _itemSlotMng.Reset();
            else
                _itemSlotMng.SetItem(slot, item: null);
        }

        void OnSetItem()
        {
            ShowSlots();
            Frame.UpdateAllItemCard();
        }

        /// <summary>Shows the items in the slots. The arrays of keys are in the order of <see cref="SlotID"/>.</summary>
        protected sealed class ItemSlotManager(WindowCostumeFactory parent, string[] slotItemNameUIKeys, string[] slotUIKeys)
        {
            readonly Dictionary<SlotID, CardItem> _cardItemDic = [];

            public Action? onSetItem;

            public CardItem GetCardItem(SlotID slotID) => _cardItemDic[slotID];
            public bool HasItem(SlotID slotID) => GetCardItem(slotID).item is not null;

            public void CreateItemCard(SlotID slotID, UICard.SelectCardDelegate onSelectItemCard)
            {
                var card = CardItem.CreateItemCard(parent.GetUIEventObject(slotUIKeys[(int)slotID])!.Object)!;
                _cardItemDic[slotID] = card;
                card.EventSelect = onSelectItemCard;
                card.isShowBGWhenItemSetting = false;
                card.Hide();
            }

            public void SetItem(SlotID slotID, Item? item)
            {
                var card = GetCardItem(slotID);
                parent.SetLabel(slotItemNameUIKeys[(int)slotID], ItemUtil.GetItemName(item));
                if (card.item is { } old)
                    parent._inventoryFrame.SetUncheckItem(old);
                if (item is not null)
                    parent._inventoryFrame.SetCheckItem(item);
                card.ShowItem(item);
                onSetItem?.Invoke();
            }

            public void Reset()
            {
                foreach (var slot in _cardItemDic.Keys)
                    SetItem(slot, item: null);
            }
        }
    }
}
