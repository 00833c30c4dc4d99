/*
 * Adds display texts to a table row as extension properties, looked up again on each read so that
 * they follow the current localization.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Texts of a collection: the name of its item or monster, and its bonus.</summary>
static class CollectionTexts
{
    extension(CollectionData row)
    {
        public string? TargetName
        {
            get
            {
                if (row.collectionType == eCollectionType.Item)
                    return ItemUtil.GetItemName(row.TargetItem).Trim();
                // Uses the first id of the row as the monster; a null or empty list leads to a
                // null name key.
                var monster = row.collectionId is [var first, ..] ? DataManager.Instance.GetCharacterStatData(first) : null;
                return Localization.Get(monster?.Base?.name);
            }
        }

        public string? BonusText
        {
            get
            {
                // Describes only the first stat of the bonus, and returns null if there is none.
                if (row.Bonus?.unitList is not [var unit, ..])
                    return null;
                var stat = CharacterUtil.GetStatName(Stat.ConvertType(unit.value));
                return Localization.Format("Collection_StatData", stat, unit.amount);
            }
        }
    }
}
