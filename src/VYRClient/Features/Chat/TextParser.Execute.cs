using System.Text.RegularExpressions;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Runs the action of a link, for example shows an item's tooltip.
public static partial class TextParser
{
    /// <summary>Runs the action of a clicked link.</summary>
    public static void Execute(string address)
    {
        var tables = DataManager.Instance;
        switch (GetURLType(address))
        {
            case eParserType.Social or eParserType.Ani:
                Perform(address, onlyActor: null); // null: any character that the link names
                break;
            case eParserType.Position when FromPositionURL(address, out var zoneId, out var position) && zoneId == SceneLoader.Instance.enterZoneId:
                ZonePlayer.Instance.CommandMove(eMoveMethod.AutoLong, position, auto: false); // a command of the player, not of auto play
                break;
            case eParserType.Item when FromItemURL(address, out var itemId):
                ShowItemTooltip(new Item { itemId = itemId });
                break;
            case eParserType.ItemEnchant:
                ShowItemTooltip(LinkedItem(address));
                break;
            case eParserType.Quest when FromQuestURL(address, out var questId) && tables.GetQuestData(questId) is { } quest:
                PopupHudMessageBox.Show(Localization.Get(quest.questName), showTime: 1, delayTime: 0);
                break;
            // Shows only a short message for tablets and morphs, because the game sends no links to them.
            case eParserType.AncientTablet when FromAncientTabletURL(address, out _, out var groupId)
                && tables.loaderAncientTablet?.GetAncientTabletGroupData(groupId) is not null:
                PopupHudMessageBox.Show("ancientTablet상세정보창을 뛰웁니다.", showTime: 0.5f, delayTime: 0);
                break;
            case eParserType.Morph when FromMorphURL(address, out _, out var morphId) && tables.loaderMorphSkill?.GetMorphData(morphId) is not null:
                PopupHudMessageBox.Show("Morph상세정보창을 뛰웁니다.", showTime: 0.5f, delayTime: 0);
                break;
        }
    }

    /// <summary>Makes the speaker play the gestures and animations that are linked in a chat line.</summary>
    public static void ExecuteMacro(string text, ZoneCharacterControl? speaker)
    {
        // Ignores texts that start with "[url=", because real links start with a colour or style tag.
        if (speaker == null || text.StartsWith(ChatLineSplitter.SymbolStartURL, StringComparison.Ordinal))
            return;
        foreach (Match link in Addresses().Matches(text))
            Perform(link.Groups[1].Value, speaker);
    }

    public static void ShowItemTooltip(Item? item)
    {
        if (item?.GetItemData() is not { } row)
            return;
        InventoryManager.instance.GetEquipedItem_ByRelatedSlot(row.equipSlot, out var worn);
        Item? rightRing = null;
        if (row.equipSlot == eEquipSlot.Ring_L)
            InventoryManager.instance.GetEquipedItem_BySlot(eEquipSlot.Ring_R, out rightRing);
        // Sets isUseBoxCol, so that a click anywhere closes the tooltip.
        PopupCraftTooltip.ShowInfo(item, worn, rightRing, Input.Pointer, marginX: 100, marginY: 0, isUseBoxCol: true, PopupCraftTooltip.FixedPositionTootip.None);
    }

    /// <param name="onlyActor">the only character that may be animated; null for any</param>
    static void Perform(string address, ZoneCharacterControl? onlyActor)
    {
        var isSocial = FromSocialURL(address, out var zId, out var action);
        var trigger = eAniTrigger.__MAX__;
        if (!isSocial && !FromAniTriggerURL(address, out zId, out trigger))
            return;
        if (ZoneManager.Instance.FindCharacterByZid(zId) is not { } actor || (onlyActor != null && actor != onlyActor))
            return;
        if (isSocial)
            actor.PlaySocialAction(action);
        else
            actor.PlayAni(trigger, target: null);
    }

    static Item? LinkedItem(string address)
    {
        if (!FromItemURLEnchant(address, out var itemId, out var reforge))
            return null;
        // reforge holds the reforge level, then the item's options.
        var item = new Item { itemId = itemId, reforgeEnchant = reforge[0] };
        item.SetReforgeIds(reforge.AsSpan(1));
        if (FromItemURLEnchant2(address, out var mythOpt) && DataManager.Instance.GetItemData(mythOpt.itemId) is not null)
            item.mythOpt = mythOpt;
        // A fourth field with "r" marks a restored item.
        item.SetRestoration(GetURLData(address, eParserType.ItemEnchant, count: 4) is [_, _, _, "r", ..]);
        return item;
    }

    [GeneratedRegex(@"\[url=([^\]]+)\]")]
    private static partial Regex Addresses();
}
