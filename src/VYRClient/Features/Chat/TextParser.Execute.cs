using System.Globalization;
using System.Text.RegularExpressions;
using Engine;
using VYRShareLib;

namespace VYRClient;

public static partial class TextParser
{
    /// <summary>Acts on a link that was clicked.</summary>
    public static void Execute(string address)
    {
        if (address.Split(':') is not [var type, var data])
            return;
        var fields = data.Split(',');
        if (type == nameof(eParserType.Item) && fields.Length >= 2 && Numbers(fields[1]) is [var itemId])
            ShowItemTooltip(new Item { itemId = itemId });
        else if (type == nameof(eParserType.ItemEnchant))
            ShowItemTooltip(FromItemURLEnchant(fields));
    }

    /// <summary>Plays the gestures and animations of a received line, but only those of its speaker.</summary>
    public static void ExecuteMacro(string text, ZoneCharacterControl? speaker)
    {
        if (speaker == null)
            return;
        foreach (Match link in ActionLinks().Matches(text))
        {
            if (link.Index == 0 || Numbers(link.Groups[2].Value) is not [var zId] || zId != speaker.GetCharacterAi().zId)
                continue;
            var isSocial = link.Groups[1].Value == nameof(eParserType.Social);
            if (isSocial && Enum.TryParse<eSocialActionType>(link.Groups[3].Value, true, out var action) && action is >= 0 and < eSocialActionType.__MAX__)
                speaker.PlaySocialAction(action);
            else if (!isSocial && Enum.TryParse<eAniTrigger>(link.Groups[3].Value, true, out var trigger) && trigger is >= 0 and < eAniTrigger.__MAX__)
                speaker.PlayAni(trigger, null);
        }
    }

    public static void ShowItemTooltip(Item? item)
    {
        if (item?.GetItemData() is not { } row)
            return;
        InventoryManager.instance.GetEquipedItem_ByRelatedSlot(row.equipSlot, out var worn);
        Item? rightRing = null;
        if (row.equipSlot == eEquipSlot.Ring_L)
            InventoryManager.instance.GetEquipedItem_BySlot(eEquipSlot.Ring_R, out rightRing);
        PopupCraftTooltip.ShowInfo(item, worn, rightRing, Input.Pointer, 100, 0, true, PopupCraftTooltip.FixedPositionTootip.None);
    }

    static Item? FromItemURLEnchant(string[] fields)
    {
        if (fields.Length < 2 || Numbers(fields[0]) is not [var itemId] || Numbers(fields[1]) is not { Length: >= 11 } reforge)
            return null;
        var item = new Item { itemId = itemId, reforgeEnchant = reforge[0] };
        (item.reforgeId1, item.reforgeId2, item.reforgeId3, item.reforgeId4, item.reforgeId5) = (reforge[1], reforge[2], reforge[3], reforge[4], reforge[5]);
        (item.reforgeId6, item.reforgeId7, item.reforgeId8, item.reforgeId9, item.reforgeId10) = (reforge[6], reforge[7], reforge[8], reforge[9], reforge[10]);
        if (fields.Length > 2 && Numbers(fields[2]) is [var mythId, var skillId, var value] && DataManager.Instance.GetItemData(mythId) is not null)
            item.mythOpt = new ItemMythOpt { itemId = mythId, skillId1 = skillId, skillValue1 = value };
        item.SetRestoration(fields is [_, _, _, "r", ..]);
        return item;
    }

    /// <summary>The numbers between "/", or none when one is no number.</summary>
    static int[] Numbers(string field)
    {
        var pieces = field.Split('/');
        var numbers = new int[pieces.Length];
        for (var i = 0; i < pieces.Length; i++)
        {
            if (!int.TryParse(pieces[i], CultureInfo.InvariantCulture, out numbers[i]))
                return [];
        }
        return numbers;
    }

    [GeneratedRegex(@"\[url=(Social|Ani):(\d+),(\w+)\]")]
    private static partial Regex ActionLinks();
}
