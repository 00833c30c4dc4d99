/*
 * Parses a group number out of the first [ItemGamble:n] marker and turns that group's entries into
 * readable text. ReplaceBMToolTip collects the items and their counts, _ReplaceBMToolTip divides
 * them by kind and fixes the order of the headings, and _GetBMItemString appends each heading with
 * its items to one StringBuilder. If the marker is missing or its number can't be parsed, or if
 * nothing gets listed, the description stays as it was.
 */
using System.Globalization;
using System.Text;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Replaces a marker in a shop package's description with the list of the package's possible contents.
public static partial class UIUtil
{
    const string MarkerStart = "[ItemGamble:";

    /// <summary>Length at which a line of items gets a line break, in bytes of UTF-8.</summary>
    const int LongLine = 40;

    const int FirstWeapon = 1, LastWeapon = 2, Armour = 3, Accessory = 4, Package = 7, SkillBook = 11;

    static readonly Predicate<ItemData> IsSkillBook = static item => item.ItemCategory == SkillBook;
    static readonly Predicate<ItemData> IsCostume = static item => item.itemType == eItemType.costume;
    static readonly Predicate<ItemData> IsPackage = static item => item.ItemCategory == Package && item.itemType == eItemType.gamble;
    /// <summary>
    /// Excludes costumes, so that one that counts as equipment is not listed under two headings.
    /// </summary>
    static readonly Predicate<ItemData> IsEquipment = static item => item.IsEquip() && !IsCostume(item);
    static readonly Predicate<ItemData> IsPet = static item => item.itemType == eItemType.petSummonBead;

    /// <summary>Replaces the marker in a package's description by a list of its possible items.</summary>
    [PublicAPI]
    public static void ReplaceBMToolTip(ref string description)
    {
        var start = description.IndexOf(MarkerStart, StringComparison.Ordinal);
        // IndexOf must not get a start of -1, so a missing marker skips the search and shares the
        // exit for a missing bracket.
        var end = start < 0 ? -1 : description.IndexOf(']', start);
        if (end < 0)
            return;
        var number = description.AsSpan()[(start + MarkerStart.Length)..end];
        if (!int.TryParse(number, NumberStyles.Integer, CultureInfo.InvariantCulture, out var group))
            return;
        var items = new List<ItemData>();
        var counts = new Dictionary<int, int>();
        foreach (var entry in DataManager.Instance.GetGambleData(group, eCharacterClassType.None))
        {
            if (entry is null || DataManager.Instance.GetItemData(entry.itemId) is not { } item)
                continue;
            items.Add(item);
            // Only counts above 1 are stored; an item without an entry here is printed without a
            // suffix.
            if (entry.itemCount > 1)
                counts[item.itemId] = entry.itemCount;
        }
        var listOfItems = _ReplaceBMToolTip(items, counts);
        // Replaces each marker with this group number. Markers of other groups stay in the text.
        if (listOfItems.Length > 0)
            description = description.Replace(string.Create(CultureInfo.InvariantCulture, $"{MarkerStart}{group}]"), listOfItems, StringComparison.Ordinal);
    }

    /// <summary>Returns a text that lists the items by kind and grade, under Korean headings.</summary>
    static string _ReplaceBMToolTip(List<ItemData> items, Dictionary<int, int> counts)
    {
        var text = new StringBuilder();
        var equipment = items.FindAll(IsEquipment);
        var costumes = items.FindAll(IsCostume);
        var pets = items.FindAll(IsPet);
        _GetBMItemString(text, items.FindAll(IsSkillBook), counts, "※ 강화 스킬북", eItemGrade.None);
        for (var grade = eItemGrade.Unique; grade >= eItemGrade.Normal; grade--)
            _GetBMItemString(text, costumes, counts, "의상", grade);
        _GetBMItemString(text, items.FindAll(IsPackage), counts, "※ 패키지", eItemGrade.None);
        // Grade is the outer loop, so weapons, armour and accessories of one grade all come before
        // anything of the next lower grade. Equipment with a rank outside Normal to Unique is not
        // listed.
        for (var grade = eItemGrade.Unique; grade >= eItemGrade.Normal; grade--)
        {
            _GetBMItemString(text, equipment.FindAll(static item => item.ItemCategory is >= FirstWeapon and <= LastWeapon), counts, "무기", grade);
            _GetBMItemString(text, equipment.FindAll(static item => item.ItemCategory == Armour), counts, "방어구", grade);
            _GetBMItemString(text, equipment.FindAll(static item => item.ItemCategory == Accessory), counts, "악세사리", grade);
            // Takes the equipment categories that the three calls above leave over, so each piece
            // matches one filter.
            _GetBMItemString(text, equipment.FindAll(static item => item.ItemCategory is < FirstWeapon or > Accessory), counts, "기타장착", grade);
        }
        for (var grade = eItemGrade.Unique; grade >= eItemGrade.Normal; grade--)
            _GetBMItemString(text, pets, counts, "펫", grade);
        // Collects what no predicate matches. A new kind with its own heading must be excluded
        // here too, or its items appear twice.
        _GetBMItemString(text, items.FindAll(static item => !IsSkillBook(item) && !IsCostume(item) && !IsPackage(item) && !IsEquipment(item) && !IsPet(item)),
            counts, "※ 기타", eItemGrade.None);
        return text.ToString();
    }

    /// <summary>Appends a heading and the items of one grade; <c>None</c> means all grades.</summary>
    static void _GetBMItemString(StringBuilder text, List<ItemData> items, Dictionary<int, int> counts, string title, eItemGrade grade)
    {
        if (grade != eItemGrade.None)
        {
            items = items.FindAll(item => item.itemRank == (int)grade);
            // "등급" means "grade".
            title = $"※ {ItemUtil.GetItemGradeToString(grade)} 등급 - {title}";
        }
        // Leaves before the heading is written, so empty groups leave no trace in the text.
        if (items.Count == 0)
            return;
        text.Append(title).Append('\n');
        var lineBytes = 0;
        for (var i = 0; i < items.Count; i++)
        {
            var name = Localization.Get(items[i].itemName) ?? "";
            if (counts.TryGetValue(items[i].itemId, out var count))
                name = string.Create(CultureInfo.InvariantCulture, $"{name}x{count}");
            text.Append(name);
            lineBytes += Encoding.UTF8.GetByteCount(name);
            // The break follows the name that reaches the limit, so lines can be longer than it.
            // With names of 21 bytes, the first gives 21 and a slash, the second 42 and a line
            // break. Separators are not counted, and the last item always ends its line.
            var continuesLine = lineBytes < LongLine && i + 1 < items.Count;
            text.Append(continuesLine ? " / " : "\n");
            if (!continuesLine)
                lineBytes = 0;
        }
        // The last name has already ended its line, so this adds a blank line between groups.
        text.Append('\n');
    }
}
