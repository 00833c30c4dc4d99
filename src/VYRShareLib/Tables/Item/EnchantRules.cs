namespace VYRShareLib;

/// <summary>What client and server agree on about enchanting.</summary>
public static class EnchantRules
{
    extension(ItemData row)
    {
        /// <summary>The kind of scroll that the item takes; none for what takes none.</summary>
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
