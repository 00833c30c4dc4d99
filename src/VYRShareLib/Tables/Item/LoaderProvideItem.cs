/*
 * Loads starting equipment rows and bag items from one JSON file and serves them by character and
 * tutorial stage. Read fills both indexed properties, and Check and the lookups then go through
 * them. Check only reports bad rows through Report and changes nothing, so a reported row can
 * still be returned by GetProvideItem.
 */
namespace VYRShareLib;

/// <summary>The items that new characters are given. Only servers have this table.</summary>
[TableRecord]
public partial class LoaderProvideItem : BaseLoader
{
    const string FileName = "ProvideItem.json";

    [Index(0)] public virtual Dictionary<int, ProvideItem>? _provideItemDict { get; set; }
    [Index(1)] public virtual List<ProvideBackpackItem>? _provideBackpackItemList { get; set; }

    /// <summary>
    /// Falls back to an empty sequence while the dictionary is null, so Check finds no rows and the
    /// lookups return null or false instead of throwing.
    /// </summary>
    IEnumerable<ProvideItem> Sets => _provideItemDict?.Values ?? Enumerable.Empty<ProvideItem>();

    public override void Read(string dataFilePath)
    {
        var file = $"{dataFilePath}/GameData/{FileName}";
        _provideItemDict = GetDataMap(file, "ProvideItem", (ProvideItem row) => row.id);
        _provideBackpackItemList = [.. GetDataObjects<ProvideBackpackItem>(file, "ProvideBackpackItem")];
    }

    public override void Check()
    {
        base.Check();
        foreach (var row in Sets)
        {
            if (row.characterId != 0 && GetCharacterStatData_inner(row.characterId) == null)
                Report(row, $"Can not find characterId {row.characterId}");
            foreach (var (name, itemId) in GetEquipment(row))
            {
                if (itemId != 0 && GetItemData_inner(itemId) == null)
                    Report(row, $"Can not find {name} {itemId}");
            }
            // The loop above accepts 0 as an empty slot, but a TutorialComplete row must fill both
            // armor and weaponMain. A row with type 2, armor 0 and weaponMain 500 is reported
            // here; weaponSub is only printed.
            if (row.type == (int)eProvideItemType.TutorialComplete && (row.armor == 0 || row.weaponMain == 0))
                Report(row, $"Can not find Provide Item characterId({row.characterId}) Armor ({row.armor}) weaponMain({row.weaponMain}) weaponSub({row.weaponSub})");
        }
    }

    static (string Name, int ItemId)[] GetEquipment(ProvideItem row) =>
    [
        ("armor", row.armor), ("boots", row.boots), ("cloak", row.cloak), ("gloves", row.gloves), ("helm", row.helm),
        ("necklace", row.necklace), ("rings", row.rings), ("shield", row.weaponSub), ("weapon", row.weaponMain),
    ];

    void Report(ProvideItem row, string message) => AddErrorMessage(FileName, $"id ({row.id})    : {message}");

    /// <summary>
    /// Several rows may share a character and type; the first one enumerated wins, and null means
    /// no match.
    /// </summary>
    public ProvideItem? GetProvideItem(int characterId, eProvideItemType defultType) =>
        Sets.FirstOrDefault(row => row.characterId == characterId && row.type == (int)defultType);

    /// <summary>Whether the item is lent to players for their first enchant.</summary>
    [PublicAPI] public bool IsTutorialEnchantItem(int itemId) => Sets.Any(row => row.type == (int)eProvideItemType.Tutorial && row.addWithdraw == itemId);

    public List<ProvideBackpackItem>? GetProvideBackpackItemList() => _provideBackpackItemList;
}
