using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Enchants shards, with the scrolls in the backpack.</summary>
public class WindowShardEnchant : UpgradeWindow
{
    /// <summary>Names of each element in effect keys and in texture names. Index: <see cref="eShardType"/> - 1.</summary>
    static readonly (string Effect, string Picture)[] Elements =
        [("fire", "fire"), ("earth", "land"), ("forest", "woods"), ("water", "water"), ("wind", "wind"), ("grow", "grow")];

    Item? enchantScroll;
    CardItem ShardCard = null!;
    UIStat uiStatus = null!;

    /// <summary>Element of the shard in the current attempt. Kept here, as the attempt may destroy the shard.</summary>
    string selectedShardType = Elements[0].Effect;

    /// <summary>The selected shard. Callers can set it before the window opens.</summary>
    public static Item? DefaultSelectShard { get; set; }

    /// <summary>The highest level at which enchanting a shard needs no confirmation.</summary>
    static int SAFE_ENCHANT_SHARD => DataManager.Instance.GetConfigConstatant().enchantShardShow;

    protected override IEnumerable<string> Effects => Elements.Select(element => element.Effect)
        .SelectMany(word => (string[])[$"eff_{word}", $"eff_{word}_simple", $"eff_success_simple_{word}", $"eff_fail_simple_{word}"]);

    protected override bool MarksNewItems => true;

    /// <summary>Selects a shard. Clears the selection if the shard cannot be enchanted.</summary>
    public void SetTargetItem(Item? item)
    {
        var held = FindHeld(item?.mId);
        var isSelectable = held is not null && ReasonNotToSelect(held) is null;
        DefaultSelectShard = isSelectable ? held : null;
        selectedItem_mId = DefaultSelectShard?.mId ?? 0;
        RefreshEnchantScroll();
        RefreshItemSlots(); // redraws the candidates that the player still has
        RefreshShardInfo();
    }

    public void ShowResult(int enchantedItem_mId, int oldItemId, int enchantedItemId, bool isSuccess, bool isSafeMode)
    {
        HideEffect();
        StopTimers();
        if (!IsActiveAndEnabled)
            return; // closing the window has enabled its input already
        if (isSafeMode)
        {
            ReLoadItem(enchantedItemId, enchantedItem_mId);
            SetVisible(isSuccess ? $"eff_success_simple_{selectedShardType}" : $"eff_fail_simple_{selectedShardType}", true);
            coShowEnchantResultEffect = Later(ShortEffect, HideEffect);
        }
        else
        {
            PopupEnchantResult.Show(FindHeld(enchantedItem_mId), isSuccess, isCursed: false, isProtected: false,
                oldItemId, enchantedItemId, enchantedItem_mId, failedButProtected: false);
        }
        // Enables input and the back key again, and does nothing else despite the method's name.
        SetNoResult();
    }

