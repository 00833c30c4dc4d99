namespace VYRShareLib;

/// <summary>The enchanting rules that client and server share.</summary>
public static class EnchantRules
{
    extension(ItemData row)
    {
        /// <summary>The type of scroll that enchants the item, or null if none does.</summary>
        public eItemType? EnchantScrollType => row.IsWeapon() ? eItemType.weaponEnchantScroll
            : row.IsArmor() ? eItemType.armourEnchantScroll
            : row.IsAccessory() ? eItemType.accessoryEnchantScroll
            : row.IsShard() ? eItemType.shardEnchantScroll
            : null;

        public int TopEnchant
        {
            get
            {
                var constants = DataManager.Instance.GetConfigConstatant();
                return row.IsWeapon() || row.IsArmor() ? constants.MaxItemEnchantStep
                    : row.IsAccessory() ? constants.MaxAccEnchantStep
                    : row.IsShard() ? constants.MaxShardEnchantStep
                    : row.IsCostume() ? constants.costumeEnchantMaxNum
                    : 0;
            }
        }
    }
}
