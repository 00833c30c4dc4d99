/*
 * Turns a chat message from the server into toasts, message boxes, queued banners and chat lines.
 * OnNotice splits the text at "|" and chooses by message type; content and zone notices are then
 * chosen by subtype. The case guards check the number of values and look up the items, so a notice
 * that does not fit its case is dropped silently. The handlers resolve ids through DataManager,
 * format localized texts, and pass them to AddLine, ShowBannerAndLine or the banner queue.
 */
using System.Globalization;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Notices from the server. Many consist of several values, separated by "|".
public partial class ChatManager
{
    /// <summary>Font size of a game master's message that does not set one.</summary>
    const int DefaultFontSize = 30;

    /// <summary>
    /// Returns null for text that is not an integer or does not fit an int, so "12x" gives null.
    /// The invariant culture keeps the result independent of the device's language.
    /// </summary>
    static int? Number(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : null;

    /// <summary>
    /// Null stands for an unreadable id, the id 0 or an item without data. Callers test it with a
    /// pattern, which skips the notice in all three cases.
    /// </summary>
    static ItemData? ItemOf(string id) => Number(id) is { } number and not 0 ? DataManager.Instance.GetItemData(number) : null;

    static string Link(ItemData row, bool escaped) => TextParser.ToItemURLForChatItemDrop(row, escaped);

    void OnNotice(SC_Chat message, string text)
    {
        // Split returns at least one element, so parts[0] exists even if the text has no "|".
        // Other indexes need a length check first.
        var parts = text.Split('|');
        switch (message.type)
        {
            case eChatType.System:
                // A font size from the server selects the message box with that size and colour; 0
                // selects a plain toast. The chat line is added either way.
                if (message.fontSize != 0)
                    PopupHudMessageBox.CustomShow(text, message.fontSize, message.fontColor, showTime: 2, delayTime: 0);
                else
                    Toast.Show(text);
                AddLine(text);
                break;
            case eChatType.CMS:
                var size = message.fontSize != 0 ? message.fontSize : DefaultFontSize;
                PopupHudMessageGM.Show(new GMMsg { msg = text, fontColor = UIAssist.ColorTypeToColor(message.fontColor), fontSize = size, showTime = 3 });
                SystemNotifyOnBoth(Localization.Format("UI_MsgSystemNotify", text), eChatType.CMS);
                break;
            // Expects "itemId|count". With "1201|5" the stack text is chosen and gets 5; with
            // "1201|0" the other text is chosen. If the guard fails, no other case takes the
            // message.
            case eChatType.Party when parts.Length >= 2 && ItemOf(parts[0]) is { } row && long.TryParse(parts[1], CultureInfo.InvariantCulture, out var count):
                var key = count != 0 ? "UIChatPartyMsgGetStackItem" : "UIChatPartyMsgGetItem";
                AddLine(InChannelColor(Localization.Format(key, message.charName, GradeName(row, escaped: true), count), eChatType.Party));
                break;
            case eChatType.ContentNotify:
                OnContentNotify(message, text, parts);
                break;
            case eChatType.ZoneNotify:
                OnZoneNotify(message.subType, text, parts);
                break;
        }
    }

    void OnZoneNotify(eChatSubType subType, string text, string[] parts)
    {
        if (subType == eChatSubType.GuildRaid)
            Toast.Show(text);
        else if (subType == eChatSubType.ManorGuardian && parts.Length >= 2 && ManorManager.instance.IsBattleEnterTimeCurrentZone())
            // Shows the guardian's durability in percent, which is parts[0]. parts[1] is the guardian's characterId.
            AddPopupHudMessageBoxBoss(Localization.Get("UI_GuildBattle_AttackNofi"), $"{Localization.Get("UI_GuildBattle_Durability")}{parts[0]}%");
    }

    /// <param name="parts">the text, split at each "|"</param>
    void OnContentNotify(SC_Chat message, string text, string[] parts)
    {
        // Already coloured, so it goes straight into the texts. Methods that colour the name
        // themselves get message.charName instead; otherwise it would be coloured twice.
        var who = InChannelColor(message.charName);
        switch (message.subType)
        {
            case eChatSubType.Fountain:
                OnContentNotify_Fountain(parts);
                break;
            case eChatSubType.Friend when parts.Length == 2:
                Toast.Say("UIDashBoardFriendRequest", parts[1]);
                break;
            // The pattern needs at least one item and uses the first; a null or empty list does
            // not match.
            case eChatSubType.ItemEnchant when message.itemList is [var item, ..]:
                ItemEnchantMsg(item, who);
                break;
            // The guard covers both subtypes and ensures the three values that OnItemDropMsg reads
            // by index. Only ItemDrop asks for a banner.
            case eChatSubType.ItemDrop or eChatSubType.GuildRaid when parts.Length >= 3 && ItemOf(parts[0]) is { } row:
                OnItemDropMsg(row, parts, who, message.subType == eChatSubType.ItemDrop);
                break;
            // The first id is the opened box and the second its content; both must be known items.
            case eChatSubType.ItemBoxOpen when parts.Length >= 2 && ItemOf(parts[0]) is { } box && ItemOf(parts[1]) is { } content:
                ShowBannerAndLine(isForChat => Localization.Format("UIMsgGetSpacialItem_Box", GradeName(content, escaped: isForChat), who, Link(box, escaped: isForChat)));
                break;
            // The whole text is one item id here, so a text with further values after "|" does not
            // match.
            case eChatSubType.ItemCraft or eChatSubType.ItemCraftGreatReward when ItemOf(text) is { } row:
                var where = GetStringWhere(message.subType == eChatSubType.ItemCraft ? eUIContentNotify.Craft : eUIContentNotify.CraftGreat);
                ShowBannerAndLine(isForChat => Localization.Format("UIMsgGetSpacialItem_Craft", where, who, Link(row, escaped: isForChat)));
                break;
            case eChatSubType.ItemCraftLimit or eChatSubType.CostumeMix when ItemOf(text) is { } row:
                var key = message.subType == eChatSubType.CostumeMix ? "CostumeMix_Reward_Message_1" : "UI_Limited_Server_Product_Message_2";
                ShowBannerAndLine(isForChat => Localization.Format(key, who, Link(row, escaped: isForChat)));
                break;
            case eChatSubType.WishEventCraft or eChatSubType.WishEventReward when ItemOf(text) is { } row:
                WishSuccessMsg(row, who);
                break;
            case eChatSubType.PetMix:
                // Ids are separated by "#", and unreadable ones and zeros are skipped:
                // "101##0#205" gives 101 and 205. PetMixMsg then ignores pets below the special
                // rank.
                foreach (var id in text.Split('#').Select(Number).OfType<int>().Where(id => id != 0))
                    PetMixMsg(eUIContentNotify.PetMix, id, message.charName);
                break;
            case eChatSubType.PetBuy:
                // Entries are separated by "#" and hold "productId|petId". They are split again
                // from the text, because parts would cut "7|12#8|15" into "7", "12#8" and "15".
                foreach (var entry in text.Split('#'))
                    PetBuyMsg(entry.Split('|'), who);
                break;
            case eChatSubType.Ridicule:
                RidiculeMsg(text, message.charName);
                break;
        }
    }

    static string GetStringCele(string where, string who, string thing) => Localization.Format("UIMsgGetSpacialItem", where, who, thing);

    void ItemEnchantMsg(TargetItem item, string who)
    {
        // The level shown comes from the item's table row, while the link is built from the
        // received item.
        if (DataManager.Instance.GetItemData(item.itemId) is { } row)
            ShowBannerAndLine(isForChat => Localization.Format("UIMsgEnchantNotice", who,
                TextParser.ToItemURLForChatItemEnchant(row, item, removeBorder: isForChat, addEnchantInfo: false), EnchantLevel(row.enchantNum)));
    }

    void WishSuccessMsg(ItemData row, string who) => ShowBannerAndLine(Localization.Format("Wish_Reward_Message_1", who, GradeName(row, escaped: false)));

    void RidiculeMsg(string ridiculed, string? name)
    {
        var mockery = Localization.Format("UI_PvPRecorder_Msgmockery", InChannelColor(name, eChatType.Whisper), InChannelColor(ridiculed, eChatType.Whisper));
        Toast.Show(mockery);
        AddLine(mockery);
    }

    /// <param name="parts">ids of the item, the zone and the area</param>
    void OnItemDropMsg(ItemData row, string[] parts, string who, bool hasBanner)
    {
        // An unreadable id or an unknown area drops the whole notice, including the chat line,
        // because the text needs the area's name.
        if (Number(parts[1]) is not { } zoneId || Number(parts[2]) is not { } areaId
            || DataManager.Instance.loaderZoneSetting.GetAreaSettingData(zoneId, areaId) is not { } area)
            return;
        var where = $"[c8ff8c]{Localization.Get(area.areaNameKey)}[-]";
        // The banner shows just the coloured name, while the chat line below gets an item link.
        if (hasBanner)
            AddPopupHudMessageGetItem(GetStringCele(where, who, GradeName(row, escaped: false)), defaultTime, delayTime: 0);
        AddLine(GetStringCele(where, who, Link(row, escaped: true)));
    }

    void PetBuyMsg(string[] entry, string who)
    {
        if (entry.Length != 2 || Number(entry[0]) is not { } productId || Number(entry[1]) is not { } petId)
            return;
        // Only special pets are announced. Line breaks are removed from the product name so that
        // it does not split the message.
        if (DataManager.Instance.loaderBMData.GetBMData(productId) is { } product && DataManager.Instance.GetPetData(petId) is { } pet && IsSpecial(pet))
            ShowBannerAndLine(Localization.Format("UIMsgGetSpacialItem_BMPet", Localization.Get(product.itemName)?.ReplaceLineEndings(""), who, GradeName(pet)));
    }

    void OnContentNotify_Fountain(string[] parts)
    {
        // A text of this single value gets only a toast; it then fails the three-value pattern
        // below and the method ends.
        if (parts is ["FOUNTAIN_MAX_GRADE" or "DIA_FOUNTAIN_MAX_GRADE"])
            Toast.Say(parts[0]);
        if (parts is not [var key, var name, var value])
            return;
        var type = key.StartsWith("DIA_", StringComparison.Ordinal) ? eFountainType.Cash : eFountainType.Gold;
        // Leaves before a banner is queued, and lets the item branch below rely on ItemOf(value)
        // not being null.
        if (IsFountainRewardMessage_Item(key) && ItemOf(value) is null)
            return;
        // Runs at most one of the three methods, which also queues the banner. A key outside the
        // three groups gives null and no banner.
        var prize = IsFountainRewardMessage_Currency(key) ? MakeFountainRewardMessage_Currency(name, value, type)
            : IsFountainRewardMessage_Item(key) ? MakeFountainRewardMessage_Item(name, ItemOf(value)!, type)
            : IsFountainRewardMessage_Buff(key) ? MakeFountainRewardMessage_Buff(name, Number(value) ?? 0, type)
            : null;
        AddLine(prize is null ? "" : Localization.Format(key, name));
        // "FOUNTAIN_GOLD_REWARD|Player1|5000" gives a line from that key with the name, then one
        // from FOUNTAIN_GOLD_REWARD3 with the name and the formatted 5000.
        AddLine(prize is null ? "" : Localization.Format(key + "3", name, prize));
    }

    static bool IsFountainRewardMessage_Currency(string key) => key is "FOUNTAIN_GOLD_REWARD" or "DIA_FOUNTAIN_REWARD";
    static bool IsFountainRewardMessage_Item(string key) => key is "FOUNTAIN_ITEM_REWARD" or "DIA_FOUNTAIN_ITEM_REWARD";
    static bool IsFountainRewardMessage_Buff(string key) => key is "FOUNTAIN_BUFF_REWARD" or "DIA_FOUNTAIN_BUFF_REWARD";

    // The next three methods queue a banner, and return text for the chat.
    string MakeFountainRewardMessage_Currency(string name, string value, eFountainType type)
    {
        // An unreadable amount counts as 0. The type decides whether the amount is passed as gold
        // or as dia; the other stays 0.
        var amount = long.TryParse(value, CultureInfo.InvariantCulture, out var parsed) ? parsed : 0;
        AddPopupFountainMessage(name, gold: type == eFountainType.Gold ? amount : 0, itemId: 0, buff: 0, dia: type == eFountainType.Cash ? amount : 0, type);
        return amount.ToStringCurrency();
    }

    string MakeFountainRewardMessage_Item(string name, ItemData row, eFountainType type)
    {
        AddPopupFountainMessage(name, gold: 0, row.itemId, buff: 0, dia: 0, type);
        return Link(row, escaped: true);
    }

    /// <returns>an empty text; null if the buff is unknown</returns>
    string? MakeFountainRewardMessage_Buff(string name, int eventId, eFountainType type)
    {
        AddPopupFountainMessage(name, gold: 0, itemId: 0, eventId, dia: 0, type);
        // The empty text is not null, so the caller still formats both chat lines for a known
        // buff.
        return DataManager.Instance.GetServerEventData(eventId) is null ? null : "";
    }
}
