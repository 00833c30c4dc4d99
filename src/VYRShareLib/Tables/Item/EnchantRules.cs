/*
 * Derives from an item's kind which scroll type enchants it and how far it can be enchanted. Both
 * properties test the kinds in a fixed order and stop at the first match.
 */
namespace VYRShareLib;

public static class EnchantRules
{
    extension(ItemData row)
    {
        /// <summary>The type of scroll that enchants the item, or null if none does.</summary>
        public eItemType? EnchantScrollType
        {
            get
            {
                if (row.IsWeapon())
                    return eItemType.weaponEnchantScroll;
                if (row.IsArmor())
                    return eItemType.armourEnchantScroll;
                if (row.IsAccessory())
                    return eItemType.accessoryEnchantScroll;
                return row.IsShard() ? eItemType.shardEnchantScroll : null;
            }
        }

        // Reads the limit from the config constants, which must be loaded first. Items of other
        // kinds get 0.
        public int TopEnchant
        {
            get
            {
                var constants = DataManager.Instance.GetConfigConstatant();
                if (row.IsWeapon() || row.IsArmor())
                    return constants.MaxItemEnchantStep;
                if (row.IsAccessory())
                    return constants.MaxAccEnchantStep;
                if (row.IsShard())
                    return constants.MaxShardEnchantStep;
                // Costumes have a limit here although EnchantScrollType gives null for them, so a
                // null scroll type doesn't imply a limit of 0.
                return row.IsCostume() ? constants.costumeEnchantMaxNum : 0;
            }
        }
    }
}