    public void ReLoadItem(int enchantedItemId, int enchantedItem_mId) =>
        After(ReloadDelay, () => SetTargetItem(enchantedItemId == 0 ? null : FindHeld(enchantedItem_mId)));

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        PrepareWindow("UIShardEnchant", eWebGuideType.Shard);
        SetShardDataList();
        SetTargetItem(DefaultSelectShard);
        PlatformManager.Instance.CallPlacement(ThirdPartySymbols._PLACE_EnterShadEnchant); // may show an advertisement
    }

    protected override void OnInit()
    {
        base.OnInit();
        ShardCard = MakeSlot("obj_shardcard", OnSelectCurrentCard);
        uiStatus = this.MakeStatList(eCardStatType.ITEM_STAT_ENCHANT);
    }

    protected override void ClearSlots() => DefaultSelectShard = null;

    protected override void OnClosed()
    {
        foreach (var type in (ReadOnlySpan<eQuestType>)[eQuestType.ShardEnchantNumSuccess, eQuestType.ShardEnchantTypeSuccess, eQuestType.ShardEnchantTypeTryCount])
            ChatManager.Instance.PopAchievement(type);
    }

    protected override void OnClick(string key)
    {
        if (key is "btn_enchant" or "btn_enchant_disable")
            OnBtnEnchant(); // shows the reason if the button is disabled
        else if (key == "btn_probabilityinfo")
            ProbabilityInfo.ShowProbabilityInfo(eProbabilityInfoType.ShardEnchant);
    }

    protected override string? ReasonNotToSelect(Item item) => ShardManager.instance.IsCanEnchant(item, out var reason) ? null : reason;
    protected override void OnSelectItemCard(Item item) => SetTargetItem(item.mId == DefaultSelectShard?.mId ? null : item);

    static (string Effect, string Picture) ElementOf(ItemData row) => Elements[Math.Clamp((int)row.GetShardType(), 1, Elements.Length) - 1];

    void SetShardDataList() => SetItemDataList(row => row.IsShard(), shard => ReasonNotToSelect(shard) is null ? 0 : 1);
    void OnSelectCurrentCard() => SetTargetItem(null);

    string? ReasonNotToStart()
    {
        if (DefaultSelectShard is null)
            return Localization.Get("UIShardSelectEnchat");
        return enchantScroll is not { count: > 0 } ? Localization.Get("UIShardMsgRequireEnchantStone") : ReasonNotToSelect(DefaultSelectShard);
    }

    /// <summary>Shows the selected stack of enchant scrolls. If this stack is used up, selects another one.</summary>
    void RefreshEnchantScroll()
    {
        enchantScroll = FindHeld(enchantScroll?.mId);
        if (enchantScroll is null)
            Bags.GetItem(eItemType.shardEnchantScroll, out enchantScroll, out _);
        SetVisible("tex_enchantScroll", enchantScroll is not null);
        SetLabel("lbl_enchantScrollCount", $"{enchantScroll?.count ?? 0}");
    }

    void RefreshShardInfo()
    {
        var row = DefaultSelectShard?.itemData;
        var picture = row is null ? "default" : ElementOf(row).Picture;
        SetVisible("obj_detailinfo", row is not null);
        SetVisible("lbl_notifyNotSelect", row is null);
        SetVisible("lbl_notifySelected", row is not null && row.enchantNum > SAFE_ENCHANT_SHARD);
        ShowInSlot(ShardCard, DefaultSelectShard);
        SetLabel("lbl_itemName", ItemUtil.GetItemName(row));
        SetLabel("lbl_selectedItemName", ItemUtil.GetItemName(row));
        SetLabel("lbl_itemEnchant_before", UpgradeTexts.Level(row));
        SetTexture("tex_bg", ResourceManager.AppendFormat(UIName.PATH_SHARD, $"txt_shard_{picture}"));
        if (row is not null)
            SetSprite("spr_shardTypeIcon", $"shard_icon_{picture}");
        ShowReady("btn_enchant", ReasonNotToStart() is null);
        RefreshAfterInfo();
    }

    void RefreshAfterInfo()
    {
        var afterItemData = RowAfter(DefaultSelectShard, levels: 1);
        SetLabel("lbl_itemEnchant_after", UpgradeTexts.Level(afterItemData));
        uiStatus.Compare(DefaultSelectShard?.itemData, afterItemData);
    }

    void OnBtnEnchant()
    {
        if (!Passes(ReasonNotToStart()) || DefaultSelectShard is null || enchantScroll is null)
            return;
        var row = DefaultSelectShard.itemData!;
        var shard = DefaultSelectShard.mId;
        var scroll = enchantScroll.mId;
        selectedShardType = ElementOf(row).Effect; // such as "fire", a part of the effects' keys
        if (row.enchantNum <= SAFE_ENCHANT_SHARD)
            PlayThenSend(ShortEffect, Send, $"eff_{selectedShardType}_simple");
        else
            ConfirmDialog.Ask("UIConfirm", Localization.Format("UI_Refine_EnchantSmelting_Confirm", ItemUtil.GetItemName(DefaultSelectShard).Trim()), OnResultItemEnchant);

        void OnResultItemEnchant() => PlayThenSend(FullEffect, Send, $"eff_{selectedShardType}");
        void Send() => ZonePacketHandler.SendShardEnchant(shard, scroll);
    }
}
