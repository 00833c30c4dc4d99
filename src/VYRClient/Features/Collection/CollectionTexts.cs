using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Texts of a collection: the name of its item or monster, and its bonus.</summary>
static class CollectionTexts
{
    extension(CollectionData row)
    {
        public string? TargetName =>
            row.collectionType == eCollectionType.Item ? ItemUtil.GetItemName(row.TargetItem).Trim()
            : row.collectionId is [var first, ..] && DataManager.Instance.GetCharacterStatData(first)?.Base is { } monster ? Localization.Get(monster.name)
            : null;

        public string? BonusText =>
            row.Bonus?.unitList is [var unit, ..] ? Localization.Format("Collection_StatData", CharacterUtil.GetStatName(Stat.ConvertType(unit.value)), unit.amount) : null;
    }
}
